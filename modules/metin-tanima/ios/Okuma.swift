import ImageIO
import Vision

private let kodTurleri: [VNBarcodeSymbology] = [
  .code128, .code39, .dataMatrix, .ean13, .ean8, .qr, .upce
]

private func yaziIstegi() -> VNRecognizeTextRequest {
  let istek = VNRecognizeTextRequest()
  // Numbers aren't words to be corrected.
  istek.usesLanguageCorrection = false
  // Otherwise a line has to be a thirtieth of the picture's height.
  istek.minimumTextHeight = 0.005
  return istek
}

/// In pixels of a picture of that size. `y` is the lower edge, measured upwards from the picture's top.
private func kutu(
  _ metin: String?,
  _ bulunan: VNDetectedObjectObservation,
  en: Double,
  boy: Double
) -> [String: Any]? {
  guard let metin else { return nil }
  let yer = bulunan.boundingBox
  return [
    "text": metin,
    "x": Double(yer.minX) * en,
    "y": (Double(yer.minY) - 1) * boy,
    "w": Double(yer.width) * en,
    "h": Double(yer.height) * boy
  ]
}

private func satirlar(_ istek: VNRecognizeTextRequest, en: Double, boy: Double) -> [[String: Any]] {
  (istek.results ?? []).compactMap {
    kutu($0.topCandidates(1).first?.string, $0, en: en, boy: boy)
  }
}

/// How a photo has to be turned to stand upright.
private func yon(_ adres: URL) -> CGImagePropertyOrientation {
  guard
    let resim = CGImageSourceCreateWithURL(adres as CFURL, nil),
    let bilgi = CGImageSourceCopyPropertiesAtIndex(resim, 0, nil) as? [CFString: Any],
    let yon = bilgi[kCGImagePropertyOrientation] as? UInt32
  else { return .up }
  return CGImagePropertyOrientation(rawValue: yon) ?? .up
}

/// The lines of text in a photo or screenshot.
internal func yaziyiOku(_ adres: URL) throws -> [[String: Any]] {
  let istek = yaziIstegi()
  try VNImageRequestHandler(url: adres, orientation: yon(adres)).perform([istek])
  return satirlar(istek, en: 1, boy: 1)
}

/// What is seen in an upright frame of the camera.
internal func kareyiOku(_ kare: CVPixelBuffer) -> [String: Any] {
  let en = Double(CVPixelBufferGetWidth(kare))
  let boy = Double(CVPixelBufferGetHeight(kare))
  let kodlar = VNDetectBarcodesRequest()
  kodlar.symbologies = kodTurleri
  let yazi = yaziIstegi()
  let okundu = (try? VNImageRequestHandler(cvPixelBuffer: kare).perform([kodlar, yazi])) != nil
  return [
    "barkodlar": (kodlar.results ?? []).compactMap {
      kutu($0.payloadStringValue, $0, en: en, boy: boy)
    },
    "kutular": satirlar(yazi, en: en, boy: boy),
    "okunamadi": !okundu,
    "resim": ["w": en, "h": boy, "donus": 0]
  ]
}
