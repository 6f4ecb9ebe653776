import { z } from 'zod'
import { metin } from '@/contract'
import {
  AY_RE,
  bugun,
  gunMu,
  type KasaAyi,
  type KasaGunu,
  type KasaHareketi,
  type KasaKatalogu,
  type KasaSayimi,
  type Kimlik,
  kasaToplami,
  type SabitGiderListesi,
} from '@/domain'
import { alanHatasi } from '../hata'
import type { Aile, Yollar } from '../yollar'
import { kasaAyi } from './ay'
import {
  gununHareketleri,
  HAREKET_SEMASI,
  HareketGovdesi,
  hareketIptalEt,
  hareketYaz,
} from './hareket'
import {
  gunKapali,
  gunuKapat,
  KAPANIS_SEMASI,
  KapanisGovdesi,
  kapanisOku,
  kasadaBeklenen,
  sonKapananGun,
} from './kapanis'
import { KATEGORI_SEMASI, KategoriGovdesi, kategoriler, kategoriYaz } from './kategori'
import {
  IsaretGovdesi,
  SABIT_GIDER_SEMASI,
  SabitGiderGovdesi,
  sabitGiderAc,
  sabitGiderDegistir,
  sabitGiderIsaretle,
  sabitGiderler,
} from './sabitGider'

export { ayinGiderleri, gununNeti, kasaAyi } from './ay'
export { type GecmisOdeme, kasaDoldur, type Muhurleyici } from './doldur'
export {
  hareketIptalEt,
  hareketYaz,
  karsiHareketYaz,
  kasadakiHareket,
  type YeniHareket,
} from './hareket'
export { gunKapali, gunSayildi } from './kapanis'
export { sabitGiderler } from './sabitGider'
export { kurus, TutarField, tl } from './tutar'

/** The cash book: whoever sells enters moves, and the owner sees, counts and corrects them. */
export const kasaAilesi: Aile = {
  sema: [KATEGORI_SEMASI, HAREKET_SEMASI, KAPANIS_SEMASI, SABIT_GIDER_SEMASI].join('\n'),
  yollar(yol) {
    hareketYollari(yol)
    sahipYollari(yol)
  },
}

const SATAN = { modul: 'stock', izin: 'stock.sell' } as const
const SAHIP = { modul: 'stock', izin: 'stock.cash', sahip: true } as const

function hareketYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/kasa/katalog',
    SATAN,
    ({ db, simdi, isletmeId, rol }): KasaKatalogu => ({
      owner: rol === 'owner',
      today: bugun(simdi),
      categories: kategoriler(db, isletmeId),
    }),
  )

  yol.isletme(
    'GET',
    '/kasa/gun/:day',
    SATAN,
    ({ db, isletmeId: shopId, kullaniciId, rol, yol }): KasaGunu => {
      const gun = gunOku(yol.day)
      const sahip = rol === 'owner'
      const moves = gununHareketleri(db, { shopId, gun, goren: kullaniciId, sahip })
      return {
        moves,
        totals: kasaToplami(moves),
        expectedCash: sahip ? kasadaBeklenen(db, shopId, gun) : null,
        closed: gunKapali(db, shopId, gun),
        closing: sahip ? kapanisOku(db, shopId, gun) : null,
        lastClosed: sonKapananGun(db, shopId),
      }
    },
  )

  yol.isletme(
    'POST',
    '/kasa/hareket',
    { ...SATAN, govde: HareketGovdesi },
    (istek): KasaHareketi => {
      const { db, simdi, isletmeId: shopId, kullaniciId: userId, govde } = istek
      const { categoryId, ...hareket } = govde
      return hareketYaz(db, { ...hareket, shopId, userId, kategori: { id: categoryId } }, simdi)
    },
  )
}

function sahipYollari(yol: Yollar): void {
  const IptalGovdesi = z.object({ reason: metin(3, 200) })
  yol.isletme(
    'POST',
    '/kasa/hareket/:id/iptal',
    { ...SAHIP, govde: IptalGovdesi },
    (istek): Kimlik => {
      const { db, simdi, isletmeId: shopId, yol, govde } = istek
      const id = yol.id ?? ''
      hareketIptalEt(db, { shopId, id, ...govde }, simdi)
      return { id }
    },
  )

  yol.isletme(
    'POST',
    '/kasa/gun/:day/kapat',
    { ...SAHIP, govde: KapanisGovdesi },
    (istek): KasaSayimi | null => {
      const { db, simdi, isletmeId, yol, govde } = istek
      return gunuKapat(db, isletmeId, { gun: gunOku(yol.day), bugun: bugun(simdi) }, govde)
    },
  )
  yol.isletme('GET', '/kasa/ay/:month', SAHIP, ({ db, isletmeId, yol }): KasaAyi => {
    const ay = yol.month ?? ''
    if (!AY_RE.test(ay)) throw alanHatasi('month', 'Ay geçersiz.')
    return kasaAyi(db, isletmeId, ay)
  })

  yol.isletme(
    'POST',
    '/kasa/kategori',
    { ...SAHIP, govde: KategoriGovdesi },
    (istek): Kimlik => kategoriYaz(istek.db, istek.isletmeId, istek.govde),
  )

  yol.isletme('GET', '/kasa/sabit', SAHIP, ({ db, simdi, isletmeId }): SabitGiderListesi => {
    const today = bugun(simdi)
    return { items: sabitGiderler(db, isletmeId, today), today }
  })
  yol.isletme(
    'POST',
    '/kasa/sabit',
    { ...SAHIP, govde: SabitGiderGovdesi },
    (istek): SabitGiderListesi => {
      const { db, simdi, isletmeId, govde } = istek
      const today = bugun(simdi)
      const yaz = govde.id ? sabitGiderDegistir : sabitGiderAc
      yaz(db, isletmeId, govde, today)
      return { items: sabitGiderler(db, isletmeId, today), today }
    },
  )
  yol.isletme(
    'POST',
    '/kasa/sabit/:id/isaret',
    { ...SAHIP, govde: IsaretGovdesi },
    (istek): Kimlik => {
      const { db, simdi, isletmeId: shopId, kullaniciId: userId, yol, govde } = istek
      const id = yol.id ?? ''
      sabitGiderIsaretle(db, { shopId, userId, id }, govde, simdi)
      return { id }
    },
  )
}

function gunOku(day = ''): string {
  if (!gunMu(day)) throw alanHatasi('day', 'Tarih geçersiz.')
  return day
}
