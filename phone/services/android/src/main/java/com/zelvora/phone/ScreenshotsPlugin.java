package com.zelvora.phone;

import android.app.Activity;
import android.os.Build;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Tells of screenshots from Android 14 on; earlier ones report none. */
@CapacitorPlugin(name = "Screenshots")
public class ScreenshotsPlugin extends Plugin {

    private Object callback;

    @Override
    protected void handleOnStart() {
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.UPSIDE_DOWN_CAKE) return;
        Activity.ScreenCaptureCallback tell = () -> notifyListeners("taken", new JSObject());
        getActivity().registerScreenCaptureCallback(getActivity().getMainExecutor(), tell);
        callback = tell;
    }

    @Override
    protected void handleOnStop() {
        if (callback == null) return;
        getActivity().unregisterScreenCaptureCallback((Activity.ScreenCaptureCallback) callback);
        callback = null;
    }
}
