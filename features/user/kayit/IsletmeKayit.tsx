/*
 * Takes a user from an empty form to a finished shop. The draft is looked up first, then
 * KayitFormu collects and sends the registration. Its callback hands the new shop back, and
 * setting that state replaces the form with KayitSonrasi.
 */
import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import type { IsletmeGorunumu } from '@/domain'
import { Sayfa, Yukleniyor } from '@/ui'
import { IsletmeyeGec } from '../isletme/IsletmeyeGec'
import { KayitFormu } from './KayitFormu'
import type { Yer } from './kayit'
import { LevhaAdimi } from './LevhaAdimi'
import { OnerilenModuller } from './OnerilenModuller'
import { type Sahiplenme, useSahiplenme } from './useSahiplenme'
import { useYarimKayit } from './useYarimKayit'

/** Registers a shop. With a directory place in the address it starts from that and claims it. */
export function IsletmeKayit() {
  const yer = useLocalSearchParams<Yer>()
  const [isletme, setIsletme] = useState<IsletmeGorunumu | null>(null)
  // Held above both phases, so the claim started while the form is showing can still be reported
  // on the tax plate step.
  const { sahiplen, sahiplenme } = useSahiplenme(yer)
  const yarimKayit = useYarimKayit()
  if (isletme) return <KayitSonrasi isletme={isletme} sahiplenme={sahiplenme} />
  // KayitFormu reads the draft only in its state initialisers, so mounting it before the draft is
  // known would open a blank form.
  if (yarimKayit.yarim === undefined) {
    return (
      <Sayfa>
        <Yukleniyor />
      </Sayfa>
    )
  }
  return (
    <KayitFormu
      kaydedildi={(yeni) => {
        yarimKayit.unut()
        setIsletme(yeni)
        sahiplen(yeni.id)
      }}
      yarimKayit={yarimKayit}
      yer={yer}
    />
  )
}

type KayitSonrasiProps = { isletme: IsletmeGorunumu; sahiplenme: Sahiplenme }

/**
 * Moves only forward: levha, moduller, bitti.
 */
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
