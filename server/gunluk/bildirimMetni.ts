import { fmtAdet, fmtTryKisa, kasaNetMetni, kayitMi } from '@/domain'
import type { BildirimMetni, OlayVerisi } from '../bildirimVerisi'

/** The day in numbers, for the owner in the evening. Nobody is named. */
export function gunSonuPushMetni(veri: OlayVerisi): BildirimMetni {
  const { cash_net_try: kasa, service_delivered: servis, staff_jobs: kisiler } = veri
  const isler = (Array.isArray(kisiler) ? kisiler : []).filter(sayiMi)
  const parcalar = [
    `Alım ${belgeler(veri.purchases)}`,
    `Satış ${belgeler(veri.sales)}`,
    typeof kasa === 'string' && `Kasa ${kasaNetMetni(tutarOku(kasa))}`,
    sayiMi(servis) && `Servis teslim ${fmtAdet(servis)}`,
    isler.length > 1 && `Kişi başı iş: ${isler.map(fmtAdet).join(', ')}`,
  ]
  return { title: 'Gün sonu özeti', body: `${parcalar.filter(Boolean).join(' · ')}.` }
}

/** "2 · 45.000 ₺" */
function belgeler(grup: unknown): string {
  const { count, total_try } = kayitMi(grup) ? grup : {}
  return `${fmtAdet(sayiMi(count) ? count : 0)} · ${fmtTryKisa(tutarOku(total_try))}`
}

function sayiMi(deger: unknown): deger is number {
  return typeof deger === 'number' && Number.isFinite(deger)
}

function tutarOku(deger: unknown): string {
  return typeof deger === 'string' && /^-?\d+(?:\.\d+)?$/.test(deger) ? deger : '0'
}
