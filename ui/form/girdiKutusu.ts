import { type Palet, radius } from '@/design'

/** The box that something is typed into or chosen in. Its line tells it from a card or page of nearly its colour. */
export const girdiKutusu = (renk: Palet) => ({
  backgroundColor: renk.surfaceAlt,
  borderColor: renk.separator,
  borderRadius: radius.control,
  borderWidth: 1,
})
