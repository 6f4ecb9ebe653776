import { CALISMA_GUNLERI, type Konum } from '@/domain'
import { kullaniciKur } from '../../kurulum'
import type { Veritabani } from '../../veritabani'
import { GUN } from '../../zaman'
import { taramayiIsle } from '../aktar'
import { favoriYap } from '../favori'
import { krediYaz } from '../reklam'
import { fotoEkle } from '../sahip'
import { sahiplenmeyeKarar } from '../sahiplik'
import { vitrinResmi } from './resim'
import { ILCELER, ilceTaramasi } from './tarama'
import { yorumlariDoldur } from './yorumlar'

/** A small directory for journeys: some places to know by name, and enough beside them for a map. */

/** Where the journeys' guest stands. */
export const REHBER_KONUMU: Konum = { lat: 40.99, lng: 29.03 }

const hergun = (saat: string) => Object.fromEntries(CALISMA_GUNLERI.map((gun) => [gun, [saat]]))

/** By metres to the north and to the east of the guest. */
const YERLER = {
  /** The owner's: sponsored, with photos and reviews. */
  bizim: {
    title: 'Kaya İletişim',
    kuzey: 260,
    dogu: 120,
    phone: '0500 111 22 33',
    open_hours: hergun('09:00–19:00'),
    review_rating: 4.6,
    review_count: 84,
  },
  /** Nobody's yet, always open, with all that a record can say. */
  sahipsiz: {
    title: 'Doruk İletişim',
    kuzey: 90,
    dogu: -60,
    phone: '0500 222 33 44',
    web_site: 'https://doruk.example/',
    open_hours: hergun('24 saat açık'),
    review_rating: 4.4,
    review_count: 1250,
  },
  /** The neighbour's, a member without ads. */
  komsu: {
    title: 'Ada Telefon',
    kuzey: -180,
    dogu: 40,
    phone: '0216 000 44 55',
    open_hours: hergun('10:00–22:00'),
    review_rating: 4.1,
    review_count: 12,
  },
  /** Always closed, and only a landline. */
  tamirci: {
    title: 'Usta Teknik Servis',
    category: 'Cep Telefonu Tamir Atölyesi',
    kuzey: -70,
    dogu: -210,
    phone: '0216 000 66 77',
    open_hours: hergun('Kapalı'),
    review_rating: 4.9,
    review_count: 7,
  },
  /** Nothing is known of it but its name and where it is. */
  aksesuar: {
    title: 'Mavi Kılıf',
    category: 'Cep Telefonu Aksesuarı Mağazası',
    kuzey: 330,
    dogu: -150,
  },
  operator: {
    title: 'Boğaz İletişim Turkcell',
    category: 'Telekomünikasyon Servis Sağlayıcısı',
    kuzey: 40,
    dogu: 300,
    phone: '0500 333 44 55',
    review_rating: 3.2,
    review_count: 41,
  },
  uzunAdli: {
    title: 'Yeni Bahçelievler Meydan Cep Telefonu Alım Satım ve Teknik Servis Hizmetleri',
    kuzey: -320,
    dogu: 210,
    phone: '0500 444 55 66',
  },
  /** Three doors in one arcade. */
  pasaj1: { title: 'Pasaj GSM', kuzey: 150, dogu: 190 },
  pasaj2: { title: 'Pasaj Telefon', kuzey: 150, dogu: 190 },
  pasaj3: { title: 'Pasaj Cep', kuzey: 150, dogu: 190 },
} as const

export type RehberOrnegi = keyof typeof YERLER

export const REHBER_ORNEKLERI = Object.fromEntries(
  Object.entries(YERLER).map(([anahtar, { title }]) => [anahtar, title]),
) as Record<RehberOrnegi, string>

const kayitlar = Object.entries(YERLER).map(([anahtar, { kuzey, dogu, ...yer }]) => ({
  place_id: `ornek/${anahtar}`,
  category: 'Cep telefonu mağazası',
  latitude: REHBER_KONUMU.lat + kuzey / 111_190,
  longitude: REHBER_KONUMU.lng + dogu / 83_930,
  address: `Çarşı Cd. No:${Math.abs(kuzey)}, Kadıköy/İstanbul`,
  complete_address: { country: 'TR', state: 'İstanbul', city: 'Kadıköy', borough: 'Osmanağa' },
  ...yer,
}))

const CEVREDEKILER = ['Kadıköy', 'Üsküdar', 'Çankaya', 'Bayburt Merkez']
const MUSTERI_TELEFONU = '+905000002099'

interface Dukkan {
  isletmeId: string
  sahipId: string
}

/** Returns the ids of the named places, and a customer who has a favourite. */
export function rehberOrnekleri(
  db: Veritabani,
  { bizim, komsu }: { bizim: Dukkan; komsu: Dukkan },
  simdi: number,
): { yerler: Record<RehberOrnegi, string>; musteriId: string } {
  const an = simdi - 60 * GUN
  const kadikoy = { il: 'İstanbul', ilce: 'Kadıköy' }
  taramayiIsle(db, kadikoy, JSON.stringify(kayitlar), an)
  for (const ilce of ILCELER.filter((aday) => CEVREDEKILER.includes(aday.ilce))) {
    taramayiIsle(db, ilce, ilceTaramasi({ ...ilce, adet: 25 }), an)
  }
  const yerler = Object.fromEntries(
    db
      .hepsi<{ sourceId: string; id: string }>(
        "SELECT sourceId, id FROM places WHERE sourceId LIKE 'ornek/%'",
      )
      .map(({ sourceId, id }) => [sourceId.slice('ornek/'.length), id]),
  ) as Record<RehberOrnegi, string>

  sahiplenmeyeKarar(db, { placeId: yerler.bizim, shopId: bizim.isletmeId }, true, an)
  sahiplenmeyeKarar(db, { placeId: yerler.komsu, shopId: komsu.isletmeId }, true, an)
  db.yaz('UPDATE places SET pro = 1 WHERE id = ?', yerler.operator)
  krediYaz(db, bizim.isletmeId, { delta: 40, note: 'Tanışma kredisi' }, an)
  for (const resim of [3, 10]) fotoEkle(db, yerler.bizim, vitrinResmi(resim))

  const musteriler = Array.from({ length: 12 }, (_, sira) =>
    kullaniciKur(db, { phone: `+9050000020${`${sira}`.padStart(2, '0')}` }, an),
  )
  yorumlariDoldur(db, { placeId: yerler.sahipsiz, yazanlar: musteriler }, simdi)
  const bizimkiler = {
    placeId: yerler.bizim,
    sahipId: bizim.sahipId,
    yazanlar: musteriler.slice(0, 3),
  }
  yorumlariDoldur(db, bizimkiler, simdi)
  const musteriId = kullaniciKur(db, { phone: MUSTERI_TELEFONU, name: 'Derya Su' }, an)
  favoriYap(db, { placeId: yerler.komsu, userId: musteriId }, an)
  return { yerler, musteriId }
}
