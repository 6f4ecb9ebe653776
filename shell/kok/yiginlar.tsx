import { Stack, useCanGoBack } from 'expo-router'
import { anaIsTusu } from '@/domain'
import { useIsletmeBaglamiVarsa } from '@/session'
import { GeriDugmesi, useYiginSecenekleri } from '@/ui'
import { donusRotaAdi } from '../donus'
import { useDuzen } from '../duzen'
import { katmanlar } from '../katmanlar'
import { isTusuRotasi } from '../sekmeler'
import { YENI_KOK_ROTALARI } from '../yeniTuslar'
import { KatmanliYigin } from './KatmanliYigin'

export const sekmeYiginiAyarlari = { anchor: 'index' }

/** The stack of every tab. */
export function SekmeYigini() {
  const secenekler = useYiginSecenekleri()
  const kokRotalari = useKokRotalari()
  return (
    <KatmanliYigin
      screenOptions={({ route, navigation }) =>
        kokRotalari.includes(route.name) && kokte(route, navigation.getState().routes)
          ? { ...secenekler, ...KOK_EKRANI }
          : secenekler
      }
    />
  )
}

type Ekran = { key?: string; name: string; params?: { don?: unknown } }

/**
 * Whether a screen stands where the tab bar puts it, right above its tab's first one. Whoever was led to it
 * from anywhere else goes back there.
 */
function kokte({ key, name, params }: Ekran, yigin: readonly Ekran[]): boolean {
  const altta = katmanlar(yigin).some((katman) =>
    katman.slice(0, 2).some((ekran) => ekran.key === key),
  )
  return altta && !donusRotaAdi(params?.don, `/${name}`)
}

const KOK_EKRANI = {
  animation: 'none',
  gestureEnabled: false,
  headerBackVisible: false,
  // Browsers know only this one.
  headerLeft: () => null,
} as const

/** Screens that the tab bar opens itself. */
function useKokRotalari(): readonly string[] {
  const baglam = useIsletmeBaglamiVarsa()
  if (useDuzen() === 'yeni') return YENI_KOK_ROTALARI
  const moduller = baglam?.ui?.modules.map(({ id }) => id) ?? []
  return [isTusuRotasi(anaIsTusu(baglam?.isletme?.mainActivity, moduller)) ?? []].flat()
}

export const hesapYiginiAyarlari = { anchor: 'isletmeler' }

/** The stack of the account screens, which opens over guest and business screens alike. */
export function HesapYigini() {
  const secenekler = useYiginSecenekleri()
  // The first screen leads back to what they were opened over, if anything.
  const donulur = useCanGoBack()
  const headerLeft = () => donulur && <GeriDugmesi testID="hesap-geri" />
  return (
    <Stack
      screenOptions={({ route, navigation }) =>
        navigation.getState().routes[0]?.key === route.key
          ? { ...secenekler, headerLeft }
          : secenekler
      }
    />
  )
}
