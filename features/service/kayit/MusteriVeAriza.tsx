import { fmtPhone, type ServisIcerigi, servisGirisSatirlari } from '@/domain'
import { disariAc } from '@/platform/tarayici'
import { SatirGrubu, Uyari } from '@/ui'

/** What only this shop's phones can read. The code that opens the phone stands nowhere else. */
export function MusteriVeAriza({ ic }: { ic: ServisIcerigi | null }) {
  if (!ic) {
    return (
      <Uyari
        baslik="Müşteri bilgileri açılamadı"
        simge="exclamationmark.triangle"
        testID="servis-musteri-kapali"
        ton="danger"
      >
        Bu kaydın anahtarı bu telefonda yok.
      </Uyari>
    )
  }
  const { musteri, imei, ariza, sifre, aksesuar, not } = ic
  const bilgiler = [
    { k: 'IMEI', v: imei },
    { k: 'Arıza', v: ariza },
    { k: 'Ekran şifresi', v: sifre },
    { k: 'Teslim alınanlar', v: aksesuar },
    ...servisGirisSatirlari(ic),
    { k: 'İç not', v: not },
  ].flatMap(({ k, v }) => (v ? { alt: k, baslik: v } : []))
  return (
    <SatirGrubu
      baslik="Müşteri ve arıza"
      satirlar={[
        { baslik: musteri.ad, simge: 'person.crop.circle', testID: 'servis-musteri' },
        {
          alt: 'Ara',
          baslik: fmtPhone(musteri.telefon),
          onPress: () => void disariAc(`tel:${musteri.telefon}`).catch(() => {}),
          simge: 'phone.fill',
          testID: 'servis-ara-musteri',
        },
        ...bilgiler.map((bilgi, sira) => ({ ...bilgi, testID: `servis-bilgi-${sira}` })),
      ]}
    />
  )
}
