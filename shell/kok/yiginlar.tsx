import { Stack, useCanGoBack, useRouter } from 'expo-router'
import { space } from '@/design'
import { anaIsTusu } from '@/domain'
import { useIsletmeBaglamiVarsa } from '@/session'
import { Basilan, Simge, useYiginSecenekleri } from '@/ui'
import { useDuzen } from '../duzen'
import { isTusuRotasi } from '../sekmeler'
import { YENI_KOK_ROTALARI } from '../yeniTuslar'

export const sekmeYiginiAyarlari = { anchor: 'index' }

/** The stack of every tab. */
export function SekmeYigini() {
  const secenekler = useYiginSecenekleri()
  const kokRotalari = useKokRotalari()
  return (
    <Stack
      screenOptions={({ route }) =>
        kokRotalari.includes(route.name) ? { ...secenekler, ...KOK_EKRANI } : secenekler
      }
    />
  )
}

const KOK_EKRANI = {
  animation: 'none',
  gestureEnabled: false,
  headerBackVisible: false,
  // Browsers know only this one.
  headerLeft: () => null,
} as const

/** Screens that the tab bar opens itself, so that there is nothing to go back to. */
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
  return (
    <Stack
      screenOptions={({ route, navigation }) => ({
        ...secenekler,
        headerLeft:
          navigation.getState().routes[0]?.key === route.key ? () => <GeriDugmesi /> : undefined,
      })}
    />
  )
}

/** Leaves the account screens for what they were opened over, if anything. */
function GeriDugmesi() {
  const router = useRouter()
  if (!useCanGoBack()) return null
  return (
    <Basilan
      accessibilityLabel="Geri"
      hitSlop={12}
      onPress={() => router.back()}
      role="button"
      stil={() => ({ paddingLeft: space[2], paddingRight: space[3], paddingVertical: space[2] })}
      testID="hesap-geri"
    >
      <Simge ad="chevron.left" boyut={22} />
    </Basilan>
  )
}
