package com.zelvora.phone;

import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.Iterator;
import okhttp3.OkHttpClient;
import okhttp3.Request;
import okhttp3.Response;
import okhttp3.WebSocket;
import okhttp3.WebSocketListener;
import okio.ByteString;

/**
 * A web view sends no headers when it opens a socket; the system does.
 * Each message for the app names the connection that it comes from.
 */
@CapacitorPlugin(name = "HeaderSocket")
public class HeaderSocketPlugin extends Plugin {

    private final OkHttpClient client = new OkHttpClient();
    private WebSocket socket;

    /** A new connection takes the place of the one before it. */
    @PluginMethod
    public void connect(PluginCall call) {
        JSObject headers = call.getObject("headers", new JSObject());
        Request.Builder request = new Request.Builder();
        try {
            request.url(call.getString("url", ""));
            for (Iterator<String> names = headers.keys(); names.hasNext();) {
                String name = names.next();
                request.header(name, headers.getString(name, ""));
            }
        } catch (IllegalArgumentException error) {
            call.reject("The address or a header can't be read");
            return;
        }
        if (socket != null) socket.cancel();
        socket = client.newWebSocket(request.build(), new Reporter(call.getString("connection", "")));
        call.resolve();
    }

    @PluginMethod
    public void send(PluginCall call) {
        if (socket != null) socket.send(call.getString("text", ""));
        call.resolve();
    }

    @PluginMethod
    public void close(PluginCall call) {
        if (socket != null) socket.close(1000, null);
        socket = null;
        call.resolve();
    }

    private class Reporter extends WebSocketListener {

        private final String connection;

        Reporter(String connection) {
            this.connection = connection;
        }

        private void tell(String event, String content) {
            JSObject news = new JSObject();
            news.put("connection", connection);
            news.put("event", event);
            news.put("content", content);
            notifyListeners("news", news);
        }

        @Override
        public void onOpen(WebSocket socket, Response response) {
            tell("open", "");
        }

        @Override
        public void onMessage(WebSocket socket, String text) {
            tell("text", text);
        }

        @Override
        public void onMessage(WebSocket socket, ByteString bytes) {
            tell("bytes", bytes.base64());
        }

        @Override
        public void onClosing(WebSocket socket, int code, String reason) {
            socket.close(1000, null);
        }

        @Override
        public void onClosed(WebSocket socket, int code, String reason) {
            tell("lost", "");
        }

        @Override
        public void onFailure(WebSocket socket, Throwable error, Response response) {
            tell("lost", "");
        }
    }
}
