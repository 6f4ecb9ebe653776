package app.varnocu.fisyazici

import android.annotation.SuppressLint
import android.bluetooth.BluetoothDevice
import android.bluetooth.BluetoothSocket
import android.os.SystemClock
import java.io.IOException
import java.util.UUID
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.coroutineScope
import kotlinx.coroutines.delay
import kotlinx.coroutines.launch
import kotlinx.coroutines.withContext

/** The serial port, which every classic printer has. */
private val SERI_PORT = UUID.fromString("00001101-0000-1000-8000-00805f9b34fb")

private const val PAKET_BOYU = 512

/** Sends a whole document to a paired printer. */
internal suspend fun klasigeYaz(cihaz: BluetoothDevice, baytlar: ByteArray) {
  baglan(cihaz).use { soket ->
    val baslangic = SystemClock.elapsedRealtime()
    for (paket in baytlar.paketler(PAKET_BOYU)) {
      soket.suresinde(PAKET_SURESI_MS) { outputStream.write(paket) }
      delay(ARA_MS)
    }
    basilmasiniBekle(baytlar, baslangic)
  }
}

@SuppressLint("MissingPermission")
private suspend fun baglan(cihaz: BluetoothDevice): BluetoothSocket {
  // Some printers know no secure connection.
  val yollar = listOf(
    cihaz::createRfcommSocketToServiceRecord,
    cihaz::createInsecureRfcommSocketToServiceRecord
  )
  var hata: IOException? = null
  for (yol in yollar) {
    val soket = yol(SERI_PORT)
    try {
      soket.suresinde(BAGLANTI_SURESI_MS) { connect() }
      return soket
    } catch (olmadi: IOException) {
      soket.close()
      hata = olmadi
    }
  }
  throw YaziciHatasi("The printer doesn't answer", hata)
}

/** A socket's calls can't be given up in any other way than by closing it. */
private suspend fun BluetoothSocket.suresinde(ms: Long, islem: BluetoothSocket.() -> Unit) =
  coroutineScope {
    val bekci = launch {
      delay(ms)
      close()
    }
    try {
      withContext(Dispatchers.IO) { islem() }
    } finally {
      bekci.cancel()
    }
  }
