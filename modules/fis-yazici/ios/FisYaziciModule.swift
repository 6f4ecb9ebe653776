import ExpoModulesCore

/// Receipt printers over Bluetooth LE: finds them and sends them documents. iPhones reach no classic ones.
public final class FisYaziciModule: Module {
  private let yazicilar = Yazicilar()

  public func definition() -> ModuleDefinition {
    Name("FisYazici")

    AsyncFunction("izinIste") { (promise: Promise) in
      self.yazicilar.izinIste { izinli in promise.resolve(["granted": izinli]) }
    }.runOnQueue(.main)

    AsyncFunction("durum") { (promise: Promise) in
      self.yazicilar.durum { durum in promise.resolve(durum) }
    }.runOnQueue(.main)

    AsyncFunction("tara") { (sure: Int, promise: Promise) in
      self.yazicilar.tara(ms: sure) { sonuc in promise.settle(with: sonuc) }
    }.runOnQueue(.main)

    AsyncFunction("yaz") { (id: String, _: String, veri: String, promise: Promise) in
      self.yazicilar.yaz(id: id, baytlar: Data(base64Encoded: veri)) { hata in
        if let hata {
          promise.reject(hata)
        } else {
          promise.resolve()
        }
      }
    }.runOnQueue(.main)
  }
}

internal final class YaziciHatasi: GenericException<String>, @unchecked Sendable {
  override var reason: String {
    param
  }
}
