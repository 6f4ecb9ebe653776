import { randomUUID } from 'node:crypto'
import { bugun, gunKaydir, ISTEK_VARSAYILAN_GUN, istekAad, type KisiIcerigi } from '@/domain'
import { kurBul } from '../belge/doldur/katip'
import { ornekKisi } from '../belge/doldur/kisiler'
import { kurus, type Muhurleyici } from '../kasa'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { GUN, iso, SAAT } from '../zaman'

/** What customers of a shop that is set up with a past have asked for, and whether it came. */

interface IstekGecmisi {
  shopId: string
  muhurle: Muhurleyici
}

const BULUNAN = 30
const VAZGECILEN = 16
/** Of these the shop has one now, and nobody has told the customer yet. */
const ELDE_OLAN = 5
const ARANAN = 9

interface Telefon {
  deviceId: string
  model: string
  storageGb: number
  amount: number
  acquiredAt: string
  onHand: number
}

const NOTLAR = ['Siyah ya da gri olsun', 'Kutulu istiyor', 'Pil sağlığı %85 üstü']

export function istekDoldur(
  db: Veritabani,
  { shopId, muhurle }: IstekGecmisi,
  simdi: number,
): void {
  const sans = rastgele('istekler')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const alinanlar = db.hepsi<Telefon>(
    `SELECT s.id AS deviceId, model, storageGb, amount, acquiredAt, onHand
     FROM stock_devices s JOIN catalog c ON c.id = s.fields ->> 'catalogId'
     JOIN phone_models m ON m.id = modelId
     WHERE s.shopId = ? AND amount IS NOT NULL ORDER BY acquiredAt`,
    shopId,
  )
  const eksikler = db.hepsi<Pick<Telefon, 'model' | 'storageGb'>>(
    `SELECT model, storageGb FROM used_bases b JOIN catalog c ON c.id = catalogId
     JOIN phone_models m ON m.id = modelId
     WHERE source = 'liste' AND NOT EXISTS (
       SELECT 1 FROM stock_devices s JOIN catalog e ON e.id = s.fields ->> 'catalogId'
       WHERE s.shopId = ? AND onHand AND e.modelId = m.id)
     ORDER BY brand, model, storageGb`,
    shopId,
  )

  interface Istek extends Pick<Telefon, 'model' | 'storageGb'> {
    an: number
    /** In kuruş. */
    butce: number | null
    kapanis?: { an: number; status: 'found' | 'canceled'; deviceId?: string }
  }
  function yaz({ an, model, storageGb, butce: budget, kapanis }: Istek): void {
    const id = randomUUID()
    const { fullName: ad, phone: telefon } = ornekKisi(sans)
    const musteri: KisiIcerigi = { ad, telefon, not: sans() < 0.3 ? sec(NOTLAR) : null }
    db.ekle('wanted_requests', {
      id,
      shopId,
      model,
      storageGb: sans() < 0.6 ? storageGb : null,
      budget,
      usdTry: budget && kurBul(db, an),
      expiresOn: gunKaydir(bugun(an), ISTEK_VARSAYILAN_GUN),
      createdAt: iso(an),
      closedAt: kapanis && iso(kapanis.an),
      status: kapanis?.status ?? 'open',
      deviceId: kapanis?.deviceId,
      ...muhurle(istekAad(shopId, id), musteri),
    })
  }
  /** What a customer would pay who gets this phone. */
  const butce = (alis: number) => (sans() < 0.5 ? alis + kurus('3000.00') : null)

  db.islem(() => {
    const adim = Math.max(Math.floor(alinanlar.length / BULUNAN), 1)
    for (let sira = 0; sira < BULUNAN; sira++) {
      const telefon = alinanlar[sira * adim]
      if (!telefon) break
      const { deviceId, amount } = telefon
      const gelis = Date.parse(telefon.acquiredAt)
      const kapanis = { an: gelis + SAAT, status: 'found', deviceId } as const
      yaz({ ...telefon, an: gelis - (1 + sira) * GUN, butce: butce(amount), kapanis })
    }
    for (let sira = 0; sira < VAZGECILEN; sira++) {
      const an = simdi - (12 + 20 * sira) * GUN
      yaz({
        ...sec(eksikler),
        an,
        butce: null,
        kapanis: { an: an + 9 * GUN, status: 'canceled' },
      })
    }
    for (const telefon of alinanlar.filter(({ onHand }) => onHand).slice(-ELDE_OLAN)) {
      yaz({
        ...telefon,
        an: simdi - (2 + Math.floor(sans() * 20)) * GUN,
        butce: butce(telefon.amount),
      })
    }
    for (let sira = 0; sira < ARANAN; sira++) {
      // The oldest have run out, and wait to be extended.
      yaz({ ...sec(eksikler), an: simdi - (1 + 4 * sira) * GUN, butce: null })
    }
  })
}
