import { randomUUID } from 'node:crypto'
import {
  bugun,
  deviceLabel,
  docAad,
  gunKaydir,
  type KisiIcerigi,
  kaporaAad,
  type OdemeYolu,
  type TradeDocPayload,
} from '@/domain'
import type { IsletmeMuhru } from '../anahtarlar'
import { ornekKisi } from '../belge/doldur/kisiler'
import { type GecmisOdeme, kurus } from '../kasa'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { DAKIKA, GUN, iso } from '../zaman'
import { KAPORA_YERLERI, kaporaAnahtari } from './mahsup'
import type { KaporaSatiri } from './tablo'

/** Deposits of a shop that is set up with a past: they fit the phones that it had and has. */

interface KaporaGecmisi {
  shopId: string
  muhur: IsletmeMuhru
}

const SATILAN = 16
const VAZGECILEN = 10
/** Days from today until the last one. */
const ETKIN = [-2, -1, 0, 1, 2, 3, 6, 10]
const URUNLER = ['active', 'active', 'sold', 'sold', 'refunded', 'kept'] as const

/** A phone's stay in the shop. */
interface Telefon {
  imeiBidx: string
  deviceId: string
  brand: string
  model: string
  storageGb: number
  gelis: number
  gidis: number
  /** What the shop got for it. */
  amount: number
  docId: string | null
  lookupId: string
  docEnc: string
}

const TELEFON = `SELECT s.imeiBidx, s.id AS deviceId, brand, model, storageGb, acquiredAt,
    p.createdAt AS soldAt, d.amount, d.id AS docId, d.lookupId, d.encPayload AS docEnc
  FROM stock_devices s JOIN catalog c ON c.id = s.fields ->> 'catalogId'
  JOIN phone_models m ON m.id = modelId`

export function kaporaDoldur(
  db: Veritabani,
  { shopId, muhur }: KaporaGecmisi,
  simdi: number,
): void {
  const sans = rastgele('kaporalar')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const tutar = () => 500 * 100 * (1 + Math.floor(sans() * 6))

  function yaz(
    satir: Omit<Partial<KaporaSatiri>, 'createdAt' | 'closedAt'> & { label: string },
    { an, kapanis }: { an: number; kapanis?: number },
    musteri = musteriYap(sans),
  ): void {
    const id = randomUUID()
    db.ekle('reserve_reservations', {
      id,
      shopId,
      qty: 1,
      deposit: tutar(),
      dueOn: gunKaydir(bugun(an), sec([3, 3, 7])),
      createdAt: iso(an),
      closedAt: kapanis && iso(kapanis),
      reminded: kapanis !== undefined,
      ...satir,
      ...muhur.muhurle(kaporaAad(shopId, id), musteri),
    })
  }
  const telefonu = ({ imeiBidx, deviceId, ...telefon }: Telefon) => ({
    label: deviceLabel(telefon),
    imeiBidx,
    deviceId,
  })

  db.islem(() => {
    const satilanlar = satilanTelefonlar(db, shopId, 5 * GUN)
    const adim = Math.floor(satilanlar.length / (SATILAN + VAZGECILEN))
    satilanlar
      .filter((_, sira) => sira % adim === 0)
      .slice(0, SATILAN + VAZGECILEN)
      .forEach((telefon, sira) => {
        const { gelis, gidis, amount, docId, lookupId, docEnc } = telefon
        if (sira % 13 < 8) {
          const alici = (muhur.ac(docAad(shopId, lookupId), docEnc) as TradeDocPayload).party
          const musteri = { ad: alici.fullName, telefon: alici.phone, not: null }
          const satis = { status: 'sold', saleDocId: docId, price: amount } as const
          const anlar = { an: gidis - 2 * GUN, kapanis: gidis + 3 * DAKIKA }
          yaz({ ...telefonu(telefon), ...satis }, anlar, musteri)
        } else {
          const status = sec(['refunded', 'kept'] as const)
          yaz({ ...telefonu(telefon), status }, { an: gelis + GUN, kapanis: gelis + 4 * GUN })
        }
      })

    const eldekiler = db.hepsi<Telefon & { acquiredAt: string }>(
      `${TELEFON} JOIN trade_documents d ON d.id = purchaseId JOIN trade_papers p ON p.id = paperId
       WHERE s.shopId = ? AND onHand ORDER BY acquiredAt LIMIT ?`,
      shopId,
      ETKIN.length,
    )
    eldekiler.forEach((telefon, sira) => {
      const kalan = ETKIN[sira] ?? 0
      const an = Math.max(Date.parse(telefon.acquiredAt) + DAKIKA, simdi - (4 + sira) * GUN)
      const dueOn = gunKaydir(bugun(simdi), kalan)
      yaz({ ...telefonu(telefon), dueOn, price: telefon.amount + kurus('4000.00') }, { an })
    })

    const urunler = db.hepsi<{ productId: string; label: string }>(
      `SELECT id AS productId, name AS label FROM stock_products
       WHERE shopId = ? AND active ORDER BY sortName`,
      shopId,
    )
    if (!urunler.length) return
    URUNLER.forEach((status, sira) => {
      const an = simdi - (status === 'active' ? 2 : 20 * sira) * GUN
      const kapanis = status === 'active' ? undefined : an + 2 * GUN
      const deposit = kurus('100.00') * (1 + sira)
      yaz({ ...sec(urunler), status, deposit, qty: 1 + (sira % 3) }, { an, kapanis })
    })
  })
}

/** The oldest first. Each was in the shop for a while. */
const satilanTelefonlar = (db: Veritabani, shopId: string, enAz: number): Telefon[] =>
  db
    .hepsi<Telefon & Record<'acquiredAt' | 'soldAt', string>>(
      `${TELEFON} JOIN trade_documents d ON d.deviceId = s.id JOIN trade_papers p ON p.id = paperId
       WHERE s.shopId = ? AND kind = 'sale' AND status = 'issued' AND deviceCount IS NULL
         AND swapId IS NULL ORDER BY p.createdAt`,
      shopId,
    )
    .map((telefon) => ({
      ...telefon,
      gelis: Date.parse(telefon.acquiredAt),
      gidis: Date.parse(telefon.soldAt),
    }))
    .filter(({ gelis, gidis }) => gidis - gelis > enAz)

function musteriYap(sans: () => number): KisiIcerigi {
  const { fullName: ad, phone } = ornekKisi(sans)
  const not = sans() < 0.2 ? 'Kalanını maaş günü getirecek' : null
  return { ad, telefon: sans() < 0.9 ? phone : null, not }
}

/**
 * What they brought in and gave back, for the cash book. `digerleri` has the money of the sales, which gets
 * the way of its deposit: an offset goes the same way.
 */
export function kaporaOdemeleri(
  db: Veritabani,
  { shopId, userId }: { shopId: string; userId: string },
  digerleri: readonly GecmisOdeme[],
): GecmisOdeme[] {
  const sans = rastgele('kapora ödemeleri')
  const yollar = new Map<string | undefined, OdemeYolu>()
  const kaporalar = db
    .hepsi<KaporaSatiri & { paperId: string | null }>(
      `SELECT r.*, d.docNo AS saleDocNo, paperId FROM reserve_reservations r
       LEFT JOIN trade_documents d ON d.id = r.saleDocId WHERE r.shopId = ? ORDER BY r.createdAt`,
      shopId,
    )
    .flatMap((kapora): GecmisOdeme[] => {
      const { id, deposit: amount, status, createdAt, closedAt, saleDocNo, paperId } = kapora
      const method = sans() < 0.6 ? 'nakit' : 'havale'
      if (paperId) yollar.set(`belge:${paperId}`, method)
      const repeatKey = kaporaAnahtari(id, 1)
      const ortak = { userId, amount, method } as const
      const an = Date.parse(createdAt) + DAKIKA
      const alinan = { ...ortak, ...KAPORA_YERLERI.deposit, an, repeatKey }
      if (!closedAt || status === 'kept') return [alinan]
      const cikis = {
        ...ortak,
        an: Date.parse(closedAt) + DAKIKA,
        neyin: repeatKey,
        repeatKey: kaporaAnahtari(id, 2),
      }
      return [
        alinan,
        status === 'refunded'
          ? { ...cikis, ...KAPORA_YERLERI.refund }
          : { ...cikis, ...KAPORA_YERLERI.offset, refNo: saleDocNo ?? undefined },
      ]
    })
  const satislar = digerleri.map((odeme) => ({
    ...odeme,
    method: yollar.get(odeme.repeatKey) ?? odeme.method,
  }))
  return [...satislar, ...kaporalar]
}
