import { type AyToplamlari, type GunSonuVerisi, summarizeProfit, tlTopla } from '@/domain'
import { belgeKesenler, belgeToplamlari, satilanCihazlar } from '../belge'
import { hatAyToplami } from '../hat'
import { ayinGiderleri, gununNeti, kasaAyi } from '../kasa'
import { aksesuarAyi, gununFisleri } from '../satis'
import { servisAcanlar, servisAyi, teslimSayisi } from '../servis'
import type { Veritabani } from '../veritabani'
import { acikModuller } from '../yetki'
import { ayDonemi, gunDonemi } from '../zaman'

// What a day and a month have brought. Each area tells of its own records.

export function gunSonu(db: Veritabani, shopId: string, gun: string): GunSonuVerisi {
  const moduller = acikModuller(db, shopId)
  const donem = gunDonemi(gun)
  return {
    ...belgeToplamlari(db, shopId, donem),
    cashNetTry: moduller.has('stock') ? gununNeti(db, shopId, gun) : null,
    serviceDelivered: moduller.has('service') ? teslimSayisi(db, shopId, donem) : null,
    staff: kisiBasi([
      ...belgeKesenler(db, shopId, donem),
      ...servisAcanlar(db, shopId, donem),
      ...gununFisleri(db, shopId, gun),
    ]),
  }
}

function kisiBasi(isler: readonly { userId: string; adet: number }[]): GunSonuVerisi['staff'] {
  const kisiler = Map.groupBy(isler, ({ userId }) => userId)
  return Array.from(kisiler, ([userId, isleri]) => ({
    userId,
    jobs: isleri.reduce((toplam, { adet }) => toplam + adet, 0),
  })).sort((a, b) => b.jobs - a.jobs)
}

export function ayToplamlari(db: Veritabani, shopId: string, ay: string): AyToplamlari {
  const moduller = acikModuller(db, shopId)
  const donem = ayDonemi(ay)
  return {
    month: ay,
    ...belgeToplamlari(db, shopId, donem),
    deviceProfit: cihazKari(satilanCihazlar(db, shopId, donem)),
    service: moduller.has('service') ? servisAyi(db, shopId, donem) : null,
    accessory: moduller.has('stock') ? aksesuarAyi(db, shopId, ay) : null,
    line: moduller.has('operator') ? hatAyToplami(db, shopId, ay) : null,
    cash: moduller.has('stock') ? kasa(db, shopId, ay) : null,
  }
}

function cihazKari(satilanlar: ReturnType<typeof satilanCihazlar>): AyToplamlari['deviceProfit'] {
  const { knownRevenueTry, unknown } = summarizeProfit(satilanlar)
  return {
    knownSaleTry: knownRevenueTry,
    knownPurchaseTry: tlTopla(satilanlar.map(({ purchasePriceTry }) => purchasePriceTry)),
    unknown,
  }
}

function kasa(db: Veritabani, shopId: string, ay: string): AyToplamlari['cash'] {
  const { giris, cikis } = kasaAyi(db, shopId, ay).totals
  return { inTry: giris, outTry: cikis, expenses: ayinGiderleri(db, shopId, ay) }
}
