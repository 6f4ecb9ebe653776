import { memo, type ReactElement } from 'react'

/** Draws one `Satir`; the last one gets no line under it. */
export type SatirCizimi<Kayit> = (kayit: Kayit, sira: number, son: boolean) => ReactElement<object>

export interface HucreProps<Kayit> {
  satir: SatirCizimi<Kayit>
  kayit: Kayit
  sira: number
  son: boolean
}

const HucreIci = <Kayit,>({ satir, kayit, sira, son }: HucreProps<Kayit>) => (
  <Cizilen oge={satir(kayit, sira, son)} />
)

/**
 * The place of a row in a long list. Scrolling leaves it as it is drawn. So does a change elsewhere on its
 * screen, if the row is a component of its own whose props have stayed the same.
 */
export const Hucre = memo(HucreIci) as typeof HucreIci

const Cizilen = memo(
  ({ oge }: { oge: ReactElement<object> }) => oge,
  ({ oge: once }, { oge: simdi }) => once.type === simdi.type && ayni(once.props, simdi.props),
)

/** Whether two draws of one component got the same. */
export function ayni(once: object, simdi: object): boolean {
  const oncekiler = new Map(Object.entries(once))
  const simdikiler = Object.entries(simdi)
  return (
    oncekiler.size === simdikiler.length &&
    simdikiler.every(([ad, deger]) => oncekiler.get(ad) === deger)
  )
}
