import { type ServisIcerigi, servisGirisSatirlari } from '@/domain'
import { aramaSatiri } from '@/features/records'
import { SatirGrubu, Uyari } from '@/ui'

/** What only this shop's phones can read. The code that opens the phone stands nowhere else. */
export function MusteriVeAriza({ ic }: { ic: ServisIcerigi | null }) {
  if (!ic) {
    return (
      <Uyari baslik="Müşteri bilgileri açılamadı" simge="exclamationmark.triangle" ton="danger">
        Bu kaydın anahtarı bu telefonda yok.
      </Uyari>
    )
  }
  const { musteri, imei, ariza, sifre, aksesuar, not } = ic
  const bilgiler = [
    { id: 'bilgi-imei', k: 'IMEI', v: imei },
    { id: 'bilgi-ariza', k: 'Arıza', v: ariza },
    { id: 'bilgi-sifre', k: 'Ekran şifresi', v: sifre },
    { id: 'bilgi-aksesuar', k: 'Teslim alınanlar', v: aksesuar },
    ...servisGirisSatirlari(ic).map((satir) => ({ ...satir, id: `giris-${satir.id}` })),
    { id: 'bilgi-not', k: 'İç not', v: not },
  ]
  return (
    <SatirGrubu
      baslik="Müşteri ve arıza"
      satirlar={[
        { baslik: musteri.ad, simge: 'person.crop.circle', testID: 'servis-musteri' },
        aramaSatiri(musteri.telefon, 'servis-ara-musteri'),
        ...bilgiler.map(({ id, k, v }) =>
          v ? { alt: k, baslik: v, testID: `servis-${id}` } : false,
        ),
      ]}
    />
  )
}
