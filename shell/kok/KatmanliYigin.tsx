import {
  createNativeStackProps,
  createStandardRouterNavigator,
  extendRouter,
  isActionHandled,
  type NativeStackNavigationOptions,
  type NavigatorContentProps,
  RouterActionHandling,
  StackRouter,
} from 'expo-router'
import {
  createStandardNativeStackNavigator,
  type NativeStackNavigatorCreateProps,
  type StandardNativeStackEventMap,
} from 'expo-router/build/fork/native-stack/createNativeStackNavigator'
import { StyleSheet } from 'react-native'
import { Screen, ScreenContainer } from 'react-native-screens'
import { katmanlar } from '../katmanlar'

const { NavigatorContent: NativeYigin } = createStandardNativeStackNavigator

const GERI_ADIMLAR: readonly string[] = ['GO_BACK', 'POP', 'POP_TO', 'POP_TO_TOP', 'NAVIGATE']

/** Going back ends where the layer in front does: it neither leads to what was left beneath, nor takes that down. */
const KatmanYonlendirici = extendRouter(StackRouter, ({ baseRouter }) => ({
  getStateForAction(durum, adim, secenekler) {
    const alttakiler = katmanlar(durum.routes).slice(0, -1).flat()
    const alttan = 'source' in adim && alttakiler.some(({ key }) => key === adim.source)
    if (!alttakiler.length || alttan || !GERI_ADIMLAR.includes(adim.type)) {
      return RouterActionHandling.Delegate
    }
    const alt = alttakiler.length
    const onde = { ...durum, routes: durum.routes.slice(alt), index: durum.index - alt }
    const sonuc = baseRouter.getStateForAction(onde, adim, secenekler)
    if (!isActionHandled(sonuc)) return sonuc
    const { routes, index } = sonuc.state
    const ustu = routes.map((ekran, sira) => (sira === 0 ? { ...ekran, taban: true } : ekran))
    return {
      ...sonuc,
      state: { ...sonuc.state, routes: [...alttakiler, ...ustu], index: index + alt },
    }
  },
}))

type Props = NavigatorContentProps<
  NativeStackNavigationOptions,
  StandardNativeStackEventMap,
  object,
  NativeStackNavigatorCreateProps & {
    /** How many screens each layer has. */
    boylar: readonly number[]
  }
>

function Katmanlar({ boylar, state, ...yigin }: Props) {
  let bas = 0
  const hepsi = boylar.map((boy, sira) => {
    const routes = state.routes.slice(bas, bas + boy)
    bas += boy
    const onde = sira === boylar.length - 1
    const index = onde ? state.index - (bas - boy) : boy - 1
    return { ad: routes[0]?.key ?? '', onde, state: { ...state, routes, index } }
  })
  // Phones would take a layer down to give it another place. So each keeps its own, whatever is in front.
  hepsi.sort((a, b) => (a.ad < b.ad ? -1 : 1))
  return (
    <ScreenContainer hasTwoStates style={stiller.hepsi}>
      {hepsi.map(({ ad, onde, state }) => (
        <Screen
          activityState={onde ? 2 : 0}
          freezeOnBlur={false}
          key={ad}
          style={[stiller.katman, !onde && stiller.altta]}
        >
          <NativeYigin {...yigin} state={state} />
        </Screen>
      ))}
    </ScreenContainer>
  )
}

const stiller = StyleSheet.create({
  hepsi: { flex: 1 },
  katman: { flex: 1 },
  altta: { display: 'none' },
})

/** A native stack whose half-filled forms may be left, and come up again in any order. */
export const KatmanliYigin = createStandardRouterNavigator(Katmanlar, KatmanYonlendirici, {
  createProps: (yigin) => ({
    ...createNativeStackProps(yigin),
    boylar: katmanlar(yigin.state.routes).map(({ length }) => length),
  }),
})
