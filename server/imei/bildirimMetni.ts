import { formatDateTr, markaModel } from '@/domain'
import { type BildirimMetni, metin, type OlayVerisi } from '../bildirimVerisi'

// What happened to a shop's report, or to a dispute against one.

function cihazAdi(veri: OlayVerisi): string {
  return markaModel({ brand: metin(veri.brand), model: metin(veri.model) })
}

/** The text of an event that befell one device. */
export function cihazOlayi(title: string, olan: string): (veri: OlayVerisi) => BildirimMetni {
  return (veri) => {
    const ad = cihazAdi(veri)
    const son4 = metin(veri.imei_last4)
    const adsiz = son4 ? `IMEI son 4 hanesi ${son4} olan cihaz` : 'Cihaz'
    return { title, body: `${ad ? ad + imeiSonu(son4) : adsiz} için ${olan}` }
  }
}

function imeiSonu(son4: string): string {
  return son4 && ` (IMEI son 4: ${son4})`
}

/** Another shop looked the reported phone up. */
export function reportSeenText(veri: OlayVerisi): string {
  const cihaz = (cihazAdi(veri) || 'cihaz') + imeiSonu(metin(veri.imei_last4))
  const an = metin(veri.seen_at)
  const gun = Number.isNaN(Date.parse(an)) ? '' : ` ${formatDateTr(an)} tarihinde`
  const il = metin(veri.seen_city).trim()
  const yer = il && ` ${locative(il)}`
  return `Bildirdiğiniz ${cihaz} cihazı${gun}${yer} bir üye işletmede sorgulandı. Cihazı bulduysanız bildirimi kapatın. Gerekirse kolluk kuvvetlerine bu bilgiyle başvurabilirsiniz.`
}

/** "İstanbul'da", "Bitlis'te": the suffix follows the name's last vowel and last letter. */
function locative(ad: string): string {
  const yazi = ad.toLocaleLowerCase('tr')
  const sonUnlu = /[aeıioöuü](?=[^aeıioöuü]*$)/.exec(yazi)?.[0] ?? 'e'
  const unsuz = /[fstkçşhp]$/.test(yazi) ? 't' : 'd'
  return `${ad}'${unsuz}${'aıou'.includes(sonUnlu) ? 'a' : 'e'}`
}
