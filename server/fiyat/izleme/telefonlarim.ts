import { randomUUID } from 'node:crypto'
import type { OwnedPhoneBody } from '@/contract'
import {
  fiyatKosulu,
  kasaSaati,
  TELEFON_SINIRI,
  type TelefonlarimYaniti,
  type TelefonumKaydi,
  type TlTutar,
} from '@/domain'
import { hesabaBildir } from '../../bildirim'
import type { BildirimTuru } from '../../bildirimMetni'
import { cakisma } from '../../hata'
import type { Veritabani } from '../../veritabani'
import { iso } from '../../zaman'
import { fiyatla } from '../fiyatla'
import {
  degerOrtasi,
  degisimYuzdesi,
  type GarantiHatirlatmasi,
  garantiHatirlatmasi,
  garantiKalanGun,
  telefonDegerKarari,
  telefonDurumu,
  tutarDuzelt,
} from './telefonum'

/**
 * The phones that people own. `firstValueTry` is what the phone was worth when it was added, `refTry`
 * what it was worth when its owner last heard of it, and `reminded` the last reminder of its warranty.
 */
export const TELEFONUM_SEMASI = `
  CREATE TABLE owned_phones (
    id TEXT PRIMARY KEY, userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    catalogId TEXT NOT NULL REFERENCES catalog (id), purchasedOn TEXT NOT NULL,
    purchasePriceTry TEXT, warrantyUntil TEXT, firstValueTry TEXT, refTry TEXT, lastFiredAt TEXT,
    reminded INTEGER);
  CREATE INDEX owned_phones_user ON owned_phones (userId);
`

type TelefonSatiri = Omit<
  TelefonumKaydi,
  'active' | 'value' | 'valueReason' | 'change' | 'warrantyDaysLeft'
> & {
  userId: string
  catalogId: string
  active: number
  firstValueTry: TlTutar | null
  refTry: TlTutar | null
  lastFiredAt: string | null
  reminded: GarantiHatirlatmasi | null
}

const TELEFONLAR = `
  SELECT t.*, brand, model, storageGb, active
  FROM owned_phones t JOIN catalog c ON c.id = catalogId JOIN phone_models m ON m.id = modelId
`

type Deger = Pick<TelefonumKaydi, 'value' | 'valueReason'>

/** What shops would pay for it today. */
function degeri(
  db: Veritabani,
  { catalogId, warrantyUntil }: Pick<TelefonSatiri, 'catalogId' | 'warrantyUntil'>,
  simdi: number,
): Deger {
  const condition = fiyatKosulu(telefonDurumu(warrantyUntil, simdi))
  const tahmin = fiyatla(db, { catalogId, condition }, null, simdi)
  if (!tahmin.ok) return { value: null, valueReason: tahmin.reason }
  const { buyMinTry: minTry, buyMaxTry: maxTry } = tahmin
  return { value: { midTry: degerOrtasi(minTry, maxTry), minTry, maxTry }, valueReason: null }
}

const IZLENMIYOR: Deger = { value: null, valueReason: null }

/** The newest first. */
export function telefonlarim(db: Veritabani, userId: string, simdi: number): TelefonlarimYaniti {
  const telefonlar = db.hepsi<TelefonSatiri>(
    `${TELEFONLAR} WHERE userId = ? ORDER BY t.rowid DESC`,
    userId,
  )
  return {
    items: telefonlar.map((telefon) => {
      const { id, brand, model, storageGb, purchasedOn, purchasePriceTry, warrantyUntil } = telefon
      const deger = telefon.active ? degeri(db, telefon, simdi) : IZLENMIYOR
      const base = purchasePriceTry ? 'purchase' : 'added'
      const pct = degisimYuzdesi(
        purchasePriceTry ?? telefon.firstValueTry,
        deger.value?.midTry ?? null,
      )
      return {
        id,
        brand,
        model,
        storageGb,
        active: Boolean(telefon.active),
        ...deger,
        change: pct === null ? null : { pct, base },
        purchasedOn,
        purchasePriceTry,
        warrantyUntil,
        warrantyDaysLeft: garantiKalanGun(warrantyUntil, simdi),
      }
    }),
    limit: TELEFON_SINIRI,
  }
}

export function telefonEkle(
  db: Veritabani,
  userId: string,
  { purchasePriceTry, ...telefon }: OwnedPhoneBody,
  simdi: number,
): void {
  const { value } = degeri(db, telefon, simdi)
  const sayi = db.tek<{ adet: number }>(
    'SELECT count(*) AS adet FROM owned_phones WHERE userId = ?',
    userId,
  )
  if (sayi && sayi.adet >= TELEFON_SINIRI) {
    const mesaj = `En çok ${TELEFON_SINIRI} telefon eklenebilir. Yenisi için birini kaldırın.`
    throw cakisma('telefon_siniri', mesaj)
  }
  const firstValueTry = value?.midTry
  db.ekle('owned_phones', {
    id: randomUUID(),
    userId,
    ...telefon,
    purchasePriceTry: tutarDuzelt(purchasePriceTry),
    firstValueTry,
    refTry: firstValueTry,
  })
}

export function telefonCikar(db: Veritabani, userId: string, id: string): void {
  db.yaz('DELETE FROM owned_phones WHERE id = ? AND userId = ?', id, userId)
}

/** A warranty comes a day nearer at midnight, and nobody wants to hear of that before the morning. */
const SABAH = '09'

/** Tells owners of what their phones are worth now, and of warranties that are about to end. */
export function telefonlaraBak(db: Veritabani, simdi: number): void {
  const sabahOldu = kasaSaati(simdi) >= SABAH
  for (const telefon of db.hepsi<TelefonSatiri>(TELEFONLAR)) {
    const { id, userId, brand, model, storageGb, warrantyUntil } = telefon
    const bildir = (kind: BildirimTuru, veri: object) =>
      hesabaBildir(
        db,
        userId,
        { kind, veri: { brand, model, storage_gb: storageGb, ...veri } },
        simdi,
      )

    const { value } = telefon.active ? degeri(db, telefon, simdi) : IZLENMIYOR
    const midTry = value?.midTry ?? null
    const karar = telefonDegerKarari(telefon.refTry, telefon.lastFiredAt, midTry, simdi)
    const hatirlatma = sabahOldu
      ? garantiHatirlatmasi(warrantyUntil, telefon.reminded, simdi)
      : null
    db.yaz(
      `UPDATE owned_phones SET firstValueTry = coalesce(firstValueTry, ?), refTry = ?,
         lastFiredAt = ?, reminded = coalesce(?, reminded) WHERE id = ?`,
      midTry,
      karar.refTry,
      karar.fire ? iso(simdi) : telefon.lastFiredAt,
      hatirlatma,
      id,
    )
    if (karar.fire) {
      bildir('pricing.phone_value', { reason: karar.neden, pct: karar.yuzde, value_try: midTry })
    }
    if (hatirlatma) {
      const days_left = garantiKalanGun(warrantyUntil, simdi)
      bildir('pricing.warranty', { days_left, warranty_until: warrantyUntil })
    }
  }
}
