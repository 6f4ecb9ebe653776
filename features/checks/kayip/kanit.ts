import { useEffect, useState } from 'react'
import { ADMIN_EVIDENCE_PUBLIC_KEY, b64, createCrypto, MAX_FILE_BYTES, wipe } from '@/crypto'
import type { Kimlik } from '@/domain'
import { dosyaOku, secimiSil } from '@/platform/dosya'
import { birKez, type Istemci, yol } from '@/session'

// The photo of the official paper behind a report. Only the back office can open it once it was sealed.

/** Whether this build knows whom to seal photos for. */
export const kanitAcik = ADMIN_EVIDENCE_PUBLIC_KEY !== null

export interface Kanit {
  uri: string
}

/** Its message is for the user. */
export class KanitBuyuk extends Error {
  override readonly name = 'KanitBuyuk'

  constructor() {
    super("Fotoğraf 5 MB'tan büyük. Daha yakından ya da daha düşük çözünürlükte çekin.")
  }
}

/** The photo of a draft. The app's unsealed copy goes as soon as the draft no longer holds it. */
export function useKanit() {
  const [kanit, setKanit] = useState<Kanit>()
  useEffect(
    () => () => {
      if (kanit) secimiSil(kanit.uri).catch(() => {})
    },
    [kanit],
  )
  return { kanit, setKanit }
}

export async function kanitMuhurle({ uri }: Kanit): Promise<Uint8Array> {
  if (!ADMIN_EVIDENCE_PUBLIC_KEY) throw new Error('admin_anahtari_yok')
  const bayt = await dosyaOku(uri)
  try {
    if (bayt.length > MAX_FILE_BYTES) throw new KanitBuyuk()
    return createCrypto().sealFileTo(b64.dec(ADMIN_EVIDENCE_PUBLIC_KEY), bayt)
  } finally {
    wipe(bayt)
  }
}

/** Stores a sealed photo and gives the id that the report then names. */
export async function kanitYukle(
  api: Istemci,
  isletmeId: string,
  muhurlu: Uint8Array,
): Promise<string> {
  const adres = yol`/shops/${isletmeId}/report-evidence`
  return (await birKez(() => api.yukle<Kimlik>(adres, muhurlu))).id
}
