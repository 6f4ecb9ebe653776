package app.varnocu.metintanima

import android.hardware.camera2.CameraCharacteristics
import android.hardware.camera2.CameraManager
import android.net.Uri
import androidx.core.net.toFile
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** Reads barcodes and text: live from the camera, and text from pictures. */
class MetinTanimaModule : Module() {
  /** What the phone says of its back camera; null without one. */
  private val arkaKamera: CameraCharacteristics? by lazy {
    runCatching {
      val kameralar = appContext.reactContext?.getSystemService(CameraManager::class.java)
      kameralar?.cameraIdList?.map(kameralar::getCameraCharacteristics)?.firstOrNull {
        it[CameraCharacteristics.LENS_FACING] == CameraCharacteristics.LENS_FACING_BACK
      }
    }.getOrNull()
  }

  override fun definition() = ModuleDefinition {
    Name("MetinTanima")

    Constant("canliTarama") { arkaKamera != null }

    Constant("fener") { arkaKamera?.get(CameraCharacteristics.FLASH_INFO_AVAILABLE) == true }

    Constant("yakinlastirma") {
      val enCok = arkaKamera?.get(CameraCharacteristics.SCALER_AVAILABLE_MAX_DIGITAL_ZOOM) ?: 1f
      enCok >= YAKIN
    }

    AsyncFunction("oku") Coroutine { adres: Uri, sil: Boolean ->
      withContext(Dispatchers.IO) {
        val dosya = adres.toFile()
        try {
          yaziyiOku(dosya)
        } finally {
          if (sil) dosya.delete()
        }
      }
    }

    View(TaramaGorunumu::class) {
      Events("onOkuma", "onDurum")

      Prop("etkin") { gorunum: TaramaGorunumu, etkin: Boolean -> gorunum.etkin = etkin }
      Prop("fener") { gorunum: TaramaGorunumu, fener: Boolean -> gorunum.fener = fener }
      Prop("yakin") { gorunum: TaramaGorunumu, yakin: Boolean -> gorunum.yakin = yakin }
    }
  }
}
