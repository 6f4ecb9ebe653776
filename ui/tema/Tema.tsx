import {
  createContext,
  type PropsWithChildren,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { useColorScheme } from 'react-native'
import { dark, light, type Palet, type TemaTercihi } from '@/design'
import { tercih as tercihDeposu } from '@/session'
import { hareketTercihiniIzle } from './azHareket'
import { pencereyiHazirla, renkDuzeniSec } from './pencere'

pencereyiHazirla()
hareketTercihiniIzle()

type Tema = {
  renk: Palet
  koyu: boolean
  tercih: TemaTercihi
  /** Fails when the choice can't be kept. Then nothing changes. */
  tercihSec: (tercih: TemaTercihi) => Promise<void>
}

const TemaBaglami = createContext<Tema | null>(null)

export function TemaSaglayici({ children }: PropsWithChildren) {
  const [secim, setSecim] = useState<TemaTercihi>('system')
  const sistemKoyu = useColorScheme() === 'dark'
  const koyu = secim === 'system' ? sistemKoyu : secim === 'dark'

  const secildi = useRef(false)

  useEffect(() => {
    tercihDeposu
      .oku('tema')
      .then((kayitli) => {
        // A choice made while the store was being read counts more than the stored one.
        if (secildi.current || (kayitli !== 'light' && kayitli !== 'dark')) return
        setSecim(kayitli)
        renkDuzeniSec(kayitli)
      })
      .catch(() => {}) // An unreadable choice leaves the theme with the system.
  }, [])

  const tercihSec = useCallback(async (yeni: TemaTercihi) => {
    await tercihDeposu.yaz('tema', yeni === 'system' ? null : yeni)
    secildi.current = true
    setSecim(yeni)
    renkDuzeniSec(yeni)
  }, [])

  const tema = useMemo(
    () => ({ renk: koyu ? dark : light, koyu, tercih: secim, tercihSec }),
    [koyu, secim, tercihSec],
  )
  return <TemaBaglami value={tema}>{children}</TemaBaglami>
}

/** Draws in the dark colours in either theme, as what lies over a camera's picture must. */
export function KoyuZemin({ children }: PropsWithChildren) {
  const tema = useTema()
  const koyuTema = useMemo(() => ({ ...tema, renk: dark, koyu: true }), [tema])
  return <TemaBaglami value={koyuTema}>{children}</TemaBaglami>
}

export function useTema(): Tema {
  const tema = useContext(TemaBaglami)
  if (!tema) throw new Error('TemaSaglayici yok')
  return tema
}
