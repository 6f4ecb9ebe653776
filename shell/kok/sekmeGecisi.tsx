import { TabList, TabSlot, TabTrigger, useTabTrigger } from 'expo-router/ui'
import { useCallback, useLayoutEffect, useRef } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'
import { useKokeGit } from '../gezinti'
import { type Sekme, sekmeRotaAdi } from '../sekmeler'
import { YanDugme } from './cubuk'

/**
 * Tells the navigator its tabs; what the user sees of them is up to the bar. Not a component, since
 * the navigator looks for the list among its own children.
 */
export function sekmeTanimlari(sekmeler: readonly Sekme[]) {
  return (
    <TabList style={{ display: 'none' }}>
      {[...sekmeler].sort(rotaSirasi).map((sekme) => (
        <TabTrigger href={sekme.kok} key={sekme.id} name={sekmeRotaAdi(sekme)} />
      ))}
    </TabList>
  )
}

/** As the router lists them. In any other order it would draw all of them a second time at the start. */
function rotaSirasi(a: Sekme, b: Sekme): number {
  const [ilk, ikinci] = [sekmeRotaAdi(a), sekmeRotaAdi(b)]
  const grupMu = (ad: string) => Number(ad.startsWith('('))
  return grupMu(ikinci) - grupMu(ilk) || ilk.length - ikinci.length || Number(ilk > ikinci) * 2 - 1
}

/**
 * The focused tab's screens. The bar below them keeps clear of the phone's bottom edge for all; what
 * they pin to their own must keep clear of the bar's centre button, half of which rises over it.
 */
export function SekmeIcerigi({ ortaBoy }: { ortaBoy: number }) {
  const kenarlar = useSafeAreaInsets()
  return (
    <SafeAreaInsetsContext.Provider value={{ ...kenarlar, bottom: ortaBoy / 2 }}>
      <TabSlot />
    </SafeAreaInsetsContext.Provider>
  )
}

/** Whether a tab is in front, and the way to it. */
export function useSekme(sekme: Sekme) {
  const name = sekmeRotaAdi(sekme)
  const { switchTab, triggerProps } = useTabTrigger({ name })
  const kokeGit = useKokeGit()
  // The router makes new functions at every step. With one that stays, the button needn't be drawn anew.
  const gec = useRef((_olay: GestureResponderEvent) => {})
  useLayoutEffect(() => {
    gec.current = (olay) => {
      // The router would take off all that lies above the tab's first screen, unsaved work too.
      if (triggerProps.isFocused) kokeGit(sekme.kok)
      // It can't read the event that a browser gives for a key.
      else if ('isDefaultPrevented' in olay) triggerProps.onPress?.(olay)
      else switchTab(name, {})
    }
  })
  const ac = useCallback((olay: GestureResponderEvent) => gec.current(olay), [])
  return { secili: triggerProps.isFocused, ac }
}

export function SekmeDugmesi({ sekme }: { sekme: Sekme }) {
  const { secili, ac } = useSekme(sekme)
  return (
    <YanDugme
      ad={sekme.ad}
      onPress={ac}
      secili={secili}
      simge={secili ? sekme.simge.sfSecili : sekme.simge.sf}
      testID={`sekme-${sekme.id}`}
    />
  )
}
