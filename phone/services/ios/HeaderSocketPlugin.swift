import Capacitor
import Foundation

/// A web view sends no headers when it opens a socket; the system does.
/// Each message for the app names the connection that it comes from.
@objc(HeaderSocketPlugin)
public class HeaderSocketPlugin: CAPPlugin, CAPBridgedPlugin, URLSessionWebSocketDelegate {
    public let identifier = "HeaderSocketPlugin"
    public let jsName = "HeaderSocket"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "connect", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "send", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "close", returnType: CAPPluginReturnPromise)
    ]

    private lazy var session = URLSession(configuration: .default, delegate: self, delegateQueue: nil)
    private var socket: URLSessionWebSocketTask?

    /// A new connection takes the place of the one before it.
    @objc func connect(_ call: CAPPluginCall) {
        guard let url = URL(string: call.getString("url") ?? "") else {
            call.reject("The address can't be read")
            return
        }
        var request = URLRequest(url: url)
        for (name, value) in call.getObject("headers") ?? [:] {
            request.setValue(value as? String, forHTTPHeaderField: name)
        }
        socket?.cancel()
        let task = session.webSocketTask(with: request)
        task.taskDescription = call.getString("connection")
        task.maximumMessageSize = 16 * 1024 * 1024
        socket = task
        task.resume()
        receive(from: task)
        call.resolve()
    }

    @objc func send(_ call: CAPPluginCall) {
        socket?.send(.string(call.getString("text") ?? "")) { _ in }
        call.resolve()
    }

    @objc func close(_ call: CAPPluginCall) {
        socket?.cancel(with: .normalClosure, reason: nil)
        socket = nil
        call.resolve()
    }

    private func receive(from task: URLSessionWebSocketTask) {
        task.receive { [weak self] result in
            guard let self = self else { return }
            switch result {
            case .success(.string(let text)):
                self.tell(task, "text", text)
            case .success(.data(let bytes)):
                self.tell(task, "bytes", bytes.base64EncodedString())
            case .success:
                break
            case .failure:
                // Nothing more can arrive here, and the system doesn't always report the end of the task.
                task.cancel()
                self.tell(task, "lost")
                return
            }
            self.receive(from: task)
        }
    }

    private func tell(_ task: URLSessionTask, _ event: String, _ content: String = "") {
        let connection = task.taskDescription ?? ""
        notifyListeners("news", data: ["connection": connection, "event": event, "content": content])
    }

    public func urlSession(
        _ session: URLSession, webSocketTask: URLSessionWebSocketTask, didOpenWithProtocol protocol: String?
    ) {
        tell(webSocketTask, "open")
    }

    public func urlSession(_ session: URLSession, task: URLSessionTask, didCompleteWithError error: Error?) {
        tell(task, "lost")
    }
}
