import { OwnedPhoneBody, PriceAlertBody, PublicEstimateBody, SuggestionBody } from '@/contract'
import type {
  AlarmlarYaniti,
  KurYaniti,
  OneriYaniti,
  TahminYaniti,
  TelefonlarimYaniti,
} from '@/domain'
import { bulunamadi } from '../hata'
import { isletmeOku } from '../isletme'
import type { Aile, Yollar } from '../yollar'
import { DAKIKA, GUN, SAAT } from '../zaman'
import { CARPAN_SEMASI } from './carpanKaydi'
import { YENILENMIS_SEMASI } from './dayanak/yenilenmisKaydi'
import { fiyatla } from './fiyatla'
import { ALARM_SEMASI, alarmKur, alarmlaraBak, alarmlarim, alarmSil } from './izleme/alarmlarim'
import {
  TELEFONUM_SEMASI,
  telefonCikar,
  telefonEkle,
  telefonlaraBak,
  telefonlarim,
} from './izleme/telefonlarim'
import { sonKur } from './kur/kurKaydi'
import { kurTopla } from './kur/kurToplama'
import { eskiOnerileriSil, ONERI_SEMASI, oneriSakla } from './oneriKaydi'
import { TAVSIYE_SEMASI } from './tavsiye/tavsiyeKaydi'

/** What phones are worth: to shops, to guests, and to those who follow a price. */
export const fiyatAilesi: Aile = {
  sema: [
    CARPAN_SEMASI,
    TAVSIYE_SEMASI,
    YENILENMIS_SEMASI,
    ONERI_SEMASI,
    ALARM_SEMASI,
    TELEFONUM_SEMASI,
  ].join('\n'),
  isler: [
    { ad: 'pricing.rate', her: SAAT, sonra: 0, yap: kurTopla },
    { ad: 'pricing.suggestions', her: GUN, sonra: 4 * SAAT, yap: eskiOnerileriSil },
    // After the collectors, whose prices they tell of.
    { ad: 'pricing.price_alerts', her: SAAT, sonra: 10 * DAKIKA, yap: alarmlaraBak },
    { ad: 'pricing.owned_phones', her: SAAT, sonra: 10 * DAKIKA, yap: telefonlaraBak },
  ],
  yollar(yol) {
    fiyatYollari(yol)
    hesapYollari(yol)
  },
}

function fiyatYollari(yol: Yollar): void {
  yol.acik(
    'POST',
    '/public/fiyat/kac-eder',
    { govde: PublicEstimateBody },
    ({ db, simdi, govde }): TahminYaniti => fiyatla(db, govde, null, simdi),
  )
  // Trade documents use the next two calls, also in shops without the price module.
  yol.isletme('GET', '/price-suggestions/rate', {}, ({ db }): KurYaniti => {
    const rate = sonKur(db)
    if (!rate) throw bulunamadi('Döviz kuru alınamadı.')
    return { rate }
  })
  yol.isletme(
    'POST',
    '/price-suggestions',
    { govde: SuggestionBody },
    ({ db, simdi, isletmeId: shopId, govde }): OneriYaniti => {
      const fiyat = fiyatla(db, govde, isletmeOku(db, shopId).city, simdi)
      return fiyat.ok ? oneriSakla(db, shopId, { istek: govde, fiyat }, simdi) : fiyat
    },
  )
}

function hesapYollari(yol: Yollar): void {
  yol.hesap(
    'GET',
    '/fiyat/alarmlar',
    {},
    ({ db, simdi, kullaniciId }): AlarmlarYaniti => alarmlarim(db, kullaniciId, simdi),
  )
  yol.hesap('POST', '/fiyat/alarmlar', { govde: PriceAlertBody }, (istek) =>
    alarmKur(istek.db, istek.kullaniciId, istek.govde, istek.simdi),
  )
  yol.hesap('DELETE', '/fiyat/alarmlar/:id', {}, ({ db, kullaniciId, yol: { id = '' } }) =>
    alarmSil(db, kullaniciId, id),
  )
  yol.hesap(
    'GET',
    '/fiyat/telefonlarim',
    {},
    ({ db, simdi, kullaniciId }): TelefonlarimYaniti => telefonlarim(db, kullaniciId, simdi),
  )
  yol.hesap('POST', '/fiyat/telefonlarim', { govde: OwnedPhoneBody }, (istek) =>
    telefonEkle(istek.db, istek.kullaniciId, istek.govde, istek.simdi),
  )
  yol.hesap('DELETE', '/fiyat/telefonlarim/:id', {}, ({ db, kullaniciId, yol: { id = '' } }) =>
    telefonCikar(db, kullaniciId, id),
  )
}
