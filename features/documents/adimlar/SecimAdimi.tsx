/*
 * Lets the user pick the phone for a sale and writes the pick into the draft by one of three
 * changes, depending on where the phone was found. After a scan `okundu` is called as well, once
 * the draft has been changed; a tap on a row leaves it out. A number that the draft already
 * carries is matched against the stock by an effect.
 */
import { useEffect, useEffectEvent } from 'react'
import { deviceLabel, stoktaBul } from '@/domain'
import { StokListesi, useStokCihazlari } from '@/features/devices'
import { SatirGrubu } from '@/ui'
import type { AdimProps } from './adim'
import { kapaliSec, stoksuzSec, stoktanSec } from './taslakDegisimi'

type Props = AdimProps & {
  /** A scan has decided which phone is sold. */
  okundu: () => void
}

/** Chooses the phone that is sold, as a rule one that the shop has bought. */
export function SecimAdimi({ t, set, okundu }: Props) {
  const { stok, stokCihaz, yeniCihaz, kapaliKayit, okunan } = t
  // With a `kapaliKayit` the mark belongs to that record's row in the list, not to the row for
  // phones outside the stock.
  const stoksuz = yeniCihaz && !kapaliKayit
  useStoktaysaSec({ t, set, okundu })
  return (
    <>
      {stokCihaz && (
        <SatirGrubu
          baslik="Seçili cihaz"
          satirlar={[
            {
              alt: `IMEI ${stokCihaz.imei1}`,
              baslik: deviceLabel(stokCihaz),
              simge: 'checkmark.circle.fill',
              testID: 'stok-secili',
            },
          ]}
        />
      )}
      <StokListesi
        dokun={(secilen, kayit, taranan) => {
          set((eski) => stoktanSec(eski, secilen, kayit, taranan))
          if (taranan) okundu()
        }}
        kapaliyaDokun={(secilen, model, taranan) => {
          set((eski) => kapaliSec(eski, secilen, model ?? null, taranan ?? null))
          if (taranan) okundu()
        }}
        secili={(id) => id === (stok ?? kapaliKayit)?.id}
        tarama={{
          bulunamadi: (taranan) => {
            set((eski) => stoksuzSec(eski, taranan))
            okundu()
          },
        }}
      >
        <SatirGrubu
          satirlar={[
            {
              alt: stoksuz && okunan ? `IMEI ${okunan.imei1}` : STOKSUZ,
              baslik: 'Stokta olmayan cihaz',
              onPress: () => set((eski) => stoksuzSec(eski, null)),
              secili: stoksuz,
              simge: 'plus.circle',
              testID: 'stok-yeni',
            },
          ]}
        />
      </StokListesi>
    </>
  )
}

const STOKSUZ = 'Sistemde alım belgesi olmayan cihazı sat'

/** Another screen may have sent the number of a phone without knowing that it is in stock. */
function useStoktaysaSec({ t: { yeniCihaz, okunan }, set, okundu }: Props) {
  // Waits for a list fetched since this step opened, as a cached one may be out of date. Until
  // then, or without a match, `s` and `c` are undefined.
  const { data, isFetchedAfterMount } = useStokCihazlari()
  const { s, c } =
    (yeniCihaz && okunan && isFetchedAfterMount && stoktaBul(data ?? [], okunan)) || {}
  const sec = useEffectEvent(() => {
    if (!s || !c) return
    set((eski) => stoktanSec(eski, s, c, true))
    okundu()
  })
  // The effect hangs on the id alone, so a refetch that brings new objects for the same phone
  // doesn't select it again.
  const id = s?.id
  useEffect(() => {
    if (id) sec()
  }, [id])
}
