import type { Taslak } from '@/domain'

/** Changes the newest draft: two answers may follow each other within one frame. */
export type TaslakYaz = (degistir: (eski: Taslak) => Taslak) => void

/** What every step gets: the draft, and the way to change it. */
export interface AdimProps {
  t: Taslak
  set: TaslakYaz
}
