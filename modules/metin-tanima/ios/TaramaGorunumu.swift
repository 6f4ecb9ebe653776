import AVFoundation
import ExpoModulesCore

/// Shows the back camera's picture and reads it, for as long as the view is on screen.
public final class TaramaGorunumu: ExpoView {
  internal let kamera = Kamera()
  private let onOkuma = EventDispatcher()
  private let onDurum = EventDispatcher()

  public override class var layerClass: AnyClass {
    AVCaptureVideoPreviewLayer.self
  }

  public required init(appContext: AppContext? = nil) {
    super.init(appContext: appContext)
    if let goruntu = layer as? AVCaptureVideoPreviewLayer {
      goruntu.session = kamera.oturum
      goruntu.videoGravity = .resizeAspectFill
    }
    kamera.okundu = { [weak self] kare in
      DispatchQueue.main.async { self?.okunduBildir(kare) }
    }
    kamera.durumDegisti = { [weak self] durum in
      DispatchQueue.main.async { self?.onDurum(["durum": durum]) }
    }
  }

  public override func didMoveToWindow() {
    super.didMoveToWindow()
    if window == nil {
      kamera.kapat(layer)
    } else {
      kamera.ac()
    }
  }

  private func okunduBildir(_ kare: [String: Any]) {
    let gorunum = ["w": Double(bounds.width), "h": Double(bounds.height)]
    onOkuma(kare.merging(["gorunum": gorunum]) { _, yeni in yeni })
  }
}
