import { bildirebilir, type Izin } from '@/domain'
import { MODULLER } from './moduller'
import type { Veritabani } from './veritabani'
import type { Rol } from './yollar'

export interface Uyelik {
  rol: Rol
  /** What the owner has let this very member do, besides what their role may. */
  bildirir: boolean
  izinler: ReadonlySet<Izin>
  moduller: ReadonlySet<string>
}

export const acikModuller = (db: Veritabani, shopId: string): ReadonlySet<string> =>
  new Set(
    db
      .hepsi<{ moduleId: string }>('SELECT moduleId FROM shop_modules WHERE shopId = ?', shopId)
      .map((satir) => satir.moduleId),
  )

/** What an active member may do in the shop right now, or nothing for everybody else. */
export function uyelikBul(db: Veritabani, shopId: string, userId: string): Uyelik | undefined {
  const uye = db.tek<{ role: Rol; canReport: number }>(
    'SELECT role, canReport FROM members WHERE shopId = ? AND userId = ? AND active = 1',
    shopId,
    userId,
  )
  if (!uye) return undefined
  const moduller = acikModuller(db, shopId)
  const izinler = MODULLER.filter((modul) => moduller.has(modul.id)).flatMap((modul) =>
    Object.entries(modul.izinler)
      .filter(([, roller]) => roller.includes(uye.role))
      .map(([izin]) => izin as Izin),
  )
  const bildirir = bildirebilir({ role: uye.role, canReport: Boolean(uye.canReport) })
  return { rol: uye.role, bildirir, izinler: new Set(izinler), moduller }
}
