import { kurus } from '../../kasa'
import { hafizaYaz, modelYaz } from '../../katalog/katalog'
import { sifirFiyatYaz } from '../../katalog/sifirFiyat'
import type { Veritabani } from '../../veritabani'
import { iso } from '../../zaman'
import { carpanlarYaz } from '../carpanKaydi'
import { kurYaz } from '../kur/kurKaydi'
import type { PriceModelInput } from '../model/girdi'

/** For tests: writes down all that a worked example is worked out from, and gives its phone's id. */
export function ornekYaz(
  db: Veritabani,
  model: string,
  { catalog, factors, now, rate, network }: PriceModelInput,
): string {
  const { family, releaseMonth, refProxy, refNewPriceTry, refurbCapTry, usedBase } = catalog
  db.yaz("INSERT OR IGNORE INTO phone_brands (name) VALUES ('Alfa')")
  const modelId = modelYaz(db, { brand: 'Alfa', model, releaseDate: `${releaseMonth}-20`, family })
  const catalogId = hafizaYaz(db, modelId, refProxy?.toStorageGb ?? catalog.storageGb ?? 0)
  const satilan = refProxy ? hafizaYaz(db, modelId, refProxy.fromStorageGb) : catalogId
  const gorulen = { store: 'Ada', observedAt: iso(now) }

  carpanlarYaz(db, factors)
  db.yaz('DELETE FROM exchange_rates')
  if (rate) kurYaz(db, rate)
  if (refNewPriceTry) {
    const amount = kurus(refNewPriceTry)
    sifirFiyatYaz(db, { catalogId: satilan, kind: 'market', amount, ...gorulen })
  }
  if (refurbCapTry) {
    const fiyat = { priceTry: refurbCapTry, usdTry: rate?.usdTry }
    db.ekle('refurb_prices', { catalogId, ...fiyat, ...gorulen })
  }
  if (usedBase) {
    const { buyTry, sellTry, usdTry, setAt, condition } = usedBase
    const fiyat = { source: 'liste', buyTry, sellTry, usdTry, setAt }
    db.ekle('used_bases', { catalogId, ...fiyat, condition: JSON.stringify(condition) })
  }
  for (const kind of ['sale', 'purchase'] as const) {
    for (const islem of network?.[kind] ?? []) {
      db.ekle('phone_trades', {
        catalogId,
        kind,
        at: islem.observedAt,
        shopId: islem.shop,
        city: islem.local ? 'İzmir' : 'Bursa',
        amount: kurus(islem.priceTry),
        usdTry: islem.usdTry,
        days: islem.days ?? undefined,
        condition: JSON.stringify(islem.condition),
      })
    }
  }
  return catalogId
}
