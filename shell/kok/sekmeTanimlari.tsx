import { TabList, TabTrigger, useTabTrigger } from 'expo-router/ui'
import { type Sekme, sekmeRotaAdi } from '../sekmeler'

export function SekmeTanimlari({ sekmeler }: { sekmeler: readonly Sekme[] }) {
  return (
    <TabList style={{ display: 'none' }}>
      {sekmeler.map((sekme) => (
        <TabTrigger href={sekme.kok} key={sekme.id} name={sekmeRotaAdi(sekme)} />
      ))}
    </TabList>
  )
}
export function useSekme(sekme: Sekme) {
  const { triggerProps } = useTabTrigger({ name: sekmeRotaAdi(sekme) })
  return { secili: triggerProps.isFocused, onPress: triggerProps.onPress }
}
