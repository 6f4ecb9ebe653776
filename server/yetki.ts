import type { Izin } from '@/domain'
import { MODULLER } from './moduller'
import type { Veritabani } from './veritabani'
import type { Rol } from './yollar'

export interface Uyelik {
  rol: Rol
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
  const uye = db.tek<{ rol: Rol }>(
    'SELECT role AS rol FROM members WHERE shopId = ? AND userId = ? AND active = 1',
    shopId,
    userId,
  )
  if (!uye) return undefined
  const moduller = acikModuller(db, shopId)
  const izinler = MODULLER.filter((modul) => moduller.has(modul.id)).flatMap((modul) =>
    Object.entries(modul.izinler)
      .filter(([, roller]) => roller.includes(uye.rol))
      .map(([izin]) => izin as Izin),
  )
  return { rol: uye.rol, izinler: new Set(izinler), moduller }
}
