import { usePathname } from 'expo-router'
import { Tabs } from 'expo-router/ui'
import { useState } from 'react'
import { View } from 'react-native'
import { anaIsTusu, duzenBolumu, yolIcinde } from '@/domain'
import { yeniFormDonemi } from '@/features/records'
import { useIsletmeBaglami } from '@/session'
import { useDuzen } from '../duzen'
import { useKokeGit } from '../gezinti'
import { IS_TUSLARI, isTusuRotasi, SEKMELER, type Sekme, sekmeGorunur } from '../sekmeler'
import { YENI_TUSLAR } from '../yeniTuslar'
import { Cubuk, ORTA_BOY, OrtaDugme, YanDugme } from './cubuk'
import { SekmeDugmesi, SekmeIcerigi, sekmeTanimlari, useSekme } from './sekmeGecisi'

export const sekmelerAyarlari = { anchor: '(ana)' }

/** The business tabs. Both layouts share the same five stacks; only the bar differs. */
export function Sekmeler() {
  const duzen = useDuzen()
  useState(yeniFormDonemi)
  return (
    <Tabs>
      <SekmeIcerigi ortaBoy={ORTA_BOY} />
      <Cubuk>{duzen === 'yeni' ? <YeniDugmeler /> : <EskiDugmeler />}</Cubuk>
      {sekmeTanimlari(SEKMELER)}
    </Tabs>
  )
}

function EskiDugmeler() {
  const { isletme, ui } = useIsletmeBaglami()
  const yol = usePathname()
  const moduller = ui?.modules.map(({ id }) => id) ?? []
  const is = isTusuRotasi(anaIsTusu(isletme?.mainActivity, moduller))
  const isTusu = is && IS_TUSLARI[is]
  const isSecili = isTusu !== undefined && yolIcinde(yol, isTusu.kok)

  return SEKMELER.map((sekme) => {
    if (sekme.id === 'ana') {
      return <AnaDugme isSecili={isSecili} isVar={!!isTusu} key={sekme.id} sekme={sekme} />
    }
    if (sekme.id === 'imei' && isTusu) {
      return <IsDugmesi key={sekme.id} secili={isSecili} tus={isTusu} />
    }
    if (sekmeGorunur(sekme, { moduller })) return <SekmeDugmesi key={sekme.id} sekme={sekme} />
    // The other buttons keep their places while the modules are still being read.
    return !ui && <View key={sekme.id} style={{ flex: 1 }} />
  })
}

/** The shop's main job. Its screens lie in the home tab, so only one of the two shows as selected. */
function IsDugmesi({ tus, secili }: { tus: Sekme; secili: boolean }) {
  const kokeGit = useKokeGit()
  return (
    <YanDugme
      ad={tus.ad}
      onPress={() => kokeGit(tus.kok)}
      secili={secili}
      simge={tus.simge.sf}
      testID={`sekme-${tus.id}`}
    />
  )
}

interface AnaDugmeProps {
  sekme: Sekme
  /** The shop has a main job, whose screens lie in the home tab too. */
  isVar: boolean
  isSecili: boolean
}

function AnaDugme({ sekme, isVar, isSecili }: AnaDugmeProps) {
  const kokeGit = useKokeGit()
  const { secili: onde, ac } = useSekme(sekme)
  const secili = onde && !isSecili
  return (
    <OrtaDugme
      ad={sekme.ad}
      onPress={isVar ? () => kokeGit(sekme.kok) : ac}
      secili={secili}
      simge={secili ? sekme.simge.sfSecili : sekme.simge.sf}
      testID={`sekme-${sekme.id}`}
    />
  )
}

function YeniDugmeler() {
  const kokeGit = useKokeGit()
  const bolum = duzenBolumu(usePathname())
  return YENI_TUSLAR.map(({ id, ad, kok, sf, sfSecili }) => {
    const Dugme = id === 'okut' ? OrtaDugme : YanDugme
    const secili = id === bolum
    return (
      <Dugme
        ad={ad}
        key={id}
        onPress={() => kokeGit(kok)}
        secili={secili}
        simge={secili ? sfSecili : sf}
        testID={`tus-${id}`}
      />
    )
  })
}
