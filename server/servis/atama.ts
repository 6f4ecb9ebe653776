import { z } from 'zod'
import { alanHatasi, yetkisiz } from '../hata'
import type { Veritabani } from '../veritabani'
import type { Rol } from '../yollar'
import { acikKayitBul, type KayitYeri } from './kayit'

export const AtamaGovdesi = z.object({ userId: z.guid().nullable() })

/** The owner gives a repair to anybody; others take a free one, or give back their own. */
export function kayitAta(
  db: Veritabani,
  { id, shopId, rol, userId }: KayitYeri & { rol: Rol; userId: string },
  { userId: yeni }: z.infer<typeof AtamaGovdesi>,
): void {
  const { technicianUserId: atanan } = acikKayitBul(db, { id, shopId })
  if (atanan === yeni) return
  const alir = atanan === null && yeni === userId
  const birakir = atanan === userId && yeni === null
  if (rol === 'owner') uyeOlmali(db, shopId, yeni)
  else if (!alir && !birakir) {
    throw yetkisiz('Bu kayıt başka bir personelde; yalnız işletme sahibi değiştirir.')
  }
  db.yaz('UPDATE service_tickets SET technicianUserId = ? WHERE id = ?', yeni, id)
}

function uyeOlmali(db: Veritabani, shopId: string, userId: string | null): void {
  const uye = db.tek(
    'SELECT 1 FROM members WHERE shopId = ? AND userId = ? AND active = 1',
    shopId,
    userId,
  )
  if (userId && !uye) throw alanHatasi('userId', 'Bu kişi artık işletmenizde değil.')
}
