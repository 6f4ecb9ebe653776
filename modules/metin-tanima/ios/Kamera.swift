import AVFoundation

internal let yakinKat: CGFloat = 2

/// The back camera; rather one that changes lenses by itself, as it also sees small print up close.
internal func arkaKamera() -> AVCaptureDevice? {
  AVCaptureDevice.DiscoverySession(
    deviceTypes: [.builtInTripleCamera, .builtInDualWideCamera, .builtInWideAngleCamera],
    mediaType: .video,
    position: .back
  ).devices.first
}

extension AVCaptureDevice {
  /// The zoom of the usual lens. A camera that changes lenses counts from the widest one.
  internal var birKat: CGFloat {
    CGFloat(virtualDeviceSwitchOverVideoZoomFactors.first?.doubleValue ?? 1)
  }
}

private struct KameraYok: Error {}

/// Runs the back camera and reads its frames. All but the reading happens on one queue.
internal final class Kamera: NSObject, AVCaptureVideoDataOutputSampleBufferDelegate {
  let oturum = AVCaptureSession()
  var okundu: ([String: Any]) -> Void = { _ in }
  var durumDegisti: (String) -> Void = { _ in }

  // These are set with `ayarla`.
  var etkin = false
  var fener = false
  var yakin = false

  private let sira = DispatchQueue(label: "app.varnocu.metintanima.kamera")
  private let okumaSirasi = DispatchQueue(
    label: "app.varnocu.metintanima.okuma",
    autoreleaseFrequency: .workItem
  )
  private let kareler = AVCaptureVideoDataOutput()
  private var cihaz: AVCaptureDevice?
  private var acik = false

  override init() {
    super.init()
    let olaylar: [(Notification.Name, Selector)] = [
      (.AVCaptureSessionDidStartRunning, #selector(basladi)),
      (.AVCaptureSessionInterruptionEnded, #selector(basladi)),
      (.AVCaptureSessionWasInterrupted, #selector(kesildi)),
      (.AVCaptureSessionRuntimeError, #selector(bozuldu))
    ]
    for (ad, dinleyici) in olaylar {
      NotificationCenter.default.addObserver(self, selector: dinleyici, name: ad, object: oturum)
    }
  }

  func ac() {
    sira.async { [self] in
      acik = true
      do {
        if cihaz == nil {
          try kur()
        }
        uygula()
        oturum.startRunning()
      } catch {
        durumDegisti("olmadi")
      }
    }
  }

  /// Keeps the picture until the camera has stopped. It would hold up the screen if it went before.
  func kapat(_ goruntu: AnyObject) {
    sira.async { [self] in
      acik = false
      uygula()
      oturum.stopRunning()
      DispatchQueue.main.async { withExtendedLifetime(goruntu) {} }
    }
  }

  func ayarla(_ degistir: @escaping (Kamera) -> Void) {
    sira.async { [self] in
      degistir(self)
      uygula()
    }
  }

  private func kur() throws {
    guard let kamera = arkaKamera() else { throw KameraYok() }
    let girdi = try AVCaptureDeviceInput(device: kamera)
    oturum.beginConfiguration()
    defer { oturum.commitConfiguration() }
    guard oturum.canAddInput(girdi), oturum.canAddOutput(kareler) else { throw KameraYok() }
    oturum.addInput(girdi)
    oturum.addOutput(kareler)
    // Small print needs as much.
    if oturum.canSetSessionPreset(.hd1920x1080) {
      oturum.sessionPreset = .hd1920x1080
    }
    // The picture on screen is upright by itself, frames are not.
    kareler.connection(with: .video)?.videoOrientation = .portrait
    cihaz = kamera
  }

  private func uygula() {
    let okunur = acik && etkin
    // A frame that comes while another one is being read is dropped.
    kareler.setSampleBufferDelegate(okunur ? self : nil, queue: okunur ? okumaSirasi : nil)
    guard let cihaz, (try? cihaz.lockForConfiguration()) != nil else { return }
    defer { cihaz.unlockForConfiguration() }
    if cihaz.isTorchModeSupported(.on) {
      cihaz.torchMode = acik && fener ? .on : .off
    }
    let kat = cihaz.birKat * (yakin ? yakinKat : 1)
    cihaz.videoZoomFactor = min(kat, cihaz.maxAvailableVideoZoomFactor)
  }

  func captureOutput(
    _ output: AVCaptureOutput,
    didOutput sampleBuffer: CMSampleBuffer,
    from connection: AVCaptureConnection
  ) {
    if let kare = sampleBuffer.imageBuffer {
      okundu(kareyiOku(kare))
    }
  }

  // MARK: - What becomes of the camera

  @objc private func basladi() {
    // A camera that was stopped has switched off its torch.
    ayarla { _ in }
    durumDegisti("acik")
  }

  @objc private func kesildi(_ bildirim: Notification) {
    let neden = bildirim.userInfo?[AVCaptureSessionInterruptionReasonKey] as? Int
    if neden != AVCaptureSession.InterruptionReason.videoDeviceNotAvailableInBackground.rawValue {
      durumDegisti("mesgul")
    }
  }

  @objc private func bozuldu(_ bildirim: Notification) {
    let hata = bildirim.userInfo?[AVCaptureSessionErrorKey] as? AVError
    guard hata?.code == .mediaServicesWereReset else {
      durumDegisti("olmadi")
      return
    }
    sira.async { [self] in
      if acik {
        oturum.startRunning()
      }
    }
  }
}
