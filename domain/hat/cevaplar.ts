import type { IsletmeUyesi } from '../isletme/cevaplar'
import type { TlTutar } from '../temel/bicim'
import type { HatHedefi } from './hedef'
import type { HatPrimSatiri } from './prim'
import type { HatSatisKaydi } from './satis'

// What the server tells of SIM lines. Amounts of the shop's side are null for staff.

/** An operator or a kind of sale. A closed one stays in the lists, so that old sales keep its name. */
export interface HatKaydi {
  id: string
  name: string
  active: boolean
}

export interface HatKatalogu {
  operators: HatKaydi[]
  kinds: HatKaydi[]
  /** What was sold lately, the newest first. */
  recent: { operatorId: string; kindId: string }[]
  /** Whether the signed-in member is the shop's owner. */
  owner: boolean
}

/** A month as this member may see it: the owner's has every sale, others find their own. */
export interface HatAyi<Satis = HatSatisKaydi> {
  summary: HatAyOzeti
  sales: Satis[]
}

export interface HatAyOzeti {
  /** Units. Cancelled sales are counted in `canceled` and in nothing else. */
  qty: number
  canceled: number
  unpriced: number
  /** As the sales carry it, before steps and clawbacks. */
  shopTry: TlTutar | null
  staffTry: TlTutar
  /** What the steps of the month's table add. */
  tierShopTry: TlTutar | null
  tierStaffTry: TlTutar
  /** Clawbacks that were entered in this month, also for sales of earlier ones. They are subtracted. */
  clawShopTry: TlTutar | null
  clawStaffTry: TlTutar
  netShopTry: TlTutar | null
  netStaffTry: TlTutar
  clawbacks: HatKesintisi[]
  byOperator: HatGrubu[]
  byKind: HatGrubu[]
  /** For the owner only. */
  bySeller?: HatSaticisi[]
}

interface HatKesintisi {
  /** That of the sale. */
  id: string
  operatorId: string
  kindId: string
  qty: number
  soldAt: string
  saleMonth: string
  createdAt: string
  reason: string
  shopTry: TlTutar | null
  staffTry: TlTutar
}

export interface HatGrubu {
  id: string
  name: string
  qty: number
  shopTry: TlTutar | null
  staffTry: TlTutar
}

export interface HatSaticisi {
  userId: string
  owner: boolean
  /** Null once the account is gone. */
  phone: string | null
  qty: number
  shopTry: TlTutar
  staffTry: TlTutar
  tierStaffTry: TlTutar
  clawStaffTry: TlTutar
}

export interface HatPrimTablosu {
  rows: HatPrimSatiri[]
}

export interface HatHedefleri {
  targets: HatHedefi[]
  owner: boolean
  /** For the owner only. */
  members?: Pick<IsletmeUyesi, 'userId' | 'role' | 'phone'>[]
}

/** Money that an operator has paid in, or a member was paid. Corrections are negative. */
export interface MutabakatKaydi {
  id: string
  paidOn: string
  amount: TlTutar
  note: string | null
}

export interface OperatorMutabakati {
  operatorId: string
  name: string
  expected: TlTutar
  received: TlTutar
  unpriced: number
  entries: MutabakatKaydi[]
}

export interface PersonelMutabakati {
  userId: string
  phone: string | null
  owner: boolean
  earned: TlTutar
  paid: TlTutar
  entries: MutabakatKaydi[]
}

export interface HatMutabakati {
  owner: boolean
  /** For the owner only. */
  operators?: OperatorMutabakati[]
  /** Others find their own row. */
  staff: PersonelMutabakati[]
}
