import { randomUUID } from 'node:crypto'
import type { PriceAlertBody } from '@/contract'
import {
  ALARM_SINIRI,
  type AlarmlarYaniti,
  type AlarmTuru,
  eskiMi,
  type FiyatAlarmi,
  fmtTryKisa,
  type TlTutar,
} from '@/domain'
import { hesabaBildir } from '../../bildirim'
import { bulunamadi, cakisma } from '../../hata'
import { pazarOku } from '../../katalog/pazar'
import { sifirSatirlari } from '../../katalog/sifirFiyat'
import type { Veritabani } from '../../veritabani'
import { iso } from '../../zaman'
import { type AlarmDurumu, type AlarmEngeli, alarmKarari, alarmKurulabilir } from './alarm'
import { tutarDuzelt } from './telefonum'

/** What people want to be told of the price of a phone. */
export const ALARM_SEMASI = `
  CREATE TABLE price_alerts (
    id TEXT PRIMARY KEY, userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    catalogId TEXT NOT NULL REFERENCES catalog (id), kind TEXT NOT NULL, targetTry TEXT,
    changePct INTEGER, refTry TEXT, lastFiredAt TEXT);
  CREATE INDEX price_alerts_user ON price_alerts (userId);
`

type AlarmSatiri = AlarmDurumu &
  Pick<FiyatAlarmi, 'id' | 'brand' | 'model' | 'storageGb' | 'lastFiredAt'> & {
    userId: string
    catalogId: string
    active: number
  }

const ALARMLAR = `
  SELECT a.*, brand, model, storageGb, active
  FROM price_alerts a JOIN catalog c ON c.id = catalogId JOIN phone_models m ON m.id = modelId
`

/** Today's price of the kind that an alarm follows, as the price lists show it. */
function izlenenFiyat(
  db: Veritabani,
  { catalogId, kind }: { catalogId: string; kind: AlarmTuru },
  simdi: number,
): TlTutar | null {
  const telefon = pazarOku(db, simdi).get(catalogId)
  return (kind === 'new_below' ? telefon?.sifirTry : telefon?.ikinciTry) ?? null
}

/**
 * The price by which an alarm is judged, when it is set and ever after. A new price that nobody has seen for
 * days is worth showing, but no news.
 */
function alarminFiyati(
  db: Veritabani,
  alarm: { catalogId: string; kind: AlarmTuru },
  simdi: number,
): TlTutar | null {
  const sifir = alarm.kind === 'new_below' && sifirSatirlari(db, simdi).get(alarm.catalogId)
  return sifir && eskiMi(sifir) ? null : izlenenFiyat(db, alarm, simdi)
}

/** The newest first. */
export function alarmlarim(db: Veritabani, userId: string, simdi: number): AlarmlarYaniti {
  const alarmlar = db.hepsi<AlarmSatiri>(
    `${ALARMLAR} WHERE userId = ? ORDER BY a.rowid DESC`,
    userId,
  )
  return {
    items: alarmlar.map(({ userId: _, catalogId, refTry, active, ...alarm }) => ({
      ...alarm,
      active: Boolean(active),
      nowTry: izlenenFiyat(db, { ...alarm, catalogId }, simdi),
    })),
    limit: ALARM_SINIRI,
  }
}

export function alarmKur(
  db: Veritabani,
  userId: string,
  govde: PriceAlertBody,
  simdi: number,
): void {
  const { catalogId, kind } = govde
  const targetTry = kind === 'new_below' ? tutarDuzelt(govde.targetTry) : null
  const changePct = kind === 'used_change' ? govde.changePct : null
  if (!pazarOku(db, simdi).has(catalogId)) throw bulunamadi('Bu telefon listede yok.')
  const sayi = db.tek<{ adet: number }>(
    'SELECT count(*) AS adet FROM price_alerts WHERE userId = ?',
    userId,
  )
  if (sayi && sayi.adet >= ALARM_SINIRI) {
    const mesaj = `En çok ${ALARM_SINIRI} alarm kurabilirsiniz. Yenisi için birini silin.`
    throw cakisma('alarm_siniri', mesaj)
  }
  const fiyat = alarminFiyati(db, govde, simdi)
  const karar = alarmKurulabilir(kind, targetTry, fiyat)
  if (!karar.ok) throw cakisma(karar.neden, ENGEL_METNI[karar.neden](fiyat))
  db.ekle('price_alerts', {
    id: randomUUID(),
    userId,
    catalogId,
    kind,
    targetTry,
    changePct,
    // The screen promises a notice when the price moves from where it is now.
    refTry: kind === 'used_change' ? fiyat : null,
  })
}

const ENGEL_METNI: Readonly<Record<AlarmEngeli, (fiyat: TlTutar | null) => string>> = {
  zaten_altinda: (fiyat) =>
    `Sıfır fiyatı şu an ${fmtTryKisa(fiyat ?? '')}. Daha düşük bir tutar yazın.`,
  ikinci_el_yok: () =>
    'Bu telefon için henüz yeterli ikinci el satışı yok; ikinci el alarmı kurulamaz.',
}

export function alarmSil(db: Veritabani, userId: string, id: string): void {
  db.yaz('DELETE FROM price_alerts WHERE id = ? AND userId = ?', id, userId)
}

/** Tells everybody whose price has come. */
export function alarmlaraBak(db: Veritabani, simdi: number): void {
  for (const alarm of db.hepsi<AlarmSatiri>(`${ALARMLAR} WHERE active = 1`)) {
    const { id, userId, kind, brand, model, storageGb, targetTry } = alarm
    const value = alarminFiyati(db, alarm, simdi)
    const { fire, refTry, neden: reason, yuzde: pct } = alarmKarari(alarm, value, simdi)
    const lastFiredAt = fire ? iso(simdi) : alarm.lastFiredAt
    db.yaz(
      'UPDATE price_alerts SET refTry = ?, lastFiredAt = ? WHERE id = ?',
      refTry,
      lastFiredAt,
      id,
    )
    if (!fire) continue
    const fiyat = { kind, reason, value_try: value, target_try: targetTry, pct }
    const veri = { brand, model, storage_gb: storageGb, ...fiyat }
    hesabaBildir(db, userId, { kind: 'pricing.alert', veri }, simdi)
  }
}
