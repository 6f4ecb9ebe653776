import { rastgele } from '../../rastgele'
import { IL_ILCELERI, type Ilce } from '../dolum'
import { ILCE_YERLERI } from './ilceYerleri'

/** Makes up what a scan of a district would bring home: the same places for the same district. */

interface IlceYeri extends Ilce {
  lat: number
  lng: number
  /** How many places it has. */
  adet: number
}

/** Thousands of people to a shop. All districts together come to 25,000 places. */
const DUKKAN_BASINA = 2.69

/** Every district that lies somewhere. */
export const ILCELER: readonly IlceYeri[] = Object.entries(IL_ILCELERI).flatMap(([il, ilceler]) => {
  const yerler = (ILCE_YERLERI[il] ?? '').split(', ')
  return ilceler.flatMap((ilce, sira) => {
    const [lat = Number.NaN, lng = 0, nufus = 0] = (yerler[sira] ?? '').split(' ').map(Number)
    const adet = Math.max(1, Math.round(nufus / DUKKAN_BASINA))
    return Number.isNaN(lat) ? [] : [{ il, ilce, lat, lng, adet }]
  })
})

const ADLAR =
  'Ada Akasya Altın Anka Aslan Atlas Aydın Bahar Başak Bulut Can Çınar Demir Deniz Doruk Ege Elmas Fidan Güneş Gürsoy Hisar İnci İpek Kale Kaplan Kardelen Karanfil Kervan Koru Köprü Kuzey Lale Liman Mavi Mercan Meydan Nehir Oğuz Öz Papatya Pınar Polat Safir Sedir Şahin Tekin Toros Umut Usta Uysal Uzay Yakut Yaprak Yıldız Yücel Zirve'.split(
    ' ',
  )
const CADDELER = 'Atatürk Cumhuriyet Çarşı Gazi İnönü İstasyon Hükümet Pazar'.split(' ')
const MAHALLELER = 'Bahçelievler Barbaros Cumhuriyet Çarşı Fatih Hürriyet Merkez Yeni'.split(' ')

/** How often, what it is listed as, and what such shops call themselves. */
const TURLER = [
  { pay: 0.55, kategori: 'Cep telefonu mağazası', ekler: ['İletişim', 'GSM', 'Telefon', 'Cep'] },
  {
    pay: 0.77,
    kategori: 'Cep Telefonu Tamir Atölyesi',
    ekler: ['Teknik Servis', 'Telefon Tamiri', 'Telefon Servisi'],
  },
  { pay: 0.92, kategori: 'Cep Telefonu Aksesuarı Mağazası', ekler: ['Aksesuar', 'Kılıf Dünyası'] },
  {
    pay: 1,
    kategori: 'Telekomünikasyon Servis Sağlayıcısı',
    ekler: ['İletişim Turkcell', 'İletişim Vodafone', 'İletişim Türk Telekom'],
  },
] as const

const HAFTA_ICI = ['Pazartesi', 'Salı', 'Çarşamba', 'Perşembe', 'Cuma']
const hafta = (ici: string, cumartesi: string, pazar: string) =>
  Object.fromEntries([
    ...HAFTA_ICI.map((gun) => [gun, [ici]]),
    ['Cumartesi', [cumartesi]],
    ['Pazar', [pazar]],
  ])
const SAATLER = [
  hafta('09:00–19:00', '09:00–19:00', 'Kapalı'),
  hafta('09:00–19:00', '10:00–18:00', 'Kapalı'),
  hafta('09:30–20:00', '09:30–20:00', '11:00–18:00'),
  hafta('10:00–22:00', '10:00–22:00', '10:00–22:00'),
  hafta('08:30–18:30', '08:30–14:00', 'Kapalı'),
  null,
]

/** The first places bear the names that are given. */
export function ilceTaramasi(
  { il, ilce, lat, lng, adet }: IlceYeri,
  adlar: readonly string[] = [],
): string {
  const sans = rastgele(`${il}/${ilce}`)
  const sec = <T>(hepsi: readonly T[]) => hepsi[Math.floor(sans() * hepsi.length)] as T
  const hane = (kac: number) => `${Math.floor(sans() * 10 ** kac)}`.padStart(kac, '0')
  const alanKodu = `${2 + Math.floor(sans() * 3)}${hane(2)}`
  // Shops stand close together, along a few streets of the town.
  const yayilma = 0.0022 * Math.sqrt(adet)
  const carsilar = Array.from({ length: 1 + Math.ceil(adet / 25) }, () => ({
    cadde: sec(CADDELER),
    mahalle: sec(MAHALLELER),
    lat: lat + (sans() + sans() - 1) * yayilma,
    lng: lng + (sans() + sans() - 1) * yayilma,
    yon: sans() * Math.PI,
  }))

  const satirlar = Array.from({ length: adet }, (_, sira) => {
    const tur = sans()
    const { kategori, ekler } = TURLER.find(({ pay }) => tur < pay) ?? TURLER[0]
    const uydurma = `${sec(ADLAR)} ${sec<string>(ekler)}`
    const ad = adlar[sira] ?? uydurma
    const carsi = sec(carsilar)
    const kapi = 1 + Math.floor(sans() * 90)
    // Low numbers are one arcade, where several shops share a door.
    const metre = Math.max(kapi, 5) * 6
    const adres = `${carsi.mahalle} Mah. ${carsi.cadde} Cd. No:${kapi}, ${ilce}/${il}`
    const yorum = sans() < 0.7 ? Math.floor(1 + 400 * sans() ** 3) : 0
    const cepli = sans() < 0.6
    const telefon = cepli ? `0500 ${hane(3)} ${hane(2)} ${hane(2)}` : `0${alanKodu} 000 ${hane(4)}`
    return JSON.stringify({
      place_id: `${il}/${ilce}/${sira}`,
      title: ad,
      category: kategori,
      latitude: carsi.lat + (Math.sin(carsi.yon) * metre) / 111_000,
      longitude: carsi.lng + (Math.cos(carsi.yon) * metre) / 85_000,
      complete_address: { country: 'TR', state: il, city: ilce, borough: carsi.mahalle },
      address: adres,
      // Numbers that nobody has.
      phone: sans() < 0.92 ? telefon : null,
      web_site: sans() < 0.1 ? `https://dukkan${hane(5)}.example` : null,
      link: `https://maps.google.com/?q=${encodeURIComponent(`${ad}, ${ilce}`)}`,
      open_hours: sec(SAATLER),
      review_rating: yorum ? 3 + sans() * 2 : null,
      review_count: yorum,
    })
  })
  return satirlar.join('\n')
}
