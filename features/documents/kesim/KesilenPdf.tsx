import type { KesilmisBelge } from '@/domain'
import { useDosyaPaylasimi } from '@/features/records'
import { ApiHatasi } from '@/session'
import { Dugme, FormHatasi, Uyari, YanYana } from '@/ui'
import type { KesilenPdfleri } from './useKesilenPdf'

type Props = KesilenPdfleri & {
  /** How they stand by now. */
  status: KesilmisBelge['status']
}

/** Tells how far the PDFs of new documents are while their user already goes on, and shares them when asked. */
export function KesilenPdf({ kagitlar, al, bagli, hata: pdfHatasi, status }: Props) {
  const { paylas, mesgul, hazirlanan, hata } = useDosyaPaylasimi(async (testID: string) => {
    const hazir = await al(testID, status)
    return hazir && { ad: `${hazir.detay.docNo}.pdf`, bayt: hazir.pdf, mime: 'application/pdf' }
  })

  const cift = kagitlar.length > 1
  const neden = pdfHatasi instanceof ApiHatasi ? pdfHatasi.message : 'PDF hazırlanamadı.'
  const dugmeler = kagitlar.map(({ baslik, testID }) => (
    <Dugme
      baslik={baslik}
      devreDisi={mesgul}
      key={testID}
      mesgul={hazirlanan === testID}
      onPress={() => paylas(testID)}
      simge="square.and.arrow.up"
      testID={testID}
      tur={cift ? 'ikincil' : 'birincil'}
    />
  ))
  return (
    <>
      {pdfHatasi ? (
        <Uyari
          baslik="PDF yüklenemedi"
          simge="doc.badge.ellipsis"
          testID="bitti-pdf-hata"
          ton="warning"
        >
          {status === 'issued'
            ? `${neden} ${cift ? 'Belgeler' : 'Belge'} geçerli; belge ekranından PDF'i tamamlayabilirsiniz.`
            : neden}
        </Uyari>
      ) : bagli !== undefined ? (
        bagli && (
          <Uyari simge="lock.doc" testID="bitti-pdf" ton="success">
            {cift
              ? 'İki PDF telefonda üretildi, şifrelenip belgelere bağlandı.'
              : 'PDF telefonda üretildi, şifrelenip belgeye bağlandı.'}
          </Uyari>
        )
      ) : (
        <Uyari simge="doc.badge.ellipsis" ton="neutral">
          {/* As long as what follows it, or the buttons below would move under a finger. */}
          {`PDF telefonda üretiliyor, şifrelenip ${cift ? 'belgelere' : 'belgeye'} bağlanacak.`}
        </Uyari>
      )}
      {cift ? <YanYana>{dugmeler}</YanYana> : dugmeler}
      <FormHatasi hata={hata} />
    </>
  )
}
