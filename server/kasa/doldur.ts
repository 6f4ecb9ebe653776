import { randomUUID } from 'node:crypto'
import type { AadParts } from '@/crypto'
import {
  ayKaydir,
  bugun,
  gunKaydir,
  type KasaKaynagi,
  type KasaYonu,
  kasaAad,
  type OdemeYolu,
  sabitVade,
} from '@/domain'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { DAKIKA, iso, SAAT } from '../zaman'
import { hareketEkle, kasadakiHareket } from './hareket'
import { adiylaKategori } from './kategori'
import { sabitGiderAc, sabitGiderAnahtari, sabitGiderler } from './sabitGider'
import { kurus } from './tutar'

/** Months of trade for the cash book of a shop that is set up with a past. */

/** Seals a record for its place, as a phone of the shop does. */
export type Muhurleyici = (yer: AadParts, icerik: object) => { enc: string; keyVersion: number }

interface KasaGecmisi {
  shopId: string
  sahipId: string
  /** Who sells beside the owner. */
  personelId?: string
  /** Whole months before the current one. */
  aySayisi?: number
  /** Left out: no move has a note. */
  muhurle?: Muhurleyici
  /** What the shop's records brought in or cost. Their categories get nothing made up. */
  odemeler?: readonly GecmisOdeme[]
}

export interface GecmisOdeme {
  an: number
  userId: string
  dir: KasaYonu
  /** In kuruş. */
  amount: number
  /** Left out: nobody remembers. */
  method?: OdemeYolu
  kategori: string
  /** Left out: the money was entered by hand. */
  source?: KasaKaynagi
  refNo?: string
  repeatKey?: string
  /** The repeat key of the payment that this one gives back. */
  neyin?: string
}

interface Is {
  kategori: string
  dir: KasaYonu
  /** On an average day. */
  adet: number
  /** In lira, and how they are rounded. Most amounts lie near the lower end. */
  tutar: [enAz: number, enCok: number, basamak: number]
  yollar: readonly OdemeYolu[]
  notlar: readonly string[]
}

const ISLER: readonly Is[] = [
  {
    kategori: 'Servis',
    dir: 'giris',
    adet: 3,
    tutar: [600, 6500, 50],
    yollar: ['nakit', 'nakit', 'kart', 'havale'],
    notlar: ['Ekran değişimi', 'Batarya değişimi', 'Şarj soketi temizliği'],
  },
  {
    kategori: 'Cihaz satışı',
    dir: 'giris',
    adet: 1.2,
    tutar: [9000, 48000, 500],
    yollar: ['nakit', 'kart', 'havale'],
    notlar: ['128 GB, siyah, kutulu', 'Ekranı değişmiş, müşteri biliyor'],
  },
  {
    kategori: 'Hat satışı',
    dir: 'giris',
    adet: 1.5,
    tutar: [200, 900, 50],
    yollar: ['nakit', 'kart'],
    notlar: ['Numara taşıma', 'Yeni hat'],
  },
  {
    kategori: 'Cihaz alışı',
    dir: 'cikis',
    adet: 0.9,
    tutar: [7000, 36000, 500],
    yollar: ['nakit', 'nakit', 'havale'],
    notlar: ['256 GB, ekranda çizik var', 'Kutusu yok'],
  },
  {
    kategori: 'Diğer gider',
    dir: 'cikis',
    adet: 1,
    tutar: [80, 950, 10],
    yollar: ['nakit'],
    notlar: ['Öğle yemeği', 'Kargo', 'Temizlik malzemesi'],
  },
]

/** From Sunday on. */
const HAFTA = [0.5, 0.9, 0.8, 0.9, 1, 1.2, 1.6]
const NOT_ORANI = 0.25
const IPTAL_ORANI = 0.02
const FARK_ORANI = 0.1
const FARKLAR = [
  { fark: '-50.00', reason: 'Para üstü fazla verilmiş' },
  { fark: '-200.00', reason: 'Kargo parası yazılmamış' },
  { fark: '25.00', reason: 'Bozukluklar önceki günden kalmış' },
]
/** With more than this in the drawer at closing time, a wholesaler is paid in cash. */
const COK_NAKIT = kurus('45000.00')
const KALAN_NAKIT = kurus('10000.00')

export function kasaDoldur(db: Veritabani, gecmis: KasaGecmisi, simdi: number): void {
  const { shopId, sahipId, personelId = sahipId, aySayisi = 3, muhurle, odemeler = [] } = gecmis
  const sans = rastgele('kasa')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const sonGun = bugun(simdi)
  const ilkGun = `${ayKaydir(sonGun.slice(0, 7), -aySayisi)}-01`
  const gununOdemeleri = Map.groupBy(odemeler, ({ an }) => bugun(an))
  const yazilanlar = new Set(odemeler.map(({ kategori }) => kategori))
  const uydurulan = ISLER.filter(({ kategori }) => !yazilanlar.has(kategori))
  let kasa = 0

  interface Hareket {
    kategori: string
    dir: KasaYonu
    amount: number
    method: OdemeYolu
    an: number
    userId?: string
    not?: string
    source?: KasaKaynagi
    refNo?: string
    repeatKey?: string
    neyin?: string
    iptal?: boolean
  }
  function yaz(yeni: Hareket): void {
    const { kategori, an, not, iptal, neyin, userId = sahipId, ...hareket } = yeni
    const { dir, amount, method } = hareket
    const id = randomUUID()
    hareketEkle(db, {
      ...hareket,
      id,
      shopId,
      userId,
      at: iso(an),
      categoryId: adiylaKategori(db, shopId, dir, kategori).id,
      reverses: neyin && kasadakiHareket(db, shopId, neyin),
      ...(not && muhurle?.(kasaAad(shopId, id), { not })),
      ...(iptal && { canceledAt: iso(an + DAKIKA), cancelReason: 'Çift girilmiş' }),
    })
    if (method === 'nakit' && !iptal) kasa += dir === 'giris' ? amount : -amount
  }

  /** Nobody pays out cash that isn't there. */
  const odemeYolu = (dir: KasaYonu, amount: number, yol: OdemeYolu) =>
    dir === 'cikis' && amount > kasa ? 'havale' : yol

  function isYap({ kategori, dir, yollar, notlar, tutar }: Is, an: number): void {
    const [enAz, enCok, basamak] = tutar
    const lira = enAz + (enCok - enAz) * sans() ** 2
    const amount = Math.round(lira / basamak) * basamak * 100
    const yol = sec(yollar)
    yaz({
      kategori,
      dir,
      an,
      amount,
      method: odemeYolu(dir, amount, yol),
      userId: dir === 'giris' && sans() < 0.6 ? personelId : sahipId,
      not: sans() < NOT_ORANI ? sec(notlar) : undefined,
      iptal: sans() < IPTAL_ORANI,
    })
  }

  function gunuBitir(gun: string, an: number): void {
    if (kasa > COK_NAKIT) {
      const amount = kasa - KALAN_NAKIT - (kasa % kurus('500.00'))
      yaz({ kategori: 'Tedarikçi ödemesi', dir: 'cikis', amount, method: 'nakit', an })
    }
    const yanlis = kasa > KALAN_NAKIT && sans() < FARK_ORANI ? sec(FARKLAR) : undefined
    const expected = kasa
    kasa += kurus(yanlis?.fark ?? '0.00')
    db.ekle('cash_closings', {
      shopId,
      day: gun,
      expected,
      counted: kasa,
      reason: yanlis?.reason,
    })
  }

  db.islem(() => {
    const giderler = sabitGiderleriAc(db, shopId, ilkGun, sonGun)
    for (let gun = ilkGun; gun <= sonGun; gun = gunKaydir(gun, 1)) {
      const acilis = Date.parse(`${gun}T09:30:00+03:00`)
      const ay = gun.slice(0, 7)
      for (const { id, name, amountTry, method, dayOfMonth } of giderler) {
        if (gun === sonGun || sabitVade(ay, dayOfMonth) !== gun) continue
        const repeatKey = sabitGiderAnahtari(id, ay)
        const amount = kurus(amountTry)
        yaz({ kategori: name, dir: 'cikis', amount, method, an: acilis, repeatKey })
      }
      const isler = gununIsleri(uydurulan, gun, acilis, sans)
      for (const { is, an } of gun < sonGun ? isler : simdiyeKadar(isler, simdi)) isYap(is, an)
      for (const odeme of gununOdemeleri.get(gun) ?? []) {
        const yol = sec(['nakit', 'kart', 'havale'] as const)
        yaz({ ...odeme, method: odeme.method ?? odemeYolu(odeme.dir, odeme.amount, yol) })
      }
      if (gun < sonGun) gunuBitir(gun, acilis + 11 * SAAT)
    }
  })
}

/** One of them is due today, so that the reminders have something to say. */
function sabitGiderleriAc(
  db: Veritabani,
  shopId: string,
  ilkGun: string,
  sonGun: string,
): ReturnType<typeof sabitGiderler> {
  const giderler = [
    { ad: 'Kira', amountTry: '24000.00', method: 'havale', dayOfMonth: 1 },
    { ad: 'Maaş', amountTry: '32000.00', method: 'havale', dayOfMonth: 5 },
    { ad: 'Fatura', amountTry: '3450.00', method: 'kart', dayOfMonth: Number(sonGun.slice(8)) },
  ] as const
  for (const { ad, ...gider } of giderler) {
    const categoryId = adiylaKategori(db, shopId, 'cikis', ad).id
    sabitGiderAc(db, shopId, { categoryId, ...gider }, ilkGun)
  }
  return sabitGiderler(db, shopId, ilkGun)
}

interface GununIsi {
  is: Is
  an: number
}

function gununIsleri(
  isler: readonly Is[],
  gun: string,
  acilis: number,
  sans: () => number,
): GununIsi[] {
  const yogunluk = HAFTA[new Date(gun).getUTCDay()] ?? 1
  return isler
    .flatMap((is) =>
      Array.from({ length: Math.floor(is.adet * yogunluk * (0.5 + sans()) + sans()) }, () => ({
        is,
        an: acilis + Math.floor(sans() * 10 * SAAT),
      })),
    )
    .sort((a, b) => a.an - b.an)
}

const ERKEN_IS = 4

/** What has been done of today's work. At any hour it's something: some customers come early. */
function simdiyeKadar(isler: readonly GununIsi[], simdi: number): GununIsi[] {
  const yapilan = isler.filter(({ an }) => an < simdi)
  if (yapilan.length >= ERKEN_IS) return yapilan
  const geceYarisi = Date.parse(`${bugun(simdi)}T00:00:00+03:00`)
  const aralik = Math.min(simdi - geceYarisi, SAAT) / (ERKEN_IS + 1)
  return isler
    .slice(0, ERKEN_IS)
    .map(({ is }, sira) => ({ is, an: simdi - (ERKEN_IS - sira) * aralik }))
}
