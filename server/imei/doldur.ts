import { bugun, type KayipGovdesi, luhnValid, type Magdur, magdurAad } from '@/domain'
import { isletmeOku } from '../isletme'
import type { Muhurleyici } from '../kasa'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { DAKIKA, GUN, SAAT } from '../zaman'
import { kayipYayinla } from './arkaOfis'
import { itirazEt } from './itiraz'
import { kayipYaz } from './kayip'
import { kayipKapat, kayiplariYokla } from './kayipSureci'
import { imeiSorgula, SORGU_BAGLAMLARI } from './sorgu'
import { imeiModeli, modelOgren } from './tipKodu'

/** A year of the IMEI network, for shops that are set up with a past. */

/** Phones to look up, by what the network knows of them. */
export const AG_IMEILERI = {
  // --- In no report
  temiz: '354110132048173',
  /** Its model is known from documents only. */
  ogrenilen: '352275186309425',
  /** Nobody knows its model. */
  modelsiz: '358881014172630',

  // --- Reported by the neighbour
  belgeli: '356724110853160',
  belgesiz: '354608397201544',
  /** Our shop has disputed this report. */
  itirazli: '359092153460781',
  /** Was reported, and isn't any more. */
  geriCekilen: '867123065182935',

  // --- Reported by our shop
  /** For a victim. The neighbour has looked the phone up. */
  magdurun: '351856249034711',
  magdurunIkinci: '351856249034794',
  /** Published for a year: does the report still hold? */
  sorulan: '354110136571204',
  incelenen: '354608391124585',
  bulunan: '356724117402656',
} as const

/** Made up, like all numbers here. */
const TIP_KODLARI = [
  ['35411013', 'Apple', 'iPhone 13'],
  ['35672411', 'Apple', 'iPhone 14 Pro'],
  ['35909215', 'Apple', 'iPhone 15'],
  ['35185624', 'Samsung', 'Galaxy S23'],
  ['35460839', 'Samsung', 'Galaxy A54'],
  ['86712306', 'Xiaomi', 'Redmi Note 13 Pro'],
] as const
const OGRENILENLER = [
  ['35227518', 'Apple', 'iPhone 16'],
  ['35794126', 'Samsung', 'Galaxy A56'],
  ['86550407', 'Xiaomi', 'Poco X7 Pro'],
] as const

interface Dukkan {
  shopId: string
  userId: string
}

interface AgGecmisi {
  bizim: Dukkan
  /** A shop of another province. */
  komsu: Dukkan
  /** Shops that only look phones up. */
  digerleri?: readonly Dukkan[]
  /** Left out: no victim's contact is kept. */
  muhurle?: Muhurleyici
}

interface OrnekKayip extends Partial<KayipGovdesi> {
  imei1: string
  /** The number of the police record behind it. */
  tutanak?: number
  magdur?: Magdur
}

export function agDoldur(
  db: Veritabani,
  { bizim, komsu, digerleri = [], muhurle }: AgGecmisi,
  simdi: number,
): void {
  const once = (gun: number) => simdi - gun * GUN

  function ac({ shopId }: Dukkan, an: number, { magdur, ...ornek }: OrnekKayip): string {
    const muhurlu = magdur && muhurle?.(magdurAad(shopId, ornek.imei1), magdur)
    const kayip = {
      shopId,
      ...kayipGovdesi(db, shopId, ornek, an),
      ...(muhurlu && { victimContactEnc: muhurlu.enc, victimKeyVersion: muhurlu.keyVersion }),
    }
    return kayipYaz(db, kayip, an)
  }
  function yayinla(dukkan: Dukkan, an: number, ornek: OrnekKayip): string {
    const id = ac(dukkan, an, ornek)
    kayipYayinla(db, id, an + 5 * SAAT)
    return id
  }

  db.islem(() => {
    tipKodlariniYaz(db, komsu.shopId)
    const { sorulan, bulunan, magdurun, magdurunIkinci, incelenen } = AG_IMEILERI
    const { geriCekilen, belgeli, belgesiz, itirazli } = AG_IMEILERI
    const magdurAdina = { incidentType: 'customer_theft', onBehalfOfVictim: true } as const

    // In the order in which it happened, as the inboxes tell it.
    yayinla(bizim, once(380), { imei1: sorulan, tutanak: 1184 })
    const kayip = yayinla(bizim, once(120), { imei1: bulunan, incidentType: 'lost' })
    kayipKapat(db, { ...bizim, id: kayip }, { reason: 'found' }, once(96))
    const cekilen = yayinla(komsu, once(75), { imei1: geriCekilen, incidentType: 'fraud' })
    kayipKapat(db, { ...komsu, id: cekilen }, { reason: 'withdrawn' }, once(70))
    yayinla(komsu, once(48), { imei1: belgeli, ...magdurAdina, tutanak: 3071 })
    yayinla(bizim, once(33), {
      imei1: magdurun,
      imei2: magdurunIkinci,
      ...magdurAdina,
      edevletReported: true,
      magdur: { ad: 'Zeynep Aksoy', telefon: '0535 667 78 89' },
      tutanak: 3398,
    })
    yayinla(komsu, once(21), { imei1: belgesiz, incidentType: 'lost' })
    yayinla(komsu, once(15), { imei1: itirazli, incidentType: 'fraud' })
    kayiplariYokla(db, once(12))

    sorgulariYaz(db, [bizim, komsu, ...digerleri], simdi)
    imeiSorgula(db, { ...komsu, imei: magdurun, context: 'purchase' }, simdi - 9 * SAAT)
    const sorgu = { ...bizim, imei: itirazli, context: 'purchase' } as const
    const { lookupId } = imeiSorgula(db, sorgu, simdi - 6 * SAAT)
    const reason = 'Telefonu faturasıyla aldık; satan kişi iki yıldır müşterimiz.'
    itirazEt(db, { shopId: bizim.shopId, lookupId, reason }, simdi - 5 * SAAT)
    ac(bizim, simdi - 2 * SAAT, { imei1: incelenen })
  })
}

function kayipGovdesi(
  db: Veritabani,
  shopId: string,
  { tutanak, ...ornek }: Omit<OrnekKayip, 'magdur'>,
  an: number,
): KayipGovdesi {
  const { brand, model } = imeiModeli(db, ornek.imei1) ?? {}
  return {
    ...(brand && model && { brand, model }),
    incidentType: 'shop_theft',
    incidentDate: bugun(an - GUN),
    city: isletmeOku(db, shopId).city,
    evidenceKind: tutanak ? 'karakol_tutanagi' : 'none',
    ...(tutanak && { evidenceRef: `${bugun(an).slice(0, 4)}/${tutanak}` }),
    onBehalfOfVictim: false,
    edevletReported: false,
    ...ornek,
  }
}

/** Learned codes need the catalog: what isn't in it stays unknown. */
function tipKodlariniYaz(db: Veritabani, shopId: string): void {
  for (const [tac, brand, model] of TIP_KODLARI) db.ekle('type_codes', { tac, brand, model })
  for (const [tac, brand, model] of OGRENILENLER) {
    const telefon = db.tek<{ id: string }>(
      `SELECT c.id FROM catalog c JOIN phone_models m ON m.id = modelId
       WHERE brand = ? AND model = ? ORDER BY storageGb`,
      brand,
      model,
    )
    if (telefon) modelOgren(db, { shopId, tac, catalogId: telefon.id })
  }
}

const SORGU_GUNU = 6
const GUNDE_SORGU = 4

/** What shops look up in a week: phones that nobody has reported. */
function sorgulariYaz(db: Veritabani, dukkanlar: readonly Dukkan[], simdi: number): void {
  const sans = rastgele('imei sorguları')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  for (let gun = SORGU_GUNU; gun > 0; gun--) {
    for (const dukkan of dukkanlar) {
      for (let sira = 0; sira < GUNDE_SORGU; sira++) {
        const [tac] = sec(TIP_KODLARI)
        const imei = imeiYap(tac + String(Math.floor(sans() * 1e6)).padStart(6, '0'))
        const an = simdi - gun * GUN + sira * 40 * DAKIKA
        imeiSorgula(db, { ...dukkan, imei, context: sec(SORGU_BAGLAMLARI) }, an)
      }
    }
  }
}

/** Adds the check digit to the fourteen digits before it. */
export const imeiYap = (govde: string) =>
  Array.from({ length: 10 }, (_, rakam) => govde + rakam).find(luhnValid) ?? ''
