import { randomUUID } from 'node:crypto'
import {
  bugun,
  gunKaydir,
  type KisiIcerigi,
  tlYaz,
  VADELER,
  vadeGunu,
  veresiyeHareketAad,
  veresiyeHesapAad,
} from '@/domain'
import { ornekKisi } from '../belge/doldur/kisiler'
import type { Muhurleyici } from '../kasa'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { GUN, SAAT } from '../zaman'
import { hesabaYaz } from './hareket'
import { hesabinToplami, hesapAc, hesapBul, hesapKapat, hesaplariTopla } from './hesap'
import { vadeBildirildi } from './vade'

const HESAP_SAYISI = 300
const NOT_ORANI = 0.6
const KAPANAN = 0.5

const ALINANLAR = [
  'Kılıf ve ekran koruyucu',
  'Şarj aleti, 20 W',
  'Kablosuz kulaklık',
  'Batarya değişimi',
  'Ekran değişimi, yarısı peşin',
  'Akıllı saat kordonu',
  'Taşınabilir şarj',
  'İkinci el telefon, kalan tutar',
]
const MUSTERI_NOTLARI = [
  'Ay sonunda öder',
  'Karşı berberde çalışıyor',
  'Maaşı ayın 15’inde yatıyor',
]

interface VeresiyeGecmisi {
  shopId: string
  muhurle: Muhurleyici
}

/** A year of customers who buy now and pay later: most in time, some in parts, a few late. */
export function veresiyeDoldur(
  db: Veritabani,
  { shopId, muhurle }: VeresiyeGecmisi,
  simdi: number,
): void {
  const sans = rastgele('veresiye')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const saatinde = (an: number) =>
    Math.min(Date.parse(`${bugun(an)}T10:00:00+03:00`) + Math.floor(sans() * 9 * SAAT), simdi)

  function hesapDoldur(): void {
    const id = randomUUID()
    const { fullName: ad, phone } = ornekKisi(sans)
    const telefon = sans() < 0.9 ? phone : null
    const icerik: KisiIcerigi = { ad, telefon, not: sans() < 0.15 ? sec(MUSTERI_NOTLARI) : null }
    // The first of them a year ago, and new ones ever since.
    let an = saatinde(simdi - Math.floor((1 - sans() ** 2) * 365) * GUN)
    hesapAc(
      db,
      { shopId, defter: 'veresiye' },
      { id, ...muhurle(veresiyeHesapAad(shopId, id), icerik) },
      an,
    )
    const hesabi = () => hesapBul(db, { shopId, defter: 'veresiye', id })
    const yaz = (kind: 'debt' | 'payment', lira: number, dueOn: string | null, not?: string) => {
      const hareketId = randomUUID()
      const hareket = { id: hareketId, kind, amountTry: tlYaz(lira), dueOn }
      const muhurlu = not && muhurle(veresiyeHareketAad(shopId, hareketId), { not })
      hesabaYaz(db, hesabi(), { ...hareket, ...(muhurlu || {}) }, an)
    }
    const bakiye = () => {
      const { borc, odenen } = hesabinToplami(db, id, bugun(an))
      return (borc - odenen) / 100
    }

    const duzenli = sans() < 0.85
    while (an < simdi) {
      const tutar = Math.round((150 + 5000 * sans() ** 3) / 50) * 50
      yaz(
        'debt',
        tutar,
        vadeGunu(sec(VADELER), an) || null,
        sans() < NOT_ORANI ? sec(ALINANLAR) : undefined,
      )
      const parca = sans() < 0.3 ? 2 : 1
      for (let i = parca; i > 0; i--) {
        an = saatinde(an + Math.ceil((duzenli ? 14 : 50) * sans()) * GUN)
        if (an >= simdi) return
        const kalan = bakiye()
        yaz('payment', i > 1 ? Math.ceil(kalan / 100) * 50 : kalan, null)
      }
      an = saatinde(an + Math.ceil(90 * sans()) * GUN)
    }
    if (bakiye() === 0 && sans() < KAPANAN) hesapKapat(db, hesabi(), true, simdi)
  }

  db.islem(() => {
    for (let i = 0; i < HESAP_SAYISI; i++) hesapDoldur()
    // The shop has been told of all overdue debts but those of yesterday.
    const dun = gunKaydir(bugun(simdi), -1)
    for (const { hesap, toplam } of hesaplariTopla(db, { shopId, defter: 'veresiye' }, dun)) {
      if (toplam.gecenVade) vadeBildirildi(db, hesap.id, toplam.gecenVade)
    }
  })
}
