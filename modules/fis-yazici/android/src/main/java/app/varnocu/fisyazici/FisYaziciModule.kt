package app.varnocu.fisyazici

import android.Manifest.permission
import android.annotation.SuppressLint
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothManager
import android.content.Context
import android.os.Build
import android.util.Base64
import expo.modules.interfaces.permissions.Permissions
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.sync.Mutex
import kotlinx.coroutines.sync.withLock

internal class YaziciHatasi(neden: String, asil: Throwable? = null) : CodedException(neden, asil)

private val IZINLER =
  if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) {
    arrayOf(permission.BLUETOOTH_SCAN, permission.BLUETOOTH_CONNECT)
  } else {
    arrayOf(permission.BLUETOOTH)
  }

/** Up to Android 11 whoever hears LE printers could tell from them where the phone is. */
private val LE_IZINLERI =
  if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) {
    IZINLER
  } else {
    arrayOf(permission.ACCESS_FINE_LOCATION)
  }

/** Receipt printers over Bluetooth: finds them and sends them documents. */
@SuppressLint("MissingPermission")
class FisYaziciModule : Module() {
  private val baglam: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private val adaptor: BluetoothAdapter?
    get() = (baglam.getSystemService(Context.BLUETOOTH_SERVICE) as? BluetoothManager)?.adapter

  /** A printer would mix two documents that arrive at once. */
  private val sira = Mutex()

  override fun definition() = ModuleDefinition {
    Name("FisYazici")

    AsyncFunction("izinIste") { promise: Promise ->
      Permissions.askForPermissionsWithPermissionsManager(appContext.permissions, promise, *IZINLER)
    }

    AsyncFunction("durum") Coroutine { -> durum() }

    AsyncFunction("tara") Coroutine { sure: Long ->
      yazicilariBul(acikAdaptor(), sure, izinli(LE_IZINLERI))
    }

    AsyncFunction("yaz") Coroutine { id: String, tur: String, veri: String ->
      val cihaz = acikAdaptor().getRemoteDevice(id)
      val baytlar = Base64.decode(veri, Base64.DEFAULT)
      sira.withLock {
        if (tur == KLASIK) klasigeYaz(cihaz, baytlar) else bleYaz(baglam, cihaz, baytlar)
      }
    }
  }

  private fun durum(): String {
    val adaptor = adaptor ?: return "yok"
    return if (!izinli(IZINLER)) "izin" else if (adaptor.isEnabled) "acik" else "kapali"
  }

  private fun izinli(izinler: Array<String>): Boolean =
    appContext.permissions?.hasGrantedPermissions(*izinler) ?: false

  private fun acikAdaptor(): BluetoothAdapter =
    adaptor?.takeIf { it.isEnabled } ?: throw YaziciHatasi("Bluetooth is off")
}
