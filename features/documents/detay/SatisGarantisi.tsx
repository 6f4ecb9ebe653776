import { useState } from 'react'
import {
  bugun,
  fmtDate,
  SATIS_GARANTI_GUNLERI,
  type SaleWarranty,
  satisGarantiDurumu,
  satisGarantiGunAdi,
  satisGarantiNotu,
} from '@/domain'
import { Dugme, duyur, FormHatasi, Grup, Kart, Rozet, Satir, Secim } from '@/ui'
import { useGarantiVer, useSatisGarantisi } from './sorgular'

type Props = {
  belgeId: string
  /** The sale doesn't count any more. */
  gecersiz: boolean
}

/** What the shop itself promises for a phone that it sold. */
export function SatisGarantisi({ belgeId, gecersiz }: Props) {
  const { data: garanti } = useSatisGarantisi(belgeId)
  const ver = useGarantiVer(belgeId)
  if (garanti) {
    return (
      <>
        <VerilenGaranti garanti={garanti} />
        {/* Another phone has given one for another time. */}
        <FormHatasi hata={ver.error} />
      </>
    )
  }
  if (garanti === undefined || gecersiz) return null
  return <GarantiFormu ver={ver} />
}

function VerilenGaranti({ garanti }: { garanti: SaleWarranty }) {
  const { ad, ton } = satisGarantiDurumu(garanti, bugun())
  return (
    <Grup baslik="Dükkân garantisi" not={satisGarantiNotu(garanti)}>
      <Satir
        alt={`${fmtDate(garanti.startsOn)} – ${fmtDate(garanti.endsOn)}`}
        baslik={satisGarantiGunAdi(garanti.days)}
        sag={
          <Rozet testID="detay-garanti-durum" ton={ton}>
            {ad}
          </Rozet>
        }
        simge="checkmark.shield"
        son
        testID="detay-garanti"
      />
    </Grup>
  )
}

function GarantiFormu({ ver }: { ver: ReturnType<typeof useGarantiVer> }) {
  const [gun, setGun] = useState('90')
  return (
    <Grup
      baslik="Dükkân garantisi"
      not="Müşteriye kendi garantinizi verdiyseniz süresini seçin. Bir kez verilir, sonradan değiştirilmez."
    >
      <Kart>
        <Secim
          deger={gun}
          etiket="Süre"
          sec={setGun}
          secenekler={SATIS_GARANTI_GUNLERI.map((sure) => ({
            ad: satisGarantiGunAdi(sure),
            id: String(sure),
            testID: `detay-garanti-${sure}`,
          }))}
        />
        <FormHatasi hata={ver.error} />
        <Dugme
          baslik="Garanti ver"
          onPress={() => ver.mutate(Number(gun), { onSuccess: () => duyur('Garanti verildi') })}
          simge="checkmark.shield"
          testID="detay-garanti-ver"
          tur="ikincil"
          yazma={ver}
        />
      </Kart>
    </Grup>
  )
}
