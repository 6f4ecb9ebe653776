import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useSyncExternalStore,
} from 'react'
import { useOturum } from '@/session'
import { useOrtulu } from '@/ui'
import { etkinSure, type KilitSonucu, ortu } from './durum'
import { KilitEkrani } from './KilitEkrani'
import {
  ayarlariOku,
  bildir,
  kilidiAc,
  kilidiBaslat,
  kilidiDinle,
  kilitDurumu,
  sureSec,
} from './kilit'

type KilitBaglami = {
  /** The lock's settings have been read. */
  hazir: boolean
  /** The delay in force, in milliseconds; null while the lock is off. */
  sure: number | null
  /** This phone holds a device key, or nobody can tell: the lock can't be switched off. */
  zorunlu: boolean
  /** Sets the delay, or switches the lock off with null. False when it has to stay on. */
  sureSec: (ms: number | null) => Promise<boolean>
  /** Switches the lock on after the phone has checked its user. */
  ac: () => Promise<KilitSonucu>
}

const Baglam = createContext<KilitBaglami | null>(null)

/** The session has settled, and the lock doesn't hide the app. */
export const useKilitSerbest = () => !useOrtulu()

export function useKilit(): KilitBaglami {
  const kilit = useContext(Baglam)
  if (!kilit) throw new Error('KilitSaglayici yok')
  return kilit
}

/** Guards everything inside it. `ust` is drawn above the app. */
export function KilitSaglayici({ children, ust }: { children: ReactNode; ust?: ReactNode }) {
  const { durum: oturum } = useOturum()
  const durum = useSyncExternalStore(kilidiDinle, kilitDurumu, kilitDurumu)
  // Before anything is painted, or the app would show for a moment.
  useLayoutEffect(() => kilidiBaslat(), [])
  useLayoutEffect(() => bildir({ tur: 'oturum', oturum }), [oturum])

  // While the session can't be read, its settings can't either.
  const okunur = oturum !== 'aciliyor' && oturum !== 'okunamadi'
  const { hazir } = durum
  useEffect(() => {
    if (okunur && !hazir) ayarlariOku()
  }, [okunur, hazir])

  const sure = etkinSure(durum)
  const zorunlu = durum.zorunlu ?? hazir
  const baglam = useMemo(
    () => ({ hazir, sure, zorunlu, sureSec, ac: kilidiAc }),
    [hazir, sure, zorunlu],
  )
  return (
    <Baglam value={baglam}>
      {children}
      <KilitEkrani durum={durum} perde={ortu(durum)} />
      {ust}
    </Baglam>
  )
}
