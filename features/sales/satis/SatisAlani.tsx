import { type ComponentProps, createContext, useContext } from 'react'
import { sondakiKod } from '@/domain'
import { Alan } from '@/ui'

/** What the counter makes of Enter in one of its fields. */
export const Tezgahta = createContext({
  urunVar: (_barkod: string): boolean => false,
  /** With the code, if a reader has typed one there. */
  girildi: (_kod?: string): void => {},
})

type Props = Omit<ComponentProps<typeof Alan>, 'onChangeText' | 'value'> & {
  value: string
  degisti: (metin: string) => void
  /** How long its text may be; a code has room behind it. */
  enCok: number
  tutar?: boolean
}

const EN_UZUN_KOD = 14

/** A text field of the counter. A code that a hand-held reader types into it goes where codes belong. */
export function SatisAlani({ value, degisti, enCok, tutar = false, ...alan }: Props) {
  const { urunVar, girildi } = useContext(Tezgahta)
  return (
    <Alan
      {...alan}
      maxLength={enCok + EN_UZUN_KOD}
      onChangeText={degisti}
      onSubmitEditing={({ nativeEvent }) => {
        const okunan = sondakiKod(nativeEvent.text, { urunVar, tutar })
        if (okunan) degisti(okunan.once)
        girildi(okunan?.kod)
      }}
      value={value}
    />
  )
}

/** The same for an amount in lira. */
export function SatisTutari(props: Omit<Props, 'enCok'>) {
  return <SatisAlani enCok={14} keyboardType="decimal-pad" placeholder="0,00" tutar {...props} />
}
