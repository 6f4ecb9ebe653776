import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import { useIsletmeBaglami } from '@/session'
import { KayitFormu, type YeniIsletme } from './KayitFormu'
import { type Yer, yerdenForm } from './kayit'
import { LevhaAdimi } from './LevhaAdimi'
import { OnerilenModuller } from './OnerilenModuller'
import { type Sahiplenme, useSahiplenme } from './useSahiplenme'

/** Registers a shop. With a directory place in the address it starts from that and claims it. */
export function IsletmeKayit() {
  const yer = useLocalSearchParams<Yer>()
  const [isletme, setIsletme] = useState<YeniIsletme | null>(null)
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

type KayitSonrasiProps = { isletme: YeniIsletme; sahiplenme: Sahiplenme }

function KayitSonrasi({ isletme, sahiplenme }: KayitSonrasiProps) {
  const { sec } = useIsletmeBaglami()
  const router = useRouter()
  const [levhaGecildi, setLevhaGecildi] = useState(false)

  function bitir() {
    sec(isletme.id)
    router.dismissTo('/')
  }
  if (levhaGecildi) return <OnerilenModuller bitir={bitir} shopId={isletme.id} />
  return (
    <LevhaAdimi ileri={() => setLevhaGecildi(true)} isletme={isletme} sahiplenme={sahiplenme} />
  )
}
