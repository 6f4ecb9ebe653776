import { fmtPhone, istekEtiketi, istekHaberMetni } from '@/domain'
import { useMesajSatirlari } from '@/features/records'
import { useIsletme } from '@/session'
import { duyur, FormHatasi, SatirGrubu } from '@/ui'
import { type AcilanEslesme, useIstekKapat } from './sorgular'

type Props = {
  eslesmeler: readonly AcilanEslesme[]
  baslik?: string
  /** What each card is about: the customer who waits, or the phone that fits. */
  odak?: 'musteri' | 'cihaz'
}

/** Customers who wait for a phone that the shop has now: each is told with one tap. */
export function BekleyenMusteri({
  eslesmeler,
  baslik = 'Bekleyen müşteri var',
  odak = 'musteri',
}: Props) {
  return eslesmeler.map((eslesme, sira) => (
    <Eslesme
      baslik={sira ? undefined : baslik}
      eslesme={eslesme}
      key={`${eslesme.istek.id} ${eslesme.cihaz.id}`}
      odak={odak}
      sira={sira}
    />
  ))
}

type EslesmeProps = Required<Pick<Props, 'odak'>> & {
  baslik: string | undefined
  eslesme: AcilanEslesme
  sira: number
}

function Eslesme({ baslik, eslesme: { istek, cihaz, gerekce }, odak, sira }: EslesmeProps) {
  const { name: dukkan } = useIsletme()
  const { ic } = istek
  const kapatma = useIstekKapat(istek.id)
  const haber = useMesajSatirlari({
    metin: istekHaberMetni({ ad: ic?.ad ?? '', cihaz: cihaz.etiket, dukkan }),
    telefon: ic?.telefon ?? null,
    ne: 'haber ver',
    paylas: { baslik: 'Haber metnini paylaş' },
    testID: (yolu) => `bekleyen-${yolu}-${sira}`,
  })
  const nedeni = gerekce.join(' · ')
  return (
    <>
      <SatirGrubu
        baslik={baslik}
        not={odak === 'musteri' ? `${cihaz.etiket}: ${nedeni}` : undefined}
        satirlar={[
          odak === 'musteri'
            ? {
                alt: [istekEtiketi(istek), ic && fmtPhone(ic.telefon), ic?.not]
                  .filter(Boolean)
                  .join(' · '),
                baslik: ic?.ad ?? 'Şifreli müşteri',
                simge: 'person.crop.circle',
                testID: `bekleyen-${sira}`,
              }
            : {
                alt: nedeni,
                baslik: cihaz.etiket,
                simge: 'iphone',
                testID: `bekleyen-cihaz-${sira}`,
              },
          ...haber.satirlar,
          {
            alt: kapatma.isPending ? 'Kapatılıyor…' : undefined,
            baslik: 'Bulundu, isteği kapat',
            onPress: () =>
              kapatma.mutate(
                { status: 'found', deviceId: cihaz.id },
                { onSuccess: () => duyur('İstek kapatıldı') },
              ),
            simge: 'checkmark.circle',
            testID: `bekleyen-bulundu-${sira}`,
          },
        ]}
      />
      <FormHatasi hata={kapatma.error ?? haber.hata} />
    </>
  )
}
