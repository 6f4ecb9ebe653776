import type { HatAyi, HatAyOzeti, HatGrubu, HatSaticisi, HatSatisKaydi } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import {
  ayriHesaplar,
  type HatDefteri,
  type HatHesabi,
  hatDefteri,
  hesapla,
  uyeninDefteri,
} from './aylikPrim'
import { hatKatalogu } from './katalog'
import { hatUyeleri } from './uyeler'

interface Bakis {
  shopId: string
  ay: string
  goren: string
  /** The owner sees all; others their own sales, and nothing of the shop's side. */
  sahip: boolean
}

export function hatAyi(db: Veritabani, bakis: Bakis): HatAyi {
  const { shopId, ay, goren, sahip } = bakis
  const defter = hatDefteri(db, shopId, ay)
  const sales = aydakiSatislar(db, bakis)
  const gorulen = sahip ? defter : uyeninDefteri(defter, goren)
  return {
    summary: {
      canceled: sales.filter(({ canceledAt }) => canceledAt).length,
      ...ozet(gorulen, sahip),
      ...gruplar(db, shopId, gorulen, sahip),
      ...(sahip && { bySeller: saticilar(db, shopId, gorulen) }),
    },
    sales,
  }
}

type Toplamlar = Omit<HatAyOzeti, 'canceled' | 'byOperator' | 'byKind' | 'bySeller'>

function ozet(defter: HatDefteri, sahip: boolean): Toplamlar {
  const { qty, unpriced, temel, kademe, kesinti, net } = hesapla(defter)
  const dukkanin = (tutar: number) => (sahip ? tl(tutar) : null)
  return {
    qty,
    unpriced,
    shopTry: dukkanin(temel.shop),
    staffTry: tl(temel.staff),
    tierShopTry: dukkanin(kademe.shop),
    tierStaffTry: tl(kademe.staff),
    clawShopTry: dukkanin(kesinti.shop),
    clawStaffTry: tl(kesinti.staff),
    netShopTry: dukkanin(net.shop),
    netStaffTry: tl(net.staff),
    clawbacks: defter.kesintiler.map(
      ({ id, operatorId, kindId, qty, at, month, clawedAt, clawReason, tutar }) => ({
        id,
        operatorId,
        kindId,
        qty,
        soldAt: at,
        saleMonth: month,
        createdAt: clawedAt,
        reason: clawReason,
        shopTry: dukkanin(tutar.shop),
        staffTry: tl(tutar.staff),
      }),
    ),
  }
}

/** What was sold of each operator and kind, in the order of the shop's lists. */
function gruplar(
  db: Veritabani,
  shopId: string,
  { satislar }: HatDefteri,
  sahip: boolean,
): Pick<HatAyOzeti, 'byOperator' | 'byKind'> {
  const { operators, kinds } = hatKatalogu(db, shopId)
  const grupla = (liste: typeof operators, grup: 'operatorId' | 'kindId'): HatGrubu[] => {
    const hesaplar = ayriHesaplar({ satislar, kesintiler: [] }, grup)
    return liste.flatMap(({ id, name }) => {
      const hesap = hesaplar.get(id)
      if (!hesap) return []
      const { qty, temel } = hesap
      return [{ id, name, qty, shopTry: sahip ? tl(temel.shop) : null, staffTry: tl(temel.staff) }]
    })
  }
  return { byOperator: grupla(operators, 'operatorId'), byKind: grupla(kinds, 'kindId') }
}

/** Whoever has sold most comes first. */
function saticilar(db: Veritabani, shopId: string, defter: HatDefteri): HatSaticisi[] {
  const uyeler = hatUyeleri(db, shopId)
  const satici = ([userId, { qty, temel, kademe, kesinti }]: [string, HatHesabi]): HatSaticisi => ({
    userId,
    owner: uyeler.get(userId)?.role === 'owner',
    phone: uyeler.get(userId)?.phone ?? null,
    qty,
    shopTry: tl(temel.shop),
    staffTry: tl(temel.staff),
    tierStaffTry: tl(kademe.staff),
    clawStaffTry: tl(kesinti.staff),
  })
  return [...ayriHesaplar(defter, 'userId')].map(satici).sort((a, b) => b.qty - a.qty)
}

type SatisSatiri = Omit<HatSatisKaydi, 'priced' | 'shopTry' | 'staffTry'> &
  Record<'shop' | 'staff', number | null>

/** Newest first, cancelled ones too. */
const aydakiSatislar = (db: Veritabani, { shopId, ay, goren, sahip }: Bakis): HatSatisKaydi[] =>
  db
    .hepsi<SatisSatiri>(
      `SELECT s.id, operatorId, kindId, qty, at AS soldAt, u.phone AS sellerPhone,
         p.docNo AS documentNo, shop * qty AS shop, staff * qty AS staff, canceledAt,
         s.cancelReason, clawedAt, clawMonth, clawReason, enc
       FROM line_sales s LEFT JOIN users u ON u.id = userId
       LEFT JOIN trade_papers p ON p.id = documentId
       WHERE s.shopId = ? AND month = ? AND (? OR userId = ?) ORDER BY at DESC`,
      shopId,
      ay,
      sahip,
      goren,
    )
    .map(({ shop, staff, ...satis }) => ({
      ...satis,
      priced: shop !== null,
      shopTry: sahip && shop !== null ? tl(shop) : null,
      staffTry: staff === null ? null : tl(staff),
    }))
