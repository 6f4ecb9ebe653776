package app.varnocu.metintanima

import android.annotation.SuppressLint
import android.content.Context
import android.util.Log
import android.util.Size
import android.view.ViewGroup.LayoutParams.MATCH_PARENT
import androidx.camera.core.Camera
import androidx.camera.core.CameraSelector
import androidx.camera.core.CameraState
import androidx.camera.core.ImageAnalysis
import androidx.camera.core.Preview
import androidx.camera.core.resolutionselector.AspectRatioStrategy
import androidx.camera.core.resolutionselector.ResolutionSelector
import androidx.camera.core.resolutionselector.ResolutionStrategy
import androidx.camera.lifecycle.ProcessCameraProvider
import androidx.camera.lifecycle.awaitInstance
import androidx.camera.view.PreviewView
import androidx.lifecycle.LifecycleOwner
import androidx.lifecycle.Observer
import expo.modules.kotlin.AppContext
import expo.modules.kotlin.viewevent.EventDispatcher
import expo.modules.kotlin.views.ExpoView
import java.util.concurrent.Executors
import kotlinx.coroutines.Job
import kotlinx.coroutines.MainScope
import kotlinx.coroutines.channels.Channel
import kotlinx.coroutines.ensureActive
import kotlinx.coroutines.launch

internal const val YAKIN = 2f

/** Small print needs as much. What is shown and what is read must have one shape, as both are cropped alike. */
private val BOYUT = ResolutionSelector.Builder()
  .setAspectRatioStrategy(AspectRatioStrategy.RATIO_16_9_FALLBACK_AUTO_STRATEGY)
  .setResolutionStrategy(
    ResolutionStrategy(
      Size(1920, 1080),
      ResolutionStrategy.FALLBACK_RULE_CLOSEST_LOWER_THEN_HIGHER
    )
  )
  .build()

/** All frames are read on this thread, so that a reader is closed after its last one. */
private val okumaSirasi = Executors.newSingleThreadExecutor()

/** Shows the back camera's picture and reads it, for as long as the view is on screen. */
@SuppressLint("ViewConstructor")
class TaramaGorunumu(context: Context, appContext: AppContext) : ExpoView(context, appContext) {
  @Volatile
  var etkin = false

  var fener = false
    set(acik) {
      field = acik
      feneriVeYakinligiKur()
    }

  var yakin = false
    set(acik) {
      field = acik
      feneriVeYakinligiKur()
    }

  // The picture comes into the view after React Native has laid it out.
  override val shouldUseAndroidLayout = true

  private val onOkuma by EventDispatcher()
  private val onDurum by EventDispatcher()

  private val goruntu = PreviewView(context)
  private val kapsam = MainScope()
  private var tarama: Job? = null
  private var kamera: Camera? = null

  init {
    addView(goruntu, LayoutParams(MATCH_PARENT, MATCH_PARENT))
  }

  override fun onAttachedToWindow() {
    super.onAttachedToWindow()
    tarama = kapsam.launch {
      try {
        tara()
      } catch (hata: Throwable) {
        // Nothing has failed when the view has gone.
        ensureActive()
        Log.w("MetinTanima", "The camera can't be read live", hata)
        durumuBildir("olmadi")
      }
    }
  }

  override fun onDetachedFromWindow() {
    tarama?.cancel()
    super.onDetachedFromWindow()
  }

  private suspend fun tara() {
    val etkinlik = appContext.throwingActivity as LifecycleOwner
    val kameralar = ProcessCameraProvider.awaitInstance(context)
    val onizleme = Preview.Builder().setResolutionSelector(BOYUT).build()
    onizleme.setSurfaceProvider(goruntu.surfaceProvider)
    val okuyucu = KareOkuyucu()
    val kareler = Channel<Map<String, Any>>(Channel.CONFLATED)
    val okuma = ImageAnalysis.Builder().setResolutionSelector(BOYUT).build()
    okuma.setAnalyzer(okumaSirasi) { kare ->
      kare.use {
        try {
          if (etkin) kareler.trySend(okuyucu.oku(it))
        } catch (hata: Throwable) {
          kareler.close(hata)
        }
      }
    }
    val durumDinleyici = Observer(::durumDegisti)
    try {
      // Another camera view may be on its way out, and a phone serves only so many at once.
      kameralar.unbindAll()
      kamera = kameralar.bindToLifecycle(
        etkinlik,
        CameraSelector.DEFAULT_BACK_CAMERA,
        onizleme,
        okuma
      )
      kamera?.cameraInfo?.cameraState?.observe(etkinlik, durumDinleyici)
      for (kare in kareler) {
        onOkuma(kare + ("gorunum" to mapOf("w" to width, "h" to height)))
        display?.let { okuma.targetRotation = it.rotation }
      }
    } finally {
      kamera?.cameraInfo?.cameraState?.removeObserver(durumDinleyici)
      kamera = null
      kameralar.unbind(onizleme, okuma)
      okumaSirasi.execute(okuyucu::close)
    }
  }

  private fun durumDegisti(durum: CameraState) {
    val hata = durum.error
    when {
      hata?.code == CameraState.ERROR_STREAM_CONFIG -> durumuBildir("olmadi")
      // Mostly another app has the camera. Once it is free, it opens by itself.
      hata != null || durum.type == CameraState.Type.PENDING_OPEN -> durumuBildir("mesgul")
      durum.type == CameraState.Type.OPEN -> {
        // A camera that was closed has forgotten both.
        feneriVeYakinligiKur()
        durumuBildir("acik")
      }
    }
  }

  private fun feneriVeYakinligiKur() {
    kamera?.cameraControl?.enableTorch(fener)
    kamera?.cameraControl?.setZoomRatio(if (yakin) YAKIN else 1f)
  }

  private fun durumuBildir(durum: String) = onDurum(mapOf("durum" to durum))
}
