import { useEffect, useEffectEvent } from 'react'
import { phoneLocal, type ServisFormu } from '@/domain'
import { Bekleme, Uyari } from '@/ui'
import { type AcilanServis, kayitKimligiMi, useServisKaydi } from '../sorgular'

/** The earlier repair under whose warranty the phone comes back. What is known of it goes into the form. */
export function useGarantiDonusu(
  kimlik: string | undefined,
  doldur: (alanlar: Partial<Omit<ServisFormu, 'teslim'>>) => void,
) {
  const donus = kimlik !== undefined && kayitKimligiMi(kimlik)
  const eskiKayit = useServisKaydi(kimlik ?? '', donus)
  const geldi = eskiKayit.data !== undefined
  const yaz = useEffectEvent(() => {
    if (eskiKayit.data) doldur(bilinenler(eskiKayit.data))
  })
  useEffect(() => {
    if (geldi) yaz()
  }, [geldi])
  return donus ? eskiKayit : null
}

function bilinenler({ deviceLabel, ic }: AcilanServis): Partial<ServisFormu> {
  if (!ic) return { cihaz: deviceLabel }
  const { musteri, imei } = ic
  return {
    cihaz: deviceLabel,
    ad: musteri.ad,
    telefon: phoneLocal(musteri.telefon),
    imei: imei ?? '',
  }
}

type Props = { eskiKayit: ReturnType<typeof useServisKaydi> }

export function GarantiDonusu({ eskiKayit }: Props) {
  if (!eskiKayit.data) return <Bekleme okumalar={[eskiKayit]} />
  return (
    <Uyari
      baslik={`Kayıt ${eskiKayit.data.no} için garanti dönüşü`}
      simge="arrow.counterclockwise"
      testID="garanti-donusu"
    >
      Cihaz ve müşteri eski kayıttan geldi; yeni arızayı yazın. İki kayıt birbirine bağlanır.
    </Uyari>
  )
}
