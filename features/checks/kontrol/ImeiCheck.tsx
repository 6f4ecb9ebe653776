import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import type { ImeiCheckResult } from '@/domain'
import { KodOdagi } from '../edevlet/KodOdagi'
import { ImeiGirisi } from './ImeiGirisi'
import { KontrolSonucu } from './KontrolSonucu'
import type { GirisAyari } from './useImeiGirisi'
import { type KontrolAyari, useImeiKontrol } from './useImeiKontrol'

type Props = KontrolAyari &
  Omit<GirisAyari, 'hemenSorgula'> & {
    /** Asks about a phone whose numbers are there as soon as it is shown. */
    hemenSorgula?: boolean
    /** A warning has to be confirmed before the trade goes on. */
    onayIste?: boolean
    /** Hears each change of the check, null while there is none. */
    degisti?: (sonuc: ImeiCheckResult | null) => void
    /** Drawn below a report that the network shows. */
    itiraz?: (lookupId: string, imei: string) => ReactNode
    /** Before every test id. */
    onEk?: string
    /** Counts how often the user has wanted to go on while something was missing. */
    arandi?: number
  }

/**
 * Checks a phone before a trade, in the shops' network and the state's register. It begins anew with a new
 * `key`; hidden, it goes on working.
 */
export function ImeiCheck({
  shopId,
  baglam,
  hazir,
  sabit,
  ilk,
  girdi,
  hemenSorgula = false,
  onayIste = false,
  degisti,
  itiraz,
  onEk = '',
  arandi = 0,
}: Props) {
  const kontrol = useImeiKontrol({
    shopId,
    baglam,
    hazir: hazir?.imei1 === (sabit ?? ilk)?.imei1 ? hazir : undefined,
  })
  const { sonuc } = kontrol
  const bildir = useEffectEvent((yeni: ImeiCheckResult | null) => degisti?.(yeni))
  useEffect(() => bildir(sonuc), [sonuc])

  return (
    <View style={{ gap: space[4] }}>
      <ImeiGirisi
        girdi={girdi}
        hemenSorgula={hemenSorgula}
        ilk={ilk}
        kontrol={kontrol}
        onEk={onEk}
        sabit={sabit}
      />
      {sonuc && (
        <KodOdagi value={arandi}>
          <KontrolSonucu
            itiraz={itiraz}
            key={sonuc.lookup.lookupId}
            kontrol={kontrol}
            onEk={onEk}
            onayIste={onayIste}
            sonuc={sonuc}
          />
        </KodOdagi>
      )}
    </View>
  )
}
