import type { IsletmeUyesi } from '@/domain'
import type { Veritabani } from '../veritabani'

type HatUyesi = Pick<IsletmeUyesi, 'userId' | 'role' | 'phone'> & { active: boolean }

/** Everybody who has worked in the shop, by id: former members have still earned what they sold. */
export const hatUyeleri = (db: Veritabani, shopId: string): ReadonlyMap<string, HatUyesi> =>
  new Map(
    db
      .hepsi<Omit<HatUyesi, 'active'> & { active: number }>(
        `SELECT userId, role, phone, active FROM members JOIN users ON id = userId
         WHERE shopId = ? ORDER BY role <> 'owner', members.createdAt, phone`,
        shopId,
      )
      .map((uye) => [uye.userId, { ...uye, active: Boolean(uye.active) }]),
  )
