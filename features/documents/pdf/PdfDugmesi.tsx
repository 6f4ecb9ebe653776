import type { KesilmisBelge } from '@/domain'
import { type AcikKanal, belgelerAnahtari, useDosyaPaylasimi, useKanal } from '@/features/records'
import { useGuncelSozlesmeler } from '@/features/user'
import { gorunumNedeni, useIsletmeGorunumu } from '@/session'
import { Dugme, FormHatasi } from '@/ui'
import { type Baski, baskiHazirla } from './baslik'
import type { HazirPdf } from './belgePdf'

type Props<Belge extends KesilmisBelge, Icerik> = {
  baslik: string
  belge: Belge
  /** The document's opened content, where the screen has it. */
  icerik?: Icerik
  /** `pdfTamamla` for a document, `topluPdfTamamla` for a batch. */
  tamamla: (
    kanal: AcikKanal,
    baski: Baski,
    belge: Belge,
    icerik?: Icerik,
  ) => Promise<HazirPdf<Belge>>
  /** Gets the document as it stands once the PDF is stored with it, before that is shared. */
  baglandi?: (belge: Belge) => void
  testID: string
}

/** Makes a document's PDF, stores it with the document where it has none yet, and shares it. */
export function PdfDugmesi<Belge extends KesilmisBelge, Icerik>({
  baslik,
  belge,
  icerik,
  tamamla,
  baglandi,
  testID,
}: Props<Belge, Icerik>) {
  const { anahtarla, ...kanal } = useKanal()
  const { isletmeId } = kanal
  const gorunum = useIsletmeGorunumu(isletmeId)
  const metinler = useGuncelSozlesmeler()

  // A PDF may be refused because somebody has cancelled the document: its screen has to learn of that.
  const { paylas, mesgul, hata } = useDosyaPaylasimi(async () => {
    if (!gorunum.data) return null
    const baski = await baskiHazirla(kanal, gorunum.data, metinler.data)
    const { detay, pdf } = await anahtarla((anahtarlik) =>
      tamamla({ ...kanal, anahtarlik }, baski, belge, icerik),
    )
    if (detay !== belge) baglandi?.(detay)
    return { ad: `${detay.docNo}.pdf`, bayt: pdf, mime: 'application/pdf' }
  }, belgelerAnahtari(isletmeId))

  return (
    <>
      <Dugme
        baslik={baslik}
        devreDisi={!gorunum.data}
        mesgul={mesgul}
        neden={gorunumNedeni(gorunum)}
        onPress={() => paylas()}
        simge="square.and.arrow.up"
        testID={testID}
        // A cancelled document has more use for the one in its place.
        tur={belge.status === 'issued' ? 'birincil' : 'ikincil'}
      />
      <FormHatasi hata={hata} />
    </>
  )
}
