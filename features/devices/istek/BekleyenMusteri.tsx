import { useState } from 'react'
import { fmtPhone, istekEtiketi, istekHaberMetni } from '@/domain'
import { useMesajSatirlari } from '@/features/records'
import { useIsletme } from '@/session'
import { Dugme, duyur, FormHatasi, SatirGrubu } from '@/ui'
import { type AcilanEslesme, useIstekKapat } from './sorgular'

type Props = {
  eslesmeler: readonly AcilanEslesme[]
  baslik?: string
  /** What each card is about: the customer who waits, or the phone that fits. */
  odak?: 'musteri' | 'cihaz'
}

/**
 * Customers who wait for a phone that the shop has now: each is told with one tap, and stands there once
 * however many phones fit.
 */
export function BekleyenMusteri({
  eslesmeler,
  baslik = 'Bekleyen müşteri var',
  odak = 'musteri',
}: Props) {
  const [hepsi, setHepsi] = useState(false)
  const kartlar =
    odak === 'musteri'
      ? musteriyeGore(eslesmeler)
      : eslesmeler.map((eslesme) => ({ ...eslesme, digerleri: 0 }))
  const gorunen = hepsi ? kartlar : kartlar.slice(0, ILK_KARTLAR)
  const kalan = kartlar.length - gorunen.length
  return (
    <>
      {gorunen.map((eslesme, sira) => (
        <Eslesme
          baslik={sira ? undefined : baslik}
          eslesme={eslesme}
          key={`${eslesme.istek.id} ${eslesme.cihaz.id}`}
          odak={odak}
          sira={sira}
        />
      ))}
      {kalan > 0 && (
        <Dugme
          baslik={`${kalan} ${odak === 'musteri' ? 'müşteri' : 'cihaz'} daha`}
          onPress={() => setHepsi(true)}
          simge="chevron.down"
          testID="bekleyen-hepsi"
          tur="sade"
        />
      )}
    </>
  )
}

/** More would push what its screen is there for out of sight. */
const ILK_KARTLAR = 2

interface Karttaki extends AcilanEslesme {
  /** How many more phones fit the same request. */
  digerleri: number
}

function musteriyeGore(eslesmeler: readonly AcilanEslesme[]): Karttaki[] {
  const kartlar = new Map<string, Karttaki>()
  for (const eslesme of eslesmeler) {
    const ilki = kartlar.get(eslesme.istek.id)
    if (ilki) ilki.digerleri++
    else kartlar.set(eslesme.istek.id, { ...eslesme, digerleri: 0 })
  }
  return [...kartlar.values()]
}

type EslesmeProps = Required<Pick<Props, 'odak'>> & {
  baslik: string | undefined
  eslesme: Karttaki
  sira: number
}

function Eslesme({ baslik, eslesme, odak, sira }: EslesmeProps) {
  const { istek, cihaz, gerekce, digerleri } = eslesme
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
        not={
          odak === 'musteri'
            ? `${cihaz.etiket}: ${nedeni}${digerleri ? `\nElinizde uyan ${digerleri} cihaz daha var.` : ''}`
            : undefined
        }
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
