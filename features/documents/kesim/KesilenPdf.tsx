import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import type { KesilmisBelge } from '@/domain'
import { type AcikKanal, belgelerAnahtari, useDosyaPaylasimi, useKanal } from '@/features/records'
import { ApiHatasi } from '@/session'
import { Dugme, FormHatasi, Uyari, useYazma, YanYana } from '@/ui'
import { type Baski, baskiHazirla, type HazirPdf } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'

interface Kagit {
  /** Of the button that shares it. */
  baslik: string
  testID: string
  /** Reads the document that has just been issued, and makes its PDF. */
  hazirla: (kanal: AcikKanal, baski: Baski) => Promise<HazirPdf<KesilmisBelge>>
}

type Props = {
  bilgi: Pick<KesimBilgisi, 'gorunum' | 'metinler'>
  /** Both documents of a trade-in, otherwise one. */
  kagitlar: readonly Kagit[]
}

/** Makes the PDFs of new documents while their user already goes on, and shares them when asked. */
export function KesilenPdf({ bilgi: { gorunum, metinler }, kagitlar }: Props) {
  const { anahtarla, ...kanal } = useKanal()
  const onbellek = useQueryClient()

  const [hazirlar] = useState(() => new Map<string, HazirPdf<KesilmisBelge>>())

  const pdf = useYazma(async () => {
    const baski = await baskiHazirla(kanal, gorunum, metinler)
    for (const { testID, hazirla } of kagitlar) {
      if (hazirlar.has(testID)) continue
      const hazir = await anahtarla((anahtarlik) => hazirla({ ...kanal, anahtarlik }, baski))
      hazirlar.set(testID, hazir)
      void onbellek.invalidateQueries({ queryKey: belgelerAnahtari(kanal.isletmeId) })
    }
    return { bagli: [...hazirlar.values()].every(({ detay }) => detay.hasPdf) }
  })
  const { paylas, mesgul, hazirlanan, hata } = useDosyaPaylasimi(async (testID: string) => {
    // While it is still being made, this waits for it.
    if (!hazirlar.has(testID)) await pdf.mutateAsync()
    const hazir = hazirlar.get(testID)
    return hazir && { ad: `${hazir.detay.docNo}.pdf`, bayt: hazir.pdf, mime: 'application/pdf' }
  })

  const basla = useEffectEvent(() => {
    if (pdf.isIdle) pdf.mutate()
  })
  useEffect(() => basla(), [])

  const cift = kagitlar.length > 1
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
      {pdf.isError ? (
        <Uyari
          baslik="PDF yüklenemedi"
          simge="doc.badge.ellipsis"
          testID="bitti-pdf-hata"
          ton="warning"
        >
          {`${pdf.error instanceof ApiHatasi ? pdf.error.message : 'PDF hazırlanamadı.'} ${cift ? 'Belgeler' : 'Belge'} geçerli; belge ekranından PDF'i tamamlayabilirsiniz.`}
        </Uyari>
      ) : pdf.data ? (
        pdf.data.bagli && (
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
