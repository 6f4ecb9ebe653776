import { veresiyeHatirlatmaMetni } from '@/domain'
import { useMesajSatirlari } from '@/features/records'
import { useIsletme } from '@/session'
import { FormHatasi, SatirGrubu } from '@/ui'
import type { HesapSahibi } from '../cariHesap/defter'
import { type AcilanHesap, useHatirlatildi, useHesapTazele } from '../cariHesap/sorgular'

/** Reminds a customer who still owes something. */
export function Hatirlat({ hesap }: { hesap: AcilanHesap }) {
  return hesap.ic && Number(hesap.bakiye) > 0 ? <Yollar hesap={hesap} ic={hesap.ic} /> : null
}

function Yollar({ hesap, ic }: { hesap: AcilanHesap; ic: HesapSahibi }) {
  const { name: dukkan } = useIsletme()
  const hatirlatildi = useHatirlatildi(hesap.id)
  const hesapTazele = useHesapTazele(hesap)
  const mesaji = ({ bakiye, gecikmis }: AcilanHesap, { ad, telefon }: HesapSahibi) => ({
    metin: veresiyeHatirlatmaMetni({ ad, dukkan, bakiye, gecikmis }),
    telefon,
  })
  const { satirlar, hata } = useMesajSatirlari({
    ...mesaji(hesap, ic),
    // Another phone may have taken a payment just now, or put the number right: a stranger would read of the debt.
    async tazele() {
      const taze = await hesapTazele()
      return Number(taze.bakiye) > 0 ? mesaji(taze, taze.ic ?? ic) : null
    },
    ne: 'hatırlat',
    paylas: { baslik: 'Hatırlatma metnini paylaş', alt: 'Telefon numarası yok' },
    testID: (yol) => `veresiye-${yol}`,
    gonderildi: () => hatirlatildi.mutateAsync(),
  })
  return (
    <>
      <SatirGrubu
        baslik="Hatırlat"
        not="Mesaj sizin telefonunuzdan gider; uygulama yalnız hatırlattığınızı not eder."
        satirlar={satirlar}
      />
      <FormHatasi hata={hata} />
    </>
  )
}
