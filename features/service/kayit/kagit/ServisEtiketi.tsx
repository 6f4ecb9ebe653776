/*
 * Offers a repair's sticker as a PDF to share and as lines for a printer. The chosen size goes
 * into the file's name, its page format and its HTML, but not into the printer's lines. It comes
 * from a stored preference, and a new choice is written back there.
 */
import { useState } from 'react'
import {
  SERVIS_ETIKET_BOYLARI,
  SERVIS_ETIKET_VARSAYILAN,
  type ServisEtiketBoyu,
  type ServisKaydi,
  servisEtiketBoyuMu,
  servisEtiketiHtml,
  servisEtiketSatirlari,
} from '@/domain'
import { PaylasDugmesi, YaziciDugmesi } from '@/features/records'
import { tercih } from '@/session'
import { AdliSecim, Grup, Kart, useOkuma } from '@/ui'

type Props = { kayit: ServisKaydi; ariza: string }

/** The sticker on the phone. */
export function ServisEtiketi({ kayit, ariza }: Props) {
  const [boy, boyuSec] = useEtiketBoyu()
  return (
    <Grup
      baslik="Servis etiketi"
      not="Cihaza yapıştırın; QR'ı okutunca kayıt açılır. Ad ve telefon etikette yazmaz."
    >
      <Kart testID="servis-etiket-bolumu">
        <AdliSecim deger={boy} etiket="Etiket boyu" sec={boyuSec} secenekler={BOYLAR} sorgu />
        <PaylasDugmesi
          baslik="Etiketi paylaş / yazdır"
          hazirlaniyor="Etiket hazırlanıyor"
          dosya={() => ({
            ad: `servis-etiketi-${kayit.no}.pdf`,
            boy: `servis-${boy}`,
            html: servisEtiketiHtml(kayit, ariza, boy),
          })}
          simge="tag"
          testID="servis-etiket"
        />
        <YaziciDugmesi
          satirlar={() => servisEtiketSatirlari(kayit, ariza)}
          testID="servis-etiket-yazici"
        />
      </Kart>
    </Grup>
  )
}

const BOYLAR = SERVIS_ETIKET_BOYLARI.map(({ id, ad }) => ({
  id,
  ad,
  testID: `servis-etiket-${id}`,
}))

/** Each phone remembers what its printer takes. */
function useEtiketBoyu() {
  const { data } = useOkuma({
    queryKey: ['tercih', 'servisEtiketi'],
    queryFn: () => tercih.oku('servisEtiketi'),
  })
  // Stays undefined until somebody chooses here, so a stored size that is read late still shows,
  // but never replaces a choice.
  const [secilen, setSecilen] = useState<ServisEtiketBoyu>()
  // While the read is pending, or if it yields no known size, the default stands in.
  const saklanan = servisEtiketBoyuMu(data) ? data : SERVIS_ETIKET_VARSAYILAN
  return [
    secilen ?? saklanan,
    (boy: ServisEtiketBoyu) => {
      setSecilen(boy)
      // A failed write is ignored: the choice still holds while this component is mounted.
      void tercih.yaz('servisEtiketi', boy).catch(() => {})
    },
  ] as const
}
