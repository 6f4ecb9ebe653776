import { katla } from '../temel/arama'
import { formatDateTr } from '../temel/bicim'
import type { ImeiLookup } from './cevaplar'
import { olayAdi } from './etiketler'

// What a shop reads after it looked up an IMEI in the network.

export const OVERRIDE_CONFIRM = 'Uyarıyı gördüm, kontrol ettim, devam ediyorum'
const NOT_VERIFIED_TEXT = 'Sorgu kaydedildi. Sonuçlar dükkanınız doğrulandıktan sonra görünür.'
const UNBACKED_SUFFIX = 'Bu bildirim resmi bir belgeyle desteklenmemiştir.'

const TEMIZ =
  'Ağda bu IMEI için aktif bildirim yok. Bu, cihazın temiz olduğu anlamına gelmez; e-Devlet IMEI sorgusu ve iCloud/FRP kontrolünü yapmayı unutmayın.'
const ITIRAZLI = 'Bu IMEI için bir bildirim var ancak şu an itiraz incelemesinde. Dikkatli olun.'
const NE_YAPMALI =
  "İşlem yapmadan önce cihazın durumunu kontrol edin. Kendiniz müdahale etmeyin; şüpheli bir durum varsa 155'i arayın."

interface UyariParcasi {
  text: string
  strong?: boolean
}

export interface AgUyarisi {
  tone: 'neutral' | 'ok' | 'info' | 'danger'
  icon: 'clock' | 'checkmark.circle.fill' | 'info.circle.fill' | 'exclamationmark.triangle.fill'
  /** Joined as they are, they make the whole message. */
  parts: UyariParcasi[]
  /** What the shop has to confirm before it goes on. */
  confirm?: string
}

export function lookupAlert(sorgu: ImeiLookup): AgUyarisi {
  if (sorgu.resultHidden) {
    return { tone: 'neutral', icon: 'clock', parts: [{ text: NOT_VERIFIED_TEXT }] }
  }
  if (!sorgu.matched) {
    return { tone: 'ok', icon: 'checkmark.circle.fill', parts: [{ text: TEMIZ }] }
  }
  const confirm = OVERRIDE_CONFIRM
  if (sorgu.status === 'under_review') {
    return { tone: 'info', icon: 'info.circle.fill', parts: [{ text: ITIRAZLI }], confirm }
  }
  const parts: UyariParcasi[] = [
    { text: `Bu IMEI için ${sorgu.reporterCity} ilinden ` },
    { text: sorgu.reporterShopName, strong: true },
    { text: ` ${formatDateTr(sorgu.incidentDate)} tarihinde ` },
    { text: olayAdi(sorgu.incidentType), strong: true },
    { text: ' bildirimi yaptı.' },
    { text: `\n${NE_YAPMALI}` },
  ]
  if (!sorgu.evidenceBacked) parts.push({ text: `\n${UNBACKED_SUFFIX}` })
  return { tone: 'danger', icon: 'exclamationmark.triangle.fill', parts, confirm }
}

/** The whole message, for where nothing can be set in bold. */
export function plain({ parts }: AgUyarisi): string {
  return parts.map(({ text }) => text).join('')
}

/** Whether a text calls somebody a thief. "Çalıntı" names the device's state, unless it is shouted. */
export function isAccusatory(metin: string): boolean {
  return metin.includes('ÇALINTI') || /hirsiz|suclu/.test(katla(metin))
}
