package app.varnocu.fisyazici

// A document goes out in packets, so that printers with little memory can follow.

internal const val BAGLANTI_SURESI_MS = 15_000L

/** How long a printer may take no more bytes: it prints, or has run out of paper. */
internal const val PAKET_SURESI_MS = 15_000L

/** Between packets that the printer doesn't confirm. */
internal const val ARA_MS = 30L

/** Many printers forget what they haven't printed yet when the connection ends. */
internal const val BITIS_MS = 1_000L

internal fun ByteArray.paketler(boy: Int): List<ByteArray> =
  indices.step(boy).map { bas -> copyOfRange(bas, minOf(bas + boy, size)) }
