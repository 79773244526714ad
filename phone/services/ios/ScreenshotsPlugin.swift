import Capacitor
import UIKit

@objc(ScreenshotsPlugin)
public class ScreenshotsPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "ScreenshotsPlugin"
    public let jsName = "Screenshots"
    public let pluginMethods: [CAPPluginMethod] = []

    override public func load() {
        NotificationCenter.default.addObserver(
            self, selector: #selector(tell), name: UIApplication.userDidTakeScreenshotNotification, object: nil)
    }

    @objc private func tell() {
        notifyListeners("taken", data: [:])
    }
}
