import { type BildirimMetni, gunAy, type OlayVerisi, tutar } from '../bildirimVerisi'

/** A reserved device wasn't picked up in time. */
export function kaporaPushMetni({ label, deposit_try, due_on }: OlayVerisi): BildirimMetni {
  const urun = (typeof label === 'string' && label.trim()) || 'Ayrılan ürün'
  const kapora = tutar(deposit_try)
  const gun = gunAy(due_on)
  return {
    title: 'Ayırmanın süresi doldu',
    body: `${urun}${kapora && ` (${kapora} kapora)`}: son gün${gun && ` ${gun}`} geçti. Satışa, iadeye ya da gelire çevirip kapatın.`,
  }
}
