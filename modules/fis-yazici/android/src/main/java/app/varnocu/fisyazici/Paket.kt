package app.varnocu.fisyazici

import android.os.SystemClock
import kotlinx.coroutines.delay

// A document goes out in packets, so that printers with little memory can follow.

internal const val BAGLANTI_SURESI_MS = 15_000L

/** How long a printer may take no more bytes: it prints, or has run out of paper. */
internal const val PAKET_SURESI_MS = 15_000L

/** Between packets that the printer doesn't confirm. */
internal const val ARA_MS = 30L

/** What a slow printer takes for each byte of our receipts and labels. */
private const val BAYT_SURESI_MS = 5L

private const val EN_KISA_BITIS_MS = 1_000L

/**
 * Many printers forget what they haven't printed yet when the connection ends. They began at `baslangic`, with the
 * first packet.
 */
internal suspend fun basilmasiniBekle(baytlar: ByteArray, baslangic: Long) {
  val gecen = SystemClock.elapsedRealtime() - baslangic
  delay(maxOf(EN_KISA_BITIS_MS, baytlar.size * BAYT_SURESI_MS - gecen))
}

internal fun ByteArray.paketler(boy: Int): List<ByteArray> =
  indices.step(boy).map { bas -> copyOfRange(bas, minOf(bas + boy, size)) }
