package app.varnocu.fisyazici

import android.annotation.SuppressLint
import android.bluetooth.BluetoothDevice
import android.bluetooth.BluetoothGatt
import android.bluetooth.BluetoothGattCallback
import android.bluetooth.BluetoothGattCharacteristic
import android.bluetooth.BluetoothGattCharacteristic.PROPERTY_INDICATE
import android.bluetooth.BluetoothGattCharacteristic.PROPERTY_NOTIFY
import android.bluetooth.BluetoothGattCharacteristic.PROPERTY_WRITE
import android.bluetooth.BluetoothGattCharacteristic.PROPERTY_WRITE_NO_RESPONSE
import android.bluetooth.BluetoothProfile
import android.content.Context
import android.os.SystemClock
import kotlinx.coroutines.CompletableDeferred
import kotlinx.coroutines.delay
import kotlinx.coroutines.withTimeoutOrNull

/** Cheap printers lose the end of longer packets, whatever size they agree to. */
private const val EN_UZUN_PAKET = 180
private const val EN_KISA_PAKET = 20
private const val PAKET_BASLIGI = 3

private const val ISLEM_SURESI_MS = 10_000L

/** Sends a whole document to a Bluetooth LE printer. */
internal suspend fun bleYaz(baglam: Context, cihaz: BluetoothDevice, baytlar: ByteArray) {
  val baglanti = BleBaglantisi(baglam, cihaz)
  try {
    baglanti.ac()
    val baslangic = SystemClock.elapsedRealtime()
    baglanti.yaz(baytlar)
    basilmasiniBekle(baytlar, baslangic)
  } finally {
    baglanti.kapat()
  }
}

private enum class Is { BAGLANTI, PAKET_BOYU, SERVISLER, YAZMA }

@SuppressLint("MissingPermission")
private class BleBaglantisi(private val baglam: Context, private val cihaz: BluetoothDevice) :
  BluetoothGattCallback() {
  private var gatt: BluetoothGatt? = null

  /** The phone takes one order at a time, and tells later how it ended. */
  @Volatile
  private var bekleyen = Is.BAGLANTI to CompletableDeferred<Boolean>()

  @Volatile
  private var paketBoyu = EN_KISA_PAKET

  suspend fun ac() {
    // The first try often fails for no reason at all.
    if (!baglan()) {
      kapat()
      if (!baglan()) throw YaziciHatasi("The printer doesn't answer")
    }
    // A printer that refuses gets its bytes in short packets.
    yap(Is.PAKET_BOYU) { requestMtu(EN_UZUN_PAKET + PAKET_BASLIGI) }
    if (!yap(Is.SERVISLER) { discoverServices() }) throw YaziciHatasi("The printer has gone")
  }

  private suspend fun baglan(): Boolean = sonuc(Is.BAGLANTI, BAGLANTI_SURESI_MS) {
    gatt = cihaz.connectGatt(baglam, false, this, BluetoothDevice.TRANSPORT_LE)
    gatt != null
  }

  suspend fun yaz(baytlar: ByteArray) {
    val yer = yazilanYer() ?: throw YaziciHatasi("This device is no printer")
    val onayli = yer.properties and PROPERTY_WRITE != 0
    yer.writeType =
      if (onayli) {
        BluetoothGattCharacteristic.WRITE_TYPE_DEFAULT
      } else {
        BluetoothGattCharacteristic.WRITE_TYPE_NO_RESPONSE
      }
    for (paket in baytlar.paketler(paketBoyu)) {
      if (!yap(Is.YAZMA, PAKET_SURESI_MS) { gonder(yer, paket) }) {
        throw YaziciHatasi("The printer takes no more")
      }
      if (!onayli) delay(ARA_MS)
    }
  }

  fun kapat() {
    gatt?.disconnect()
    gatt?.close()
    gatt = null
  }

  /** Where the printer takes its bytes; rather not where it also talks. */
  private fun yazilanYer(): BluetoothGattCharacteristic? {
    val servisler = gatt?.services.orEmpty()
    val taninanlar = YAZICI_SERVISLERI.mapNotNull { uuid -> servisler.find { it.uuid == uuid } }
    return taninanlar.ifEmpty { servisler }.firstNotNullOfOrNull { servis ->
      servis.characteristics
        .filter { it.properties and (PROPERTY_WRITE or PROPERTY_WRITE_NO_RESPONSE) != 0 }
        .minByOrNull { it.properties and (PROPERTY_NOTIFY or PROPERTY_INDICATE) }
    }
  }

  // The call that replaces this one isn't there before Android 13.
  @Suppress("DEPRECATION")
  private fun BluetoothGatt.gonder(yer: BluetoothGattCharacteristic, paket: ByteArray): Boolean {
    yer.value = paket
    return writeCharacteristic(yer)
  }

  private suspend fun yap(
    ne: Is,
    sure: Long = ISLEM_SURESI_MS,
    baslat: BluetoothGatt.() -> Boolean
  ): Boolean = sonuc(ne, sure) { gatt?.baslat() ?: false }

  private suspend fun sonuc(ne: Is, sure: Long, baslat: () -> Boolean): Boolean {
    val bitis = CompletableDeferred<Boolean>()
    bekleyen = ne to bitis
    return baslat() && withTimeoutOrNull(sure) { bitis.await() } ?: false
  }

  private fun bitti(ne: Is, status: Int) {
    val (beklenen, bitis) = bekleyen
    if (ne == beklenen) bitis.complete(status == BluetoothGatt.GATT_SUCCESS)
  }

  override fun onConnectionStateChange(gatt: BluetoothGatt, status: Int, newState: Int) {
    if (newState == BluetoothProfile.STATE_CONNECTED) {
      bitti(Is.BAGLANTI, status)
    } else {
      // Whatever was asked for won't be answered any more.
      bekleyen.second.complete(false)
    }
  }

  override fun onMtuChanged(gatt: BluetoothGatt, mtu: Int, status: Int) {
    if (status == BluetoothGatt.GATT_SUCCESS) {
      paketBoyu = (mtu - PAKET_BASLIGI).coerceIn(EN_KISA_PAKET, EN_UZUN_PAKET)
    }
    bitti(Is.PAKET_BOYU, status)
  }

  override fun onServicesDiscovered(gatt: BluetoothGatt, status: Int) {
    bitti(Is.SERVISLER, status)
  }

  override fun onCharacteristicWrite(
    gatt: BluetoothGatt,
    characteristic: BluetoothGattCharacteristic,
    status: Int
  ) {
    bitti(Is.YAZMA, status)
  }
}
