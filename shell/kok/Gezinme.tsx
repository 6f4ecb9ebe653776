import { StatusBar } from 'expo-status-bar'
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useIsletmeBaglami, useOturum } from '@/session'
import { useTema } from '@/ui'
import { bolumSec } from './bolum'
import { Yigin } from './Yigin'

export function Gezinme() {
  const { durum } = useOturum()
  const isletme = useIsletmeBaglami()
  const { koyu, renk } = useTema()
  ;(globalThis as any).__k = {
    isletme,
    oturum: useOturum(),
    router: require('expo-router').router,
    nav: require('expo-router/build/global-state/navigationRef.js').navigationRef,
  }
  const hazir = durum !== 'aciliyor' && !isletme.yukleniyor
  const bolum = hazir ? bolumSec(durum, isletme) : null
  const [kurulan, kur] = useState(bolum)
  useEffect(() => kur(bolum), [bolum])
  if (!bolum || kurulan !== bolum) return <View style={{ backgroundColor: renk.bg, flex: 1 }} />
  return (
    <>
      <StatusBar style={koyu ? 'light' : 'dark'} />
      <Yigin bolum={bolum} girisli={durum === 'acik'} />
    </>
  )
}
