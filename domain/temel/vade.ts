import type { TlTutar } from './bicim'

/** What is late and what is due today, with the money behind it. */
export interface VadeSayilari {
  late: number
  lateTry: TlTutar
  today: number
  todayTry: TlTutar
}
