import type { KalemTuru, ServisHali, VeriYedegi } from '@/domain'

// What breaks on phones, and how shops mend it.

export interface OrnekTamir {
  arizalar: readonly string[]
  /** `pay`: of what the phone is worth. The part costs the shop about six tenths of its price. */
  parca?: { ad: string; pay: number }
  /** In lira. */
  iscilik: { ad: string; ucret: number }
  hal?: ServisHali
  not?: string
}

export const EKRAN_TAMIRI: OrnekTamir = {
  arizalar: [
    'Yere düştü, ekran kırık. Dokunmatik yer yer çalışmıyor.',
    'Ekranda yeşil çizgi var, gün geçtikçe kalınlaşıyor.',
    'Ekran siyah, telefon çalıyor ama görüntü yok.',
  ],
  parca: { ad: 'Ekran', pay: 0.2 },
  iscilik: { ad: 'Ekran değişimi', ucret: 600 },
  hal: 'ekran_kirik',
}

/** Done by another workshop. */
export const AGIR_TAMIR: OrnekTamir = {
  arizalar: ['Hiç açılmıyor, şarja takınca ısınıyor.', 'Şebeke yok, IMEI görünmüyor.'],
  iscilik: { ad: 'Anakart onarımı', ucret: 3200 },
  hal: 'acilmiyor',
  not: 'Anakart ustasına gidecek.',
}

/** How often each is asked for beside the others. */
export const TAMIRLER: readonly (readonly [siklik: number, tamir: OrnekTamir])[] = [
  [9, EKRAN_TAMIRI],
  [
    7,
    {
      arizalar: [
        'Şarjı öğlene kadar gidiyor.',
        'Yüzde 30’da kendiliğinden kapanıyor.',
        'Pil şişmiş, ekran yerinden kalkmış.',
      ],
      parca: { ad: 'Batarya', pay: 0.07 },
      iscilik: { ad: 'Batarya değişimi', ucret: 350 },
    },
  ],
  [
    5,
    {
      arizalar: [
        'Şarj kablosu temassızlık yapıyor, eğik tutunca doluyor.',
        'Hiç şarj olmuyor; başka kabloyla da denemiş.',
      ],
      parca: { ad: 'Şarj soketi', pay: 0.04 },
      iscilik: { ad: 'Soket değişimi', ucret: 400 },
    },
  ],
  [
    3,
    {
      arizalar: ['Arka cam tuzla buz olmuş, eline cam batıyor.', 'Arka cam köşeden çatlak.'],
      parca: { ad: 'Arka cam', pay: 0.06 },
      iscilik: { ad: 'Arka cam değişimi', ucret: 500 },
      hal: 'kasa_ezik',
    },
  ],
  [
    2,
    {
      arizalar: [
        'Arka kamera bulanık çekiyor, odaklamıyor.',
        'Kamera açılınca siyah ekran kalıyor.',
      ],
      parca: { ad: 'Arka kamera', pay: 0.1 },
      iscilik: { ad: 'Kamera değişimi', ucret: 400 },
      hal: 'kamera_kirik',
    },
  ],
  [
    2,
    {
      arizalar: ['Karşı taraf sesini duymuyor.', 'Hoparlörden cızırtı geliyor, müzik açılmıyor.'],
      parca: { ad: 'Hoparlör', pay: 0.03 },
      iscilik: { ad: 'Ses onarımı', ucret: 350 },
    },
  ],
  [
    2,
    {
      arizalar: [
        'Çay döküldü, o günden beri açılmıyor.',
        'Denize düştü, pirinçte bekletmiş. Ekran gidip geliyor.',
      ],
      iscilik: { ad: 'Sıvı temizliği ve anakart bakımı', ucret: 1500 },
      hal: 'sivi',
      not: 'Açılınca önce yedek alınacak; garanti verilmez.',
    },
  ],
  [
    2,
    {
      arizalar: [
        'Güncellemeden sonra logoda kalıyor.',
        'Hafıza dolu uyarısı veriyor, çok yavaşladı.',
      ],
      iscilik: { ad: 'Yazılım yükleme', ucret: 600 },
    },
  ],
]

export const AKSESUARLAR = [
  'SIM kart',
  'Kılıf',
  'Kılıf ve SIM kart',
  'Şarj aleti',
  'SIM tepsisi yok',
]
export const ATOLYELER = ['Usta Elektronik', 'Ulus Anakart', 'Mert Usta', 'Kızılay Lazer']
export const SIFRELER = ['1453', '258000', 'L harfi deseni', '190319', 'Parmak izi, kod 0606']
export const YEDEK_CEVAPLARI: readonly VeriYedegi[] = ['istedi', 'istemedi', 'istemedi']

/** In lira. */
interface OrnekFiyat {
  work: string
  kind: KalemTuru
  ucret: number
  maliyet?: number
}

export const HER_MODELE: readonly OrnekFiyat[] = [
  { work: 'Yazılım', kind: 'iscilik', ucret: 600 },
  { work: 'Sıvı teması temizliği', kind: 'iscilik', ucret: 1500 },
  { work: 'Hoparlör', kind: 'parca', ucret: 750, maliyet: 200 },
  { work: 'Şarj soketi', kind: 'parca', ucret: 950, maliyet: 300 },
]
