import { ADMIN_EVIDENCE_PUBLIC_KEY, b64, createCrypto, MAX_FILE_BYTES, wipe } from '@/crypto'
import type { Kimlik } from '@/domain'
import { dosyaOku, secimiSil } from '@/platform/dosya'
import { birKez, type Istemci, yol } from '@/session'

// The photo of the official paper behind a report. Only the back office can open it once it was sealed.

/** Whether this build knows whom to seal photos for. */
export const kanitAcik = ADMIN_EVIDENCE_PUBLIC_KEY !== null

/** The photo of a draft. It is sealed as soon as it is chosen, and no file of it stays on the phone. */
export interface Kanit {
  uri: string
  muhurlu: Uint8Array
}

/** Its message is for the user. */
export class KanitBuyuk extends Error {
  override readonly name = 'KanitBuyuk'

  constructor() {
    super("Fotoğraf 5 MB'tan büyük. Daha yakından ya da daha düşük çözünürlükte çekin.")
  }
}

export async function kanitAl(uri: string): Promise<Kanit> {
  if (!ADMIN_EVIDENCE_PUBLIC_KEY) throw new Error('admin_anahtari_yok')
  try {
    const bayt = await dosyaOku(uri)
    try {
      if (bayt.length > MAX_FILE_BYTES) throw new KanitBuyuk()
      const muhurlu = createCrypto().sealFileTo(b64.dec(ADMIN_EVIDENCE_PUBLIC_KEY), bayt)
      return { uri, muhurlu }
    } finally {
      wipe(bayt)
    }
  } finally {
    await secimiSil(uri).catch(() => {})
  }
}

/** Stores a sealed photo and gives the id that the report then names. */
export async function kanitYukle(
  api: Istemci,
  isletmeId: string,
  { muhurlu }: Kanit,
): Promise<string> {
  const adres = yol`/shops/${isletmeId}/report-evidence`
  return (await birKez(() => api.yukle<Kimlik>(adres, muhurlu))).id
}
