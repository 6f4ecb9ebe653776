import type { bostaykenOdaklan as telefonda } from './odak'

export function odakBosaldi(): void {}

const KOD_TUSU = /^[\w.-]$/

/** A page hears every key, so it is early enough when a code begins, and nobody else loses the focus. */
export const bostaykenOdaklan: typeof telefonda = (odaklan) => {
  const basildi = ({ key, altKey, ctrlKey, metaKey }: KeyboardEvent) => {
    if (altKey || ctrlKey || metaKey || !KOD_TUSU.test(key)) return
    if (!document.activeElement?.matches('input, textarea')) odaklan()
  }
  addEventListener('keydown', basildi, true)
  return () => removeEventListener('keydown', basildi, true)
}
