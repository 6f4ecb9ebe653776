import { useState } from 'react'
import type { LegalDocument, MetinSurumleri } from '@/domain'
import { SozlesmeMetni } from '@/features/user'
import type { YasalMetinler } from '../adimlar'

/**
 * The legal texts as the form's person is shown them, whatever comes into force meanwhile. A draft that was
 * put aside keeps those that were `gosterilen` then.
 */
export function useYasalMetinler(
  yururlukteki: readonly LegalDocument[],
  gosterilen: MetinSurumleri = {},
) {
  const [metinler] = useState(() =>
    yururlukteki.map((metin) => {
      const eski = gosterilen[metin.docKey]
      return eski ? { ...metin, version: eski.v, sha256: eski.sha256 } : metin
    }),
  )
  const [okunan, oku] = useState<LegalDocument | null>(null)
  const anahtarla = <Deger,>(deger: (metin: LegalDocument) => Deger) =>
    Object.fromEntries(metinler.map((metin) => [metin.docKey, deger(metin)]))
  const yasal: YasalMetinler = { legal: anahtarla((metin) => metin), oku }
  return {
    yasal,
    /** As the document records them. */
    surumler: {
      ...gosterilen,
      ...anahtarla(({ version: v, sha256 }) => ({ v, sha256 })),
    } satisfies MetinSurumleri,
    okuyucu: <SozlesmeMetni belge={okunan} kapat={() => oku(null)} />,
  }
}
