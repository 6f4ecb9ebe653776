import { z } from 'zod'
import { MoneyField } from '@/contract'
import { fmtTry, gunKapatilir, kapanisFormu, type TlTutar } from '@/domain'
import { alanHatasi, cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { kurus, tl } from './tutar'

/** The count that ends a day. From then on no feature adds or cancels a move of that day. */
export const KAPANIS_SEMASI = `
  CREATE TABLE cash_closings (
    shopId TEXT NOT NULL REFERENCES shops (id), day TEXT NOT NULL, counted INTEGER NOT NULL,
    expected INTEGER NOT NULL, reason TEXT, PRIMARY KEY (shopId, day));
`

export const KapanisGovdesi = z.object({
  countedTry: MoneyField,
  reason: z.string().max(200).nullable(),
})

interface Kapanis {
  day: string
  counted: number
  expected: number
  reason: string | null
}

/** The latest count up to a day; without a day, of all. */
const sonKapanis = (db: Veritabani, shopId: string, gun = '9') =>
  db.tek<Kapanis>(
    'SELECT * FROM cash_closings WHERE shopId = ? AND day <= ? ORDER BY day DESC LIMIT 1',
    shopId,
    gun,
  )

export const sonKapananGun = (db: Veritabani, shopId: string): string | null =>
  sonKapanis(db, shopId)?.day ?? null

export function kapanisOku(db: Veritabani, shopId: string, gun: string) {
  const kapanis = sonKapanis(db, shopId, gun)
  if (kapanis?.day !== gun) return null
  const { counted, expected, reason } = kapanis
  return {
    countedTry: tl(counted),
    expectedTry: tl(expected),
    diffTry: tl(counted - expected),
    reason,
  }
}

export const gunKapali = (db: Veritabani, shopId: string, gun: string): boolean =>
  kapanisOku(db, shopId, gun) !== null

/** Whether a count covers that day, made on it or later: then its cash must not change any more. */
export const gunSayildi = (db: Veritabani, shopId: string, gun: string): boolean =>
  gun <= (sonKapananGun(db, shopId) ?? '')

/** The cash that should lie in the drawer at the end of a day: the last count and the cash since. */
export function kasadaBeklenen(db: Veritabani, shopId: string, gun: string): TlTutar {
  const sayim = sonKapanis(db, shopId, gun)
  const sonrasi = db.tek<{ nakit: number }>(
    `SELECT coalesce(sum(iif(dir = 'giris', amount, -amount)), 0) AS nakit FROM cash_moves
     WHERE shopId = ? AND day > ? AND day <= ? AND method = 'nakit' AND canceledAt IS NULL`,
    shopId,
    sayim?.day ?? '',
    gun,
  )
  return tl((sayim?.counted ?? 0) + (sonrasi?.nakit ?? 0))
}

export function gunuKapat(
  db: Veritabani,
  shopId: string,
  { gun, bugun }: { gun: string; bugun: string },
  { countedTry, reason }: z.infer<typeof KapanisGovdesi>,
) {
  const kapali = gunKapali(db, shopId, gun)
  if (!gunKapatilir({ gun, bugun, kapali })) {
    throw cakisma(
      'kapatilamaz',
      kapali ? 'Bu günün gün sonu zaten yapılmış.' : 'Gün sonu, o gün başlamadan yapılamaz.',
    )
  }
  const beklenen = kasadaBeklenen(db, shopId, gun)
  const form = kapanisFormu(beklenen, { sayilan: countedTry, gerekce: reason ?? '' })
  if (!form.govde) {
    // The phone may have read the day before another one added a move to it.
    throw alanHatasi(
      'reason',
      `Kasada şimdi ${fmtTry(beklenen)} bekleniyor. Sayım tutmuyorsa en az 3 harflik gerekçe yazın.`,
    )
  }
  db.ekle('cash_closings', {
    shopId,
    day: gun,
    counted: kurus(form.govde.countedTry),
    expected: kurus(beklenen),
    reason: form.govde.reason,
  })
  return kapanisOku(db, shopId, gun)
}
