import { formatDateTr } from '../../imei/tarih'
import { fmtSaat, type Zaman } from '../../temel/bicim'

/** "05.03.2025 14:07", as papers and tables write a moment. */
export function fmtDateTimeTr(zaman: Zaman): string {
  return `${formatDateTr(zaman)} ${fmtSaat(zaman)}`
}
