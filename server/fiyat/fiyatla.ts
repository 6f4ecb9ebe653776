import type { SuggestionBody } from '@/contract'
import type { TahminYaniti, UsedBaseRef } from '@/domain'
import { bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'
import { sonCarpanlar } from './carpanKaydi'
import { DAYANAKSIZ, fiyatDayanagi, telefonBul } from './dayanak/dayanak'
import { sonIslemler } from './islem'
import { sonKur } from './kur/kurKaydi'
import { suggestPrice } from './model/agModeli'
import type { UsedBase } from './model/girdi'
import { red, yeniMi } from './model/kosul'
import { isAbroad } from './model/kuralModeli'

/** The price of a phone today. `city` is the province of the shop that asks, or null for a guest. */
export function fiyatla(
  db: Veritabani,
  { catalogId, condition }: SuggestionBody,
  city: string | null,
  simdi: number,
): TahminYaniti {
  const telefon = telefonBul(db, catalogId)
  if (!telefon) throw bulunamadi('Bu telefon listede yok.')
  const factors = sonCarpanlar(db)
  if (!factors) return red('no_factors')
  const { family, releaseMonth } = telefon
  const yeni = yeniMi(condition.deviceKind)
  // The loss of value of a phone without a release can't be told either.
  if (!family || !(releaseMonth || yeni)) return red('no_family')

  // Only trades of others like it tell what a phone from abroad is worth.
  const { ref, ...dayanak } = isAbroad(condition.registration)
    ? DAYANAKSIZ
    : fiyatDayanagi(db, telefon, { factors, yeni }, simdi)
  const fiyat = suggestPrice({
    catalog: { ...telefon, ...dayanak, family },
    condition,
    factors,
    now: simdi,
    rate: sonKur(db),
    network: sonIslemler(db, catalogId, city, simdi),
  })
  return fiyat.ok ? { ...fiyat, ref, usedBase: tabanOzeti(dayanak.usedBase) } : fiyat
}

function tabanOzeti(taban: UsedBase | null): UsedBaseRef | null {
  if (!taban) return null
  const { kind, storageGb, setAt, estimated, model, refurb } = taban
  return { kind, storageGb, setAt, estimated, model, ...(refurb && { refurb }) }
}
