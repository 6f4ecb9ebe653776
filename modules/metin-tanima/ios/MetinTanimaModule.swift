import ExpoModulesCore

/// Reads barcodes and text: live from the camera, and text from pictures.
public final class MetinTanimaModule: Module {
  public func definition() -> ModuleDefinition {
    Name("MetinTanima")

    Constant("canliTarama") { arkaKamera() != nil }

    Constant("fener") { arkaKamera()?.hasTorch ?? false }

    Constant("yakinlastirma") {
      arkaKamera().map { $0.maxAvailableVideoZoomFactor >= yakinKat * $0.birKat } ?? false
    }

    AsyncFunction("oku") { (adres: URL, sil: Bool) -> [[String: Any]] in
      defer {
        if sil {
          try? FileManager.default.removeItem(at: adres)
        }
      }
      return try yaziyiOku(adres)
    }.runOnQueue(.global(qos: .userInitiated))

    View(TaramaGorunumu.self) {
      Events("onOkuma", "onDurum")

      Prop("etkin") { (gorunum: TaramaGorunumu, etkin: Bool) in
        gorunum.kamera.ayarla { $0.etkin = etkin }
      }
      Prop("fener") { (gorunum: TaramaGorunumu, fener: Bool) in
        gorunum.kamera.ayarla { $0.fener = fener }
      }
      Prop("yakin") { (gorunum: TaramaGorunumu, yakin: Bool) in
        gorunum.kamera.ayarla { $0.yakin = yakin }
      }
    }
  }
}
