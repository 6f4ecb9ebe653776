import { todayIstanbul, type Zaman } from '../temel/bicim'

const GUN = /^\d{4}-\d{2}-\d{2}$/

/** The day as the network's texts and printed papers write it: "05.03.2025". */
export function formatDateTr(zaman: Zaman): string {
  const gun = typeof zaman === 'string' && GUN.test(zaman) ? zaman : todayIstanbul(zaman)
  return GUN.test(gun) ? gun.split('-').reverse().join('.') : gun
}
