import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { muhurlu } from '@/contract'
import {
  bugun,
  fmtDate,
  gununEngeli,
  type KasaHareketi,
  type KasaKaynagi,
  type KasaYonu,
  kasaKaynakAdi,
  kaynakEngeli,
  ODEME_YOLLARI,
  type OdemeYolu,
  type TlTutar,
} from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso, siradakiAn } from '../zaman'
import { gunKapali, sonKapananGun } from './kapanis'
import { adiylaKategori, kategoriler, YonField } from './kategori'
import { kurus, TutarField, tl } from './tutar'

/** The index holds all that totals need, so that they never touch the moves themselves. */
export const HAREKET_SEMASI = `
  CREATE TABLE cash_moves (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id),
    userId TEXT REFERENCES users (id) ON DELETE SET NULL, day TEXT NOT NULL, at TEXT NOT NULL,
    dir TEXT NOT NULL, amount INTEGER NOT NULL, method TEXT NOT NULL,
    categoryId TEXT NOT NULL REFERENCES cash_categories (id), source TEXT, refNo TEXT,
    repeatKey TEXT, reverses TEXT REFERENCES cash_moves (id), lowers TEXT REFERENCES cash_moves (id),
    canceledAt TEXT, cancelReason TEXT, enc TEXT, keyVersion INTEGER);
  CREATE INDEX cash_moves_day ON cash_moves (
    shopId, day, canceledAt, method, dir, categoryId, amount);
  CREATE UNIQUE INDEX cash_moves_repeat ON cash_moves (shopId, repeatKey)
    WHERE canceledAt IS NULL;
  CREATE INDEX cash_moves_reverses ON cash_moves (reverses) WHERE reverses IS NOT NULL;
  CREATE INDEX cash_moves_lowers ON cash_moves (lowers) WHERE lowers IS NOT NULL;
`

export const HareketGovdesi = muhurlu(2048, {
  id: z.guid(),
  dir: YonField,
  amountTry: TutarField,
  method: z.enum(ODEME_YOLLARI),
  categoryId: z.guid(),
})

export interface YeniHareket {
  shopId: string
  /** The member whose doing it is. */
  userId: string
  dir: KasaYonu
  amountTry: TlTutar
  method: OdemeYolu
  /**
   * By id the one that someone chose, which has to be open; by name the one that a record's money
   * always goes to, whether the shop has closed it, or doesn't have it yet.
   */
  kategori: { id: string } | { ad: string }
  /** Made on the phone when the move has a sealed note, or may be sent again. */
  id?: string
  /** The kind of record behind the move, and the number that people know it by. */
  source?: KasaKaynagi
  refNo?: string
  /**
   * Names what is paid, e.g. "servis:" and the ticket's id. While a move with this key stands, no
   * other is written; once it has been cancelled, the same can be paid again.
   */
  tekrarAnahtari?: string
  /** The move whose money this one gives back. While it stands, that one can't be cancelled. */
  reverses?: string
  /**
   * The payment of a sale from which this deposit is subtracted. While this move stands, that payment can't be
   * cancelled either.
   */
  lowers?: string
  enc?: string
  keyVersion?: number
}

/**
 * The one way for money into the cash book. Call it inside the transaction that writes the record
 * behind the money: a refusal (today's count has been made, there is nothing to pay) then takes the
 * whole call back. The same payment again answers with the move that was written for it.
 */
export function hareketYaz(db: Veritabani, yeni: YeniHareket, simdi: number): KasaHareketi {
  const { shopId, userId, dir, method, enc, keyVersion, tekrarAnahtari } = yeni
  const yazilmis = tekrarAnahtari && kasadakiHareket(db, shopId, tekrarAnahtari)
  if (yazilmis) return hareketOku(db, yazilmis, userId)

  const kategori = kategoriBul(db, yeni)
  const id = yeni.id ?? randomUUID()
  const alanlar = {
    shopId,
    userId,
    dir,
    amount: kurus(yeni.amountTry),
    method,
    categoryId: kategori.id,
    repeatKey: tekrarAnahtari ?? null,
  }
  if (zatenKayitli(db, 'cash_moves', id, alanlar, BASKA_BILGIYLE)) {
    db.yaz('UPDATE cash_moves SET enc = ?, keyVersion = ? WHERE id = ?', enc, keyVersion, id)
    return hareketOku(db, id, userId)
  }

  if ('id' in yeni.kategori && !kategori.active) {
    throw alanHatasi(
      'categoryId',
      `“${kategori.name}” kategorisi kapatılmış. Başka kategori seçin.`,
    )
  }
  if (alanlar.amount <= 0) throw cakisma('tutar_yok', 'Kasaya işlenecek tutar yok.')
  const at = siradakiAn(db, shopId, simdi)
  if (gunKapali(db, shopId, bugun(at))) {
    throw cakisma('gun_kapali', 'Bugünün kasası kapandı; para hareketi yarın yazılabilir.')
  }
  const { source, refNo, reverses, lowers } = yeni
  hareketEkle(db, { id, ...alanlar, at, source, refNo, reverses, lowers, enc, keyVersion })
  return hareketOku(db, id, userId)
}

type KarsiHareket = Pick<YeniHareket, 'shopId' | 'userId' | 'kategori' | 'source' | 'lowers'> & {
  /** The repeat key of the move that is given back, and that of the new one. */
  neyin: string
  tekrarAnahtari: string
  /** Left out: the way it was paid. */
  method?: OdemeYolu
  /** Left out: that of the move. */
  refNo?: string
}

/** Gives back today what a standing move brought in, or takes back what it paid. Null without one. */
export function karsiHareketYaz(
  db: Veritabani,
  { neyin, ...karsi }: KarsiHareket,
  simdi: number,
): KasaHareketi | null {
  const hareket = db.tek<{
    id: string
    dir: KasaYonu
    amount: number
    method: OdemeYolu
    refNo: string | null
  }>(
    'SELECT id, dir, amount, method, refNo FROM cash_moves WHERE id = ?',
    kasadakiHareket(db, karsi.shopId, neyin),
  )
  if (!hareket) return null
  const { id: reverses, dir, amount, method, refNo } = hareket
  return hareketYaz(
    db,
    {
      ...karsi,
      method: karsi.method ?? method,
      refNo: karsi.refNo ?? refNo ?? undefined,
      dir: dir === 'giris' ? 'cikis' : 'giris',
      amountTry: tl(amount),
      reverses,
    },
    simdi,
  )
}

const BASKA_BILGIYLE =
  'Bu hareket ilk yazdığınız bilgilerle kaydedilmiş. Kasadan bakın; yanlışsa iptal edilip yeniden girilir.'

interface HareketAlanlari {
  shopId: string
  userId: string
  dir: KasaYonu
  /** In kuruş. */
  amount: number
  method: OdemeYolu
  categoryId: string
  repeatKey?: string | null
}

interface HareketSatiri extends HareketAlanlari {
  id: string
  at: string
  source?: KasaKaynagi
  refNo?: string
  reverses?: string
  lowers?: string
  canceledAt?: string
  cancelReason?: string
  enc?: string
  keyVersion?: number
}

/** Writes a move unchecked and at any time: only for shops that are set up with a past. */
export function hareketEkle(db: Veritabani, satir: HareketSatiri): void {
  db.ekle('cash_moves', { ...satir, day: bugun(satir.at) })
}

function kategoriBul(db: Veritabani, { shopId, dir, kategori }: YeniHareket) {
  if ('ad' in kategori) return adiylaKategori(db, shopId, dir, kategori.ad)
  const secilen = kategoriler(db, shopId).find(({ id }) => id === kategori.id)
  if (secilen?.dir !== dir) throw alanHatasi('categoryId', 'Kategori seçin.')
  return secilen
}

/** The id of the move that stands in the cash book for a repeat key. */
export const kasadakiHareket = (db: Veritabani, shopId: string, tekrarAnahtari: string) =>
  db.tek<{ id: string }>(
    'SELECT id FROM cash_moves WHERE shopId = ? AND repeatKey = ? AND canceledAt IS NULL',
    shopId,
    tekrarAnahtari,
  )?.id

type OkunanHareket = Omit<KasaHareketi, 'amountTry' | 'mine'> & { amount: number; mine: number }

/** Newest first. The condition comes from the code, never from a request. */
function hareketleriOku(
  db: Veritabani,
  goren: string,
  kosul: string,
  ...degerler: string[]
): KasaHareketi[] {
  const satirlar = db.hepsi<OkunanHareket>(
    `SELECT m.id, dir, amount, method, categoryId, at, source, refNo, u.phone AS byPhone,
       userId IS ? AS mine, canceledAt, cancelReason, enc, keyVersion
     FROM cash_moves m LEFT JOIN users u ON u.id = userId WHERE ${kosul} ORDER BY at DESC`,
    goren,
    ...degerler,
  )
  return satirlar.map(({ amount, mine, ...hareket }) => ({
    ...hareket,
    amountTry: tl(amount),
    mine: Boolean(mine),
  }))
}

function hareketOku(db: Veritabani, id: string, goren: string): KasaHareketi {
  const [hareket] = hareketleriOku(db, goren, 'm.id = ?', id)
  if (!hareket) throw new Error(`No such move: ${id}`)
  return hareket
}

/** A day's moves: all of them for the owner, and for others those that they made. */
export const gununHareketleri = (
  db: Veritabani,
  { shopId, gun, goren, sahip }: { shopId: string; gun: string; goren: string; sahip: boolean },
) =>
  sahip
    ? hareketleriOku(db, goren, 'shopId = ? AND day = ?', shopId, gun)
    : hareketleriOku(db, goren, 'shopId = ? AND day = ? AND userId = ?', shopId, gun, goren)

/**
 * Takes a move out of the totals; it stays in its day's list. Once its money has been counted this is
 * refused, and a record that would have cancelled its payment has to stand as well. Money that was given
 * back already would go out twice.
 */
export function hareketIptalEt(
  db: Veritabani,
  { shopId, id, reason }: { shopId: string; id: string; reason: string },
  simdi: number,
): void {
  const hareket = db.tek<IptalEdilen>(
    'SELECT day, source, dir, method, canceledAt FROM cash_moves WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!hareket) throw bulunamadi('Bu hareket kasada yok.')
  const { day: gun } = hareket
  const engel =
    (hareket.canceledAt && 'Bu hareket zaten iptal edilmiş.') ??
    kaynakEngeli(hareket) ??
    gununEngeli(hareket, {
      gun,
      kapali: gunKapali(db, shopId, gun),
      sonKapanan: sonKapananGun(db, shopId),
    })
  if (engel) throw cakisma('iptal_edilemez', engel)
  const iade = duran(db, 'reverses', id)
  if (iade) {
    throw cakisma(
      'iadesi_var',
      hareket.source === 'tedarikci'
        ? 'Bu ödeme iptal edilmiş, parası sonraki bir günde kasaya dönmüş.'
        : `Önce ${fmtDate(bugun(iade.at))} günkü “${kasaKaynakAdi(iade)}” hareketini iptal edin.`,
    )
  }
  if (duran(db, 'lowers', id)) {
    throw cakisma('mahsubu_var', 'Önce bu satışın kapora mahsubunu iptal edin.')
  }
  db.yaz(
    'UPDATE cash_moves SET canceledAt = ?, cancelReason = ? WHERE id = ?',
    iso(simdi),
    reason,
    id,
  )
}

/** The move that rests on this one. */
const duran = (db: Veritabani, bag: 'reverses' | 'lowers', id: string) =>
  db.tek<Pick<KasaHareketi, 'source' | 'refNo' | 'at'>>(
    `SELECT source, refNo, at FROM cash_moves WHERE ${bag} = ? AND canceledAt IS NULL`,
    id,
  )

interface IptalEdilen {
  day: string
  source: KasaKaynagi | null
  dir: KasaYonu
  method: OdemeYolu
  canceledAt: string | null
}
