import { type BildirimMetni, gunAy, type OlayVerisi, tutar } from '../bildirimVerisi'

/** A customer's debt is overdue. Names stay on the shop's phones. */
export function veresiyePushMetni({ overdue_try, due_on }: OlayVerisi): BildirimMetni {
  const borc = tutar(overdue_try)
  const gun = gunAy(due_on)
  return {
    title: 'Veresiyede vadesi geçen borç',
    body: `${borc ? `${borc} borcun` : 'Bir borcun'} vadesi${gun && ` ${gun}`} doldu. Hesabı açıp müşteriye hatırlatabilirsiniz.`,
  }
}
