import type { Veritabani } from '../../veritabani'
import type { YenilenmisFiyat } from './yenilenmis'

/** What stores ask for refurbished phones, with the rate of the day it was seen. */
export const YENILENMIS_SEMASI = `
  CREATE TABLE refurb_prices (
    catalogId TEXT NOT NULL REFERENCES catalog (id), store TEXT NOT NULL, priceTry TEXT NOT NULL,
    usdTry TEXT NOT NULL, observedAt TEXT NOT NULL, PRIMARY KEY (catalogId, store));
`

/** Of a model in all its sizes. */
export const yenilenmisFiyatlar = (db: Veritabani, modelId: number) =>
  db.hepsi<YenilenmisFiyat>(
    `SELECT storageGb, store, priceTry, usdTry, observedAt
     FROM catalog c JOIN refurb_prices ON catalogId = c.id WHERE modelId = ?`,
    modelId,
  )
