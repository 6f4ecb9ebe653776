package app.varnocu.fisyazici

import android.annotation.SuppressLint
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothClass
import android.bluetooth.BluetoothDevice
import android.bluetooth.le.ScanCallback
import android.bluetooth.le.ScanResult
import android.bluetooth.le.ScanSettings
import java.util.UUID
import java.util.concurrent.ConcurrentHashMap
import kotlinx.coroutines.delay

internal const val KLASIK = "klasik"
internal const val BLE = "ble"

/** The services under which receipt printers take their bytes. */
internal val YAZICI_SERVISLERI = listOf(
  "000018f0-0000-1000-8000-00805f9b34fb",
  "e7810a71-73ae-499d-8c15-faa9aef0c3f2",
  "49535343-fe7d-4ae5-8fa9-9fafd205e455",
  "0000ff00-0000-1000-8000-00805f9b34fb",
  "0000ffe0-0000-1000-8000-00805f9b34fb"
).map(UUID::fromString)

private val YAZICI_ADI = Regex("""print|\bpos|yaz[ıi]c[ıi]""", RegexOption.IGNORE_CASE)

/** What else is paired with a phone in a shop. Cheap printers often don't say what they are. */
private val BASKA_CIHAZLAR = setOf(
  BluetoothClass.Device.Major.AUDIO_VIDEO,
  BluetoothClass.Device.Major.COMPUTER,
  BluetoothClass.Device.Major.HEALTH,
  BluetoothClass.Device.Major.PERIPHERAL,
  BluetoothClass.Device.Major.PHONE,
  BluetoothClass.Device.Major.TOY,
  BluetoothClass.Device.Major.WEARABLE
)

/** The paired printers, and the LE ones that make themselves known within `sure` milliseconds. */
@SuppressLint("MissingPermission")
internal suspend fun yazicilariBul(
  adaptor: BluetoothAdapter,
  sure: Long,
  leIzinli: Boolean
): List<Map<String, String>> {
  val eslenmisler = adaptor.bondedDevices.filter {
    it.type != BluetoothDevice.DEVICE_TYPE_LE &&
      it.bluetoothClass?.majorDeviceClass !in BASKA_CIHAZLAR
  }
  val adresler = eslenmisler.map { it.address }
  val duyulanlar: Collection<ScanResult> = try {
    if (leIzinli) duyulanYazicilar(adaptor, sure) else emptyList()
  } catch (hata: YaziciHatasi) {
    // The paired ones are known without a search.
    if (eslenmisler.isEmpty()) throw hata else emptyList()
  }
  return eslenmisler.map { yazici(it, it.name, KLASIK) } +
    // A printer that can do both is quicker the classic way.
    duyulanlar.filter { it.device.address !in adresler }
      .sortedByDescending { it.rssi }
      .map { yazici(it.device, it.ad, BLE) }
}

private fun yazici(cihaz: BluetoothDevice, ad: String?, tur: String) =
  mapOf("id" to cihaz.address, "ad" to (ad ?: cihaz.address), "tur" to tur)

private val ScanResult.ad: String?
  @SuppressLint("MissingPermission")
  get() = scanRecord?.deviceName ?: device.name

private fun yaziciMi(duyulan: ScanResult): Boolean =
  duyulan.scanRecord?.serviceUuids.orEmpty().any { it.uuid in YAZICI_SERVISLERI } ||
    YAZICI_ADI.containsMatchIn(duyulan.ad.orEmpty())

@SuppressLint("MissingPermission")
private suspend fun duyulanYazicilar(adaptor: BluetoothAdapter, sure: Long): Collection<ScanResult> {
  val tarayici = adaptor.bluetoothLeScanner ?: return emptyList()
  val bulunanlar = ConcurrentHashMap<String, ScanResult>()
  var hata: Int? = null
  val dinleyici = object : ScanCallback() {
    override fun onScanResult(callbackType: Int, result: ScanResult) {
      if (yaziciMi(result)) bulunanlar[result.device.address] = result
    }

    override fun onScanFailed(errorCode: Int) {
      hata = errorCode
    }
  }
  val ayar = ScanSettings.Builder().setScanMode(ScanSettings.SCAN_MODE_LOW_LATENCY).build()
  tarayici.startScan(null, ayar, dinleyici)
  try {
    delay(sure)
  } finally {
    // Bluetooth may have been switched off meanwhile.
    if (adaptor.isEnabled) tarayici.stopScan(dinleyici)
  }
  hata?.let { throw YaziciHatasi("The search failed: $it") }
  return bulunanlar.values
}
