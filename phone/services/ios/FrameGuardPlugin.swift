import Capacitor
import WebKit

/// The phone hands on the calls of every page, also of those that the app shows in a frame.
/// Here only the app's own page gets through to the plug-ins.
@objc(FrameGuardPlugin)
public class FrameGuardPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "FrameGuardPlugin"
    public let jsName = "FrameGuard"
    public let pluginMethods: [CAPPluginMethod] = []

    override public func load() {
        guard let receiver = (bridge as? CapacitorBridge)?.webViewDelegationHandler else {
            fatalError("Without its bridge, the app would let framed pages use the phone")
        }
        receiver.contentController.removeScriptMessageHandler(forName: "bridge")
        receiver.contentController.add(MainFrameReceiver(receiver), name: "bridge")
    }
}

private class MainFrameReceiver: NSObject, WKScriptMessageHandler {
    private weak var receiver: WKScriptMessageHandler?

    init(_ receiver: WKScriptMessageHandler) {
        self.receiver = receiver
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        receiver?.userContentController(controller, didReceive: message)
    }
}
