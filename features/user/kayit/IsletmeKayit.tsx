import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import type { IsletmeGorunumu } from '@/domain'
import { Sayfa } from '@/ui'
import { IsletmeyeGec } from '../isletme/IsletmeyeGec'
import { KayitFormu } from './KayitFormu'
import { type Yer, yerdenForm } from './kayit'
import { LevhaAdimi } from './LevhaAdimi'
import { OnerilenModuller } from './OnerilenModuller'
import { type Sahiplenme, useSahiplenme } from './useSahiplenme'

/** Registers a shop. With a directory place in the address it starts from that and claims it. */
export function IsletmeKayit() {
  const yer = useLocalSearchParams<Yer>()
  const [isletme, setIsletme] = useState<IsletmeGorunumu | null>(null)
  const { sahiplen, sahiplenme } = useSahiplenme(yer)
  if (isletme) return <KayitSonrasi isletme={isletme} sahiplenme={sahiplenme} />
  return (
    <KayitFormu
      ilkForm={yerdenForm(yer)}
      kaydedildi={(yeni) => {
        setIsletme(yeni)
        sahiplen(yeni.id)
      }}
    />
  )
}

type KayitSonrasiProps = { isletme: IsletmeGorunumu; sahiplenme: Sahiplenme }

function KayitSonrasi({ isletme, sahiplenme }: KayitSonrasiProps) {
  const [adim, git] = useState<'levha' | 'moduller' | 'bitti'>('levha')
  if (adim === 'levha') {
    return <LevhaAdimi ileri={() => git('moduller')} isletme={isletme} sahiplenme={sahiplenme} />
  }
  if (adim === 'moduller') {
    return <OnerilenModuller bitir={() => git('bitti')} shopId={isletme.id} />
  }
  return (
    <Sayfa>
      <IsletmeyeGec id={isletme.id} />
    </Sayfa>
  )
}
