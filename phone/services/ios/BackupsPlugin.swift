import Capacitor

/// What the web view stores stays out of the phone's backups, which would carry the user's records to another phone.
@objc(BackupsPlugin)
public class BackupsPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "BackupsPlugin"
    public let jsName = "Backups"
    public let pluginMethods: [CAPPluginMethod] = []

    override public func load() {
        var folder = URL(fileURLWithPath: NSHomeDirectory()).appendingPathComponent("Library/WebKit")
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        do {
            try FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
            try folder.setResourceValues(values)
        } catch {
            CAPLog.print("The web view's storage could not be kept out of backups: \(error)")
        }
    }
}
