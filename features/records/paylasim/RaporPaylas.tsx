import { XLSX_MIME } from '@/domain'
import { FormHatasi, SatirGrubu } from '@/ui'
import { type Paylasilan, useDosyaPaylasimi } from './useDosyaPaylasimi'

type Uzanti = 'xlsx' | 'pdf'

interface Props {
  baslik: string
  not: string
  dosyaAdi: (uzanti: Uzanti) => string
  xlsx: () => Uint8Array
  html: () => string
  /** Begins the names of the two rows. */
  onEk: string
  /** While what belongs into it is still coming in, none is made. */
  hazir?: boolean
}

const TURLER = [
  { uzanti: 'xlsx', baslik: 'Excel olarak paylaş', simge: 'tablecells', id: 'excel' },
  { uzanti: 'pdf', baslik: 'PDF olarak paylaş', simge: 'doc.text', id: 'pdf' },
] as const

/** A month's report as a workbook or as a page, made on the phone one at a time. */
export function RaporPaylas({ baslik, not, dosyaAdi, xlsx, html, onEk, hazir = true }: Props) {
  const { paylas, hazirlanan, mesgul, hata } = useDosyaPaylasimi(
    async (uzanti: Uzanti): Promise<Paylasilan> => {
      await satirCizilsin()
      const ad = dosyaAdi(uzanti)
      return uzanti === 'xlsx' ? { ad, bayt: xlsx(), mime: XLSX_MIME } : { ad, html: html() }
    },
  )
  return (
    <>
      <SatirGrubu
        baslik={baslik}
        not={not}
        satirlar={TURLER.map(({ uzanti, id, ...satir }) => ({
          ...satir,
          alt: hazirlanan === uzanti ? 'Hazırlanıyor…' : dosyaAdi(uzanti),
          devreDisi: !hazir || mesgul,
          onPress: () => paylas(uzanti),
          testID: `${onEk}-${id}`,
        }))}
      />
      <FormHatasi hata={hata} />
    </>
  )
}

/** A long month takes a moment to write, in which nothing else is drawn. */
const satirCizilsin = () => new Promise((devam) => setTimeout(devam, 30))
