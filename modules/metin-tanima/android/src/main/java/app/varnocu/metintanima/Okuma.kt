package app.varnocu.metintanima

import android.graphics.Bitmap
import android.graphics.BitmapFactory
import android.graphics.Rect
import androidx.annotation.OptIn
import androidx.camera.core.ExperimentalGetImage
import androidx.camera.core.ImageProxy
import androidx.exifinterface.media.ExifInterface
import com.google.android.gms.tasks.Task
import com.google.android.gms.tasks.Tasks
import com.google.mlkit.vision.barcode.BarcodeScannerOptions
import com.google.mlkit.vision.barcode.BarcodeScanning
import com.google.mlkit.vision.barcode.common.Barcode
import com.google.mlkit.vision.common.InputImage
import com.google.mlkit.vision.text.Text
import com.google.mlkit.vision.text.TextRecognition
import com.google.mlkit.vision.text.latin.TextRecognizerOptions
import expo.modules.kotlin.exception.CodedException
import java.io.Closeable
import java.io.File

private val KODLAR = BarcodeScannerOptions.Builder()
  .setBarcodeFormats(
    Barcode.FORMAT_CODE_128,
    Barcode.FORMAT_CODE_39,
    Barcode.FORMAT_DATA_MATRIX,
    Barcode.FORMAT_EAN_13,
    Barcode.FORMAT_EAN_8,
    Barcode.FORMAT_QR_CODE,
    Barcode.FORMAT_UPC_A,
    Barcode.FORMAT_UPC_E
  )
  .build()

/** A picture with more pixels is read smaller, or it would fill the memory. */
private const val EN_COK_PIKSEL = 25_000_000

private fun yaziOkuyucu() = TextRecognition.getClient(TextRecognizerOptions.DEFAULT_OPTIONS)

/** In pixels of the upright picture. `y` is the lower edge, measured upwards from the picture's top. */
private fun kutu(metin: String?, yer: Rect?): Map<String, Any>? {
  if (metin == null || yer == null) return null
  return mapOf(
    "text" to metin,
    "x" to yer.left,
    "y" to -yer.bottom,
    "w" to yer.width(),
    "h" to yer.height()
  )
}

private fun satirlar(yazi: Text): List<Map<String, Any>> =
  yazi.textBlocks.flatMap { it.lines }.mapNotNull { kutu(it.text, it.boundingBox) }

/** The lines of text in a photo or screenshot. Photos say how they have to be turned to stand upright. */
internal fun yaziyiOku(dosya: File): List<Map<String, Any>> {
  val resim = InputImage.fromBitmap(resmiAc(dosya), ExifInterface(dosya).rotationDegrees)
  return yaziOkuyucu().use { satirlar(Tasks.await(it.process(resim))) }
}

private fun resmiAc(dosya: File): Bitmap {
  val ayar = BitmapFactory.Options().apply { inJustDecodeBounds = true }
  BitmapFactory.decodeFile(dosya.path, ayar)
  val piksel = ayar.outWidth.toLong() * ayar.outHeight
  var kucultme = 1
  while (piksel / (kucultme * kucultme) > EN_COK_PIKSEL) kucultme *= 2
  ayar.inJustDecodeBounds = false
  ayar.inSampleSize = kucultme
  return BitmapFactory.decodeFile(dosya.path, ayar) ?: throw CodedException("This is no picture")
}

/** Reads the camera's frames, one at a time. */
internal class KareOkuyucu : Closeable {
  private val kodlar = BarcodeScanning.getClient(KODLAR)
  private val yazilar = yaziOkuyucu()

  @OptIn(ExperimentalGetImage::class)
  fun oku(kare: ImageProxy): Map<String, Any> {
    val donus = kare.imageInfo.rotationDegrees
    val resim = InputImage.fromMediaImage(checkNotNull(kare.image), donus)
    val kod = kodlar.process(resim)
    val yazi = yazilar.process(resim)
    // Each needs the frame until it is done, whatever became of the other.
    Tasks.await(Tasks.whenAllComplete(kod, yazi))
    return mapOf(
      "barkodlar" to kod.sonuc.orEmpty().mapNotNull { kutu(it.rawValue, it.boundingBox) },
      "kutular" to yazi.sonuc?.let(::satirlar).orEmpty(),
      "okunamadi" to !(kod.isSuccessful && yazi.isSuccessful),
      "resim" to mapOf("w" to kare.width, "h" to kare.height, "donus" to donus)
    )
  }

  override fun close() {
    kodlar.close()
    yazilar.close()
  }
}

private val <T> Task<T>.sonuc: T?
  get() = if (isSuccessful) result else null
