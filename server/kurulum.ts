import type { z } from 'zod'
import { RegisterShopBody } from '@/contract'
import { kullaniciBulVeyaAc } from './hesap'
import { sifreOzeti } from './hesap/sifre'
import { isletmeKaydet, isletmeOnayla, modulAyarla } from './isletme'
import { guncelMetinler } from './sozlesme'
import { metinleriYayinla } from './sozlesme/metinler'
import { SEMA } from './sunucu'
import type { Veritabani } from './veritabani'

/** What the demonstration shop, the browser journeys and the tests all start from. */

/** Gives an empty database its tables and the published legal texts. */
export function veritabaniKur(db: Veritabani, simdi: number): void {
  db.calistir(SEMA)
  metinleriYayinla(db, simdi)
}

interface KurulanKullanici {
  /** In the "+90" form. */
  phone: string
  name?: string
  email?: string
  password?: string
}

export function kullaniciKur(
  db: Veritabani,
  { phone, name, email, password }: KurulanKullanici,
  simdi: number,
): string {
  const id = kullaniciBulVeyaAc(db, 'phone', phone, simdi)
  db.yaz(
    `UPDATE users SET name = coalesce(?, name), email = coalesce(?, email),
       passwordHash = coalesce(?, passwordHash) WHERE id = ?`,
    name,
    email,
    password && sifreOzeti(password),
    id,
  )
  return id
}

export interface KurulanIsletme extends Partial<z.input<typeof RegisterShopBody>> {
  sahipId: string
  /** Switched on beside those that every shop has. */
  moduller?: readonly string[]
  /** Left out: the review has verified the shop. */
  onayli?: boolean
  demo?: boolean
}

export function isletmeKur(
  db: Veritabani,
  { sahipId, moduller = [], onayli = true, demo = false, ...bilgi }: KurulanIsletme,
  simdi: number,
): string {
  const govde = RegisterShopBody.parse({
    name: 'Deneme İletişim',
    taxNo: '1234567890',
    city: 'İstanbul',
    activities: ['ikinci_el'],
    mainActivity: 'ikinci_el',
    acceptances: guncelMetinler(db),
    ...bilgi,
  })
  const id = isletmeKaydet(db, sahipId, govde, simdi)
  for (const modul of moduller) modulAyarla(db, id, modul, true)
  if (demo) db.yaz('UPDATE shops SET demo = 1 WHERE id = ?', id)
  if (onayli) isletmeOnayla(db, id, simdi)
  return id
}
