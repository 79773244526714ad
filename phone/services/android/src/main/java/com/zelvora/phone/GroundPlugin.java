package com.zelvora.phone;

import android.content.res.Configuration;
import android.graphics.Color;
import android.view.View;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Gives the window the page's colour: it shows behind the system's bars on phones whose page ends at them. */
@CapacitorPlugin(name = "Ground")
public class GroundPlugin extends Plugin {

    private Integer colour;

    @PluginMethod
    public void paint(PluginCall call) {
        colour = Color.parseColor(call.getString("colour", "#FFFFFF"));
        draw();
        call.resolve();
    }

    /** When the phone is turned or changes its theme, the window gets the theme's own colour. */
    @Override
    protected void handleOnConfigurationChanged(Configuration changed) {
        if (colour != null) draw();
    }

    private void draw() {
        View window = getActivity().getWindow().getDecorView();
        window.post(() -> window.setBackgroundColor(colour));
    }
}
