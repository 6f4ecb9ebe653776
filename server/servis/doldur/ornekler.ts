import { SERVIS_DURUMLARI, type ServisDurumu } from '@/domain'
import { kullaniciBulVeyaAc } from '../../hesap'
import type { Veritabani } from '../../veritabani'
import { DAKIKA, GUN, SAAT } from '../../zaman'
import { takipciYaz } from '../takip'
import { type ServisDukkani, servisKatibi } from './katip'
import { AGIR_TAMIR, EKRAN_TAMIRI } from './tamirler'

const ZEYNEP = { ad: 'Zeynep Aydın', telefon: '+905321000003' }

/** The repairs that journeys find, one in each status. What was delivered isn't in the cash book yet. */
export const SERVIS_ORNEKLERI = {
  alindi: { cihaz: 'iPhone 13', ad: 'Ayşe Yılmaz', telefon: '+905321000001' },
  inceleniyor: { cihaz: 'Samsung Galaxy A54', ad: 'Burak Şahin', telefon: '+905321000002' },
  /** Its customer follows it in the app, and has yet to answer. */
  onay_bekliyor: { cihaz: 'iPhone 15', ...ZEYNEP },
  /** Promised for today. */
  parca_bekliyor: { cihaz: 'Redmi Note 13 Pro', ad: 'Onur Işık', telefon: '+905321000004' },
  /** Promised for yesterday. */
  tamirde: { cihaz: 'Samsung Galaxy S23', ad: 'Şule Çelik', telefon: '+905321000005' },
  dis_serviste: { cihaz: 'iPhone 12', ad: 'Kerem Taş', telefon: '+905321000006' },
  /** Not collected for days. */
  hazir: { cihaz: 'iPhone 14 Pro', ad: 'Derya Güneş', telefon: '+905321000007' },
  teslim_edildi: { cihaz: 'iPhone 11', ...ZEYNEP },
  iade: { cihaz: 'Huawei P30', ad: 'Mustafa Koç', telefon: '+905321000008' },
  iptal: { cihaz: 'iPhone XR', ad: 'Nur Polat', telefon: '+905321000009' },
} as const satisfies Record<ServisDurumu, { cihaz: string; ad: string; telefon: string }>

const YOLLAR: Readonly<Record<ServisDurumu, readonly ServisDurumu[]>> = {
  alindi: [],
  inceleniyor: ['inceleniyor'],
  onay_bekliyor: ['inceleniyor', 'onay_bekliyor'],
  parca_bekliyor: ['inceleniyor', 'parca_bekliyor'],
  tamirde: ['inceleniyor', 'tamirde'],
  dis_serviste: ['inceleniyor', 'dis_serviste'],
  hazir: ['inceleniyor', 'tamirde', 'hazir'],
  teslim_edildi: ['inceleniyor', 'tamirde', 'hazir', 'teslim_edildi'],
  iade: ['inceleniyor', 'onay_bekliyor', 'iade'],
  iptal: ['iptal'],
}

const SOZ_GUNU = 3

/** Gives the account of the customer who follows two of them. */
export function servisOrnekleri(
  db: Veritabani,
  { ustaId: userId, ...dukkan }: ServisDukkani & { ustaId: string },
  simdi: number,
): { musteriId: string } {
  const katip = servisKatibi(db, dukkan)
  const musteriId = kullaniciBulVeyaAc(db, 'phone', ZEYNEP.telefon, simdi - 10 * GUN)
  db.islem(() => {
    // The longest in the shop come first: each status a day before the one ahead of it in the list.
    for (const [sira, durum] of [...SERVIS_DURUMLARI.entries()].reverse()) {
      const { cihaz, ad, telefon } = SERVIS_ORNEKLERI[durum]
      const an = simdi - sira * GUN - 10 * DAKIKA
      const disarida = durum === 'dis_serviste'
      const gelen = {
        cihaz,
        deger: 20_000,
        kisi: { fullName: ad, phone: telefon },
        userId,
        tamir: disarida ? AGIR_TAMIR : EKRAN_TAMIRI,
        an,
        soz: disarida ? undefined : SOZ_GUNU,
        icerik: {
          ariza: disarida ? 'Hiç açılmıyor' : 'Ekran kırık',
          ...(disarida && { disServis: { yer: 'Usta Elektronik' } }),
        },
      }
      const adimlar = YOLLAR[durum].map((status, adim) => {
        return { status, an: an + (adim + 1) * SAAT }
      })
      const ticketId = katip.yaz(gelen, adimlar, true)
      if (telefon === ZEYNEP.telefon) {
        takipciYaz(db, { ticketId, userId: musteriId, shareContact: true }, an + 5 * DAKIKA)
      }
    }
  })
  return { musteriId }
}
