import CoreBluetooth
import ExpoModulesCore

/// Cheap printers lose the end of longer packets, whatever size they agree to.
private let enUzunPaket = 180
private let baglantiSuresi = 15.0
/// How long a printer may take no more bytes: it prints, or has run out of paper.
private let paketSuresi = 15.0
/// Between packets that the printer doesn't confirm.
private let ara = 0.03
/// What a slow printer takes for each byte of our receipts and labels.
private let baytSuresi = 0.005
private let enKisaBitis = 1.0

/// One document on its way to one printer, in packets that it can follow.
internal final class Gonderim: NSObject, CBPeripheralDelegate {
  let yazici: CBPeripheral
  private let boy: Int
  private var kalan: Data
  private var baslangic = Date()
  private let bitti: (YaziciHatasi?) -> Void
  private var acik = true
  private var bagli = false
  private var hepsiGitti = false
  private var sirasiBekleniyor = false
  private var aranacakServis = 0
  private var yer: CBCharacteristic?
  private var bekci: DispatchWorkItem?

  init(_ yazici: CBPeripheral, _ baytlar: Data, _ bitti: @escaping (YaziciHatasi?) -> Void) {
    self.yazici = yazici
    self.boy = baytlar.count
    self.kalan = baytlar
    self.bitti = bitti
  }

  func basla() {
    yazici.delegate = self
    bekle(baglantiSuresi, "The printer doesn't answer")
  }

  /// Ends it once, with what went wrong if anything did.
  func bitir(_ neden: String? = nil) {
    guard acik else { return }
    acik = false
    bekci?.cancel()
    bitti(hepsiGitti ? nil : neden.map { YaziciHatasi($0) })
  }

  /// The next step has so many seconds.
  private func bekle(_ sure: Double, _ neden: String) {
    bekci?.cancel()
    let yeni = DispatchWorkItem { [weak self] in self?.bitir(neden) }
    bekci = yeni
    DispatchQueue.main.asyncAfter(deadline: .now() + sure, execute: yeni)
  }

  // MARK: - Where the printer takes its bytes

  func baglandi() {
    bagli = true
    yazici.discoverServices(nil)
  }

  func koptu() {
    // Before that it is the connection of the last document that has ended.
    if bagli {
      bitir("The printer has gone")
    }
  }

  func peripheral(_ peripheral: CBPeripheral, didDiscoverServices error: Error?) {
    let servisler = peripheral.services ?? []
    let taninanlar = servisler.filter { yaziciServisleri.contains($0.uuid) }
    let aranacaklar = taninanlar.isEmpty ? servisler : taninanlar
    aranacakServis = aranacaklar.count
    if aranacaklar.isEmpty {
      bitir("This device is no printer")
    }
    aranacaklar.forEach { peripheral.discoverCharacteristics(nil, for: $0) }
  }

  func peripheral(
    _ peripheral: CBPeripheral,
    didDiscoverCharacteristicsFor service: CBService,
    error: Error?
  ) {
    aranacakServis -= 1
    guard aranacakServis == 0 else { return }
    let yazilanlar = (peripheral.services ?? [])
      .flatMap { $0.characteristics ?? [] }
      .filter { !$0.properties.isDisjoint(with: [.write, .writeWithoutResponse]) }
    // Rather not where it also talks.
    yer = yazilanlar.first { $0.properties.isDisjoint(with: [.notify, .indicate]) } ?? yazilanlar.first
    if yer == nil {
      bitir("This device is no printer")
    } else {
      baslangic = Date()
      gonder()
    }
  }

  // MARK: - Packets

  private func gonder() {
    guard acik, let yer else { return }
    if kalan.isEmpty {
      hepsiGitti = true
      bekci?.cancel()
      // Many printers forget what they haven't printed yet when the connection ends.
      let basilmamis = Double(boy) * baytSuresi - Date().timeIntervalSince(baslangic)
      DispatchQueue.main.asyncAfter(deadline: .now() + max(enKisaBitis, basilmamis)) { self.bitir() }
      return
    }
    bekle(paketSuresi, "The printer takes no more")
    let onayli = yer.properties.contains(.write)
    sirasiBekleniyor = !onayli && !yazici.canSendWriteWithoutResponse
    if sirasiBekleniyor { return }
    // The length for confirmed writes counts on a memory that printers lack.
    let sigan = min(yazici.maximumWriteValueLength(for: .withoutResponse), enUzunPaket)
    let paket = Data(kalan.prefix(sigan))
    kalan = Data(kalan.dropFirst(sigan))
    yazici.writeValue(paket, for: yer, type: onayli ? .withResponse : .withoutResponse)
    if !onayli {
      DispatchQueue.main.asyncAfter(deadline: .now() + ara) { self.gonder() }
    }
  }

  func peripheral(
    _ peripheral: CBPeripheral,
    didWriteValueFor characteristic: CBCharacteristic,
    error: Error?
  ) {
    if error == nil {
      gonder()
    } else {
      bitir("The printer takes no more")
    }
  }

  func peripheralIsReady(toSendWriteWithoutResponse peripheral: CBPeripheral) {
    if sirasiBekleniyor {
      gonder()
    }
  }
}
