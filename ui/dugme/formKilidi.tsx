import {
  createContext,
  type PropsWithChildren,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react'

/** What sends a form. */
export interface Gonderim {
  isPending: boolean
  /** On its way since a press on this screen, not since one before it was opened. */
  gonderiliyor: boolean
  /** Why it has failed. */
  error?: unknown
}

interface Kilit {
  kilitli: boolean
  /** Locks it, until the answer is called. */
  tut: () => () => void
}

const ACIK: Kilit = { kilitli: false, tut: () => () => {} }

const KilitBaglami = createContext(ACIK)

/**
 * What belongs to one form. While a button in it sends the form, nothing in it can be typed, chosen or pressed: what
 * is changed by then wouldn't be saved. Cards and pages are such forms by themselves; this is for one that stands on
 * a page beside other things.
 */
export function FormSiniri({ children }: PropsWithChildren) {
  const ust = useContext(KilitBaglami)
  const [tutanlar, setTutanlar] = useState(0)
  const [tut] = useState(() => () => {
    setTutanlar((adet) => adet + 1)
    return () => setTutanlar((adet) => adet - 1)
  })
  const kilitli = ust.kilitli || tutanlar > 0
  return (
    <KilitBaglami value={useMemo(() => ({ kilitli, tut }), [kilitli, tut])}>
      {children}
    </KilitBaglami>
  )
}

/** A window over the screen answers even when it has come up because the form beneath is being sent. */
export const AyriForm = ({ children }: PropsWithChildren) => (
  <KilitBaglami value={ACIK}>
    <FormSiniri>{children}</FormSiniri>
  </KilitBaglami>
)

export const useFormKilitli = () => useContext(KilitBaglami).kilitli

export function useFormuKilitle(gonderiliyor: boolean): void {
  const { tut } = useContext(KilitBaglami)
  useLayoutEffect(() => (gonderiliyor ? tut() : undefined), [gonderiliyor, tut])
}
