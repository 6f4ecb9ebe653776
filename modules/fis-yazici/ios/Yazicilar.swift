import CoreBluetooth
import ExpoModulesCore

/// The services under which receipt printers take their bytes.
internal let yaziciServisleri = [
  "18F0",
  "E7810A71-73AE-499D-8C15-FAA9AEF0C3F2",
  "49535343-FE7D-4AE5-8FA9-9FAFD205E455",
  "FF00",
  "FFE0"
].map { CBUUID(string: $0) }

/// The phone's Bluetooth. All of it happens on the main queue.
internal final class Yazicilar: NSObject, CBCentralManagerDelegate {
  /// Made at its first use, for that is when the phone asks the user's permission.
  private lazy var merkez = CBCentralManager(
    delegate: self,
    queue: .main,
    options: [CBCentralManagerOptionShowPowerAlertKey: false]
  )
  private var hazirBekleyenler: [() -> Void] = []
  private var bulunanlar: [UUID: (ad: String, guc: Int)] = [:]
  /// A printer would mix two documents that arrive at once, so the first one here is on its way.
  private var belgeler: [Gonderim] = []

  // MARK: - State and permission

  func izinIste(_ bitti: @escaping (Bool) -> Void) {
    hazirOlunca { bitti(CBManager.authorization == .allowedAlways) }
  }

  func durum(_ bitti: @escaping (String) -> Void) {
    guard CBManager.authorization == .allowedAlways else {
      bitti("izin")
      return
    }
    hazirOlunca {
      switch self.merkez.state {
      case .poweredOn: bitti("acik")
      case .poweredOff: bitti("kapali")
      case .unsupported: bitti("yok")
      case .unauthorized: bitti("izin")
      default: bitti("bilinmiyor")
      }
    }
  }

  /// Runs once the user has answered and the phone knows the state of its Bluetooth.
  private func hazirOlunca(_ yap: @escaping () -> Void) {
    if hazir {
      yap()
    } else {
      hazirBekleyenler.append(yap)
    }
  }

  private var hazir: Bool {
    switch merkez.state {
    case .unknown, .resetting: false
    case .unsupported: true
    default: CBManager.authorization != .notDetermined
    }
  }

  func centralManagerDidUpdateState(_ central: CBCentralManager) {
    if central.state != .poweredOn {
      belgeler.first?.bitir("Bluetooth is off")
    }
    guard hazir else { return }
    let bekleyenler = hazirBekleyenler
    hazirBekleyenler = []
    bekleyenler.forEach { $0() }
  }

  // MARK: - Search

  func tara(ms: Int, _ bitti: @escaping (Result<[[String: String]], YaziciHatasi>) -> Void) {
    hazirOlunca { [self] in
      guard merkez.state == .poweredOn else {
        bitti(.failure(YaziciHatasi("Bluetooth is off")))
        return
      }
      bulunanlar = [:]
      merkez.scanForPeripherals(withServices: nil)
      DispatchQueue.main.asyncAfter(deadline: .now() + .milliseconds(ms)) { [self] in
        merkez.stopScan()
        let yakinOnce = bulunanlar.sorted { $0.value.guc > $1.value.guc }
        bitti(.success(yakinOnce.map { id, yazici in
          ["id": id.uuidString, "ad": yazici.ad, "tur": "ble"]
        }))
      }
    }
  }

  func centralManager(
    _ central: CBCentralManager,
    didDiscover peripheral: CBPeripheral,
    advertisementData: [String: Any],
    rssi RSSI: NSNumber
  ) {
    let ad = advertisementData[CBAdvertisementDataLocalNameKey] as? String ?? peripheral.name
    let servisler = advertisementData[CBAdvertisementDataServiceUUIDsKey] as? [CBUUID] ?? []
    let adindan = ad?.range(
      of: #"print|\bpos|yaz[ıi]c[ıi]"#,
      options: [.regularExpression, .caseInsensitive]
    )
    if adindan != nil || servisler.contains(where: yaziciServisleri.contains) {
      bulunanlar[peripheral.identifier] = (ad ?? "Yazıcı", RSSI.intValue)
    }
  }

  // MARK: - Documents

  func yaz(id: String, baytlar: Data?, _ bitti: @escaping (YaziciHatasi?) -> Void) {
    hazirOlunca { [self] in
      guard
        merkez.state == .poweredOn,
        let baytlar,
        let uuid = UUID(uuidString: id),
        let yazici = merkez.retrievePeripherals(withIdentifiers: [uuid]).first
      else {
        bitti(YaziciHatasi("The printer can't be reached"))
        return
      }
      belgeler.append(Gonderim(yazici, baytlar) { [self] hata in
        merkez.cancelPeripheralConnection(yazici)
        belgeler.removeFirst()
        siradakiniGonder()
        bitti(hata)
      })
      if belgeler.count == 1 {
        siradakiniGonder()
      }
    }
  }

  private func siradakiniGonder() {
    guard let belge = belgeler.first else { return }
    belge.basla()
    merkez.connect(belge.yazici)
  }

  func centralManager(_ central: CBCentralManager, didConnect peripheral: CBPeripheral) {
    gonderilen(peripheral)?.baglandi()
  }

  func centralManager(
    _ central: CBCentralManager,
    didFailToConnect peripheral: CBPeripheral,
    error: Error?
  ) {
    gonderilen(peripheral)?.bitir("The printer doesn't answer")
  }

  func centralManager(
    _ central: CBCentralManager,
    didDisconnectPeripheral peripheral: CBPeripheral,
    error: Error?
  ) {
    gonderilen(peripheral)?.koptu()
  }

  private func gonderilen(_ yazici: CBPeripheral) -> Gonderim? {
    belgeler.first.flatMap { $0.yazici == yazici ? $0 : nil }
  }
}
