import { Decimal } from 'decimal.js'
import { fmtTryKisa, type TlTutar } from '../temel/bicim'
import { EN_COK_TUTAR, type OdemeYolu, tlSayi, tlYaz } from '../temel/para'

// What is sold at the counter: the cart as it is typed, and the receipt that it becomes.

export const FIS_EN_COK_SATIR = 50
export const FIS_EN_COK_ADET = 1000

export interface SepetSatiri {
  /** Tells the lines of a cart apart. */
  anahtar: string
  /** Null for what isn't in stock, such as a service. */
  urunId: string | null
  ad: string
  adet: number
  /** The price of one, as typed. */
  birim: string
  /** Off the whole line, as typed. */
  indirim: string
  /** How many of the product the shop has. While that is unknown, the line may have any quantity. */
  stok?: number | null
  /** What the shop asks for the product. */
  liste?: TlTutar
  /** What it was when the product came into the cart, where the shop has changed it since. */
  eskiListe?: TlTutar
}

export interface OdemeGirdisi {
  yol: OdemeYolu
  /** Blank for a way that isn't used. */
  tutar: string
}

export interface SatisGovdesi {
  id: string
  lines: {
    productId: string | null
    name: string
    qty: number
    unitTry: TlTutar
    discountTry: TlTutar
  }[]
  discountTry: TlTutar
  payments: { method: OdemeYolu; amountTry: TlTutar }[]
  totalTry: TlTutar
}

// --- Sums

const bosMu = (yazilan: string) => !yazilan.trim()

const indirimOku = (yazilan: string) => (bosMu(yazilan) ? new Decimal(0) : tlSayi(yazilan))

/** Null while it can't be worked out, and for a discount above the price. */
export function satirToplami({
  adet,
  birim,
  indirim,
}: Pick<SepetSatiri, 'adet' | 'birim' | 'indirim'>): Decimal | null {
  const fiyat = tlSayi(birim)
  const dusulen = indirimOku(indirim)
  if (!fiyat || !dusulen || !Number.isInteger(adet) || adet < 1) return null
  const toplam = fiyat.times(adet).minus(dusulen)
  return toplam.isNegative() ? null : toplam
}

interface FisToplami {
  ara: TlTutar
  indirim: TlTutar
  toplam: TlTutar
}

export function fisToplami(sepet: readonly SepetSatiri[], fisIndirimi: string): FisToplami | null {
  let ara = new Decimal(0)
  for (const satir of sepet) {
    const toplam = satirToplami(satir)
    if (!toplam) return null
    ara = ara.plus(toplam)
  }
  const indirim = indirimOku(fisIndirimi)
  if (!indirim || indirim.gt(ara)) return null
  return { ara: tlYaz(ara), indirim: tlYaz(indirim), toplam: tlYaz(ara.minus(indirim)) }
}

// --- Payments

const yazilanlar = (odemeler: readonly OdemeGirdisi[]) =>
  odemeler.filter(({ tutar }) => !bosMu(tutar))

/** What is still to be paid; negative when it is too much, null while an amount can't be read. */
export function odemeKalani(toplam: TlTutar, odemeler: readonly OdemeGirdisi[]): TlTutar | null {
  let kalan = new Decimal(toplam)
  for (const { tutar } of odemeler) {
    const odenen = tlSayi(tutar)
    if (!odenen) return null
    kalan = kalan.minus(odenen)
  }
  return tlYaz(kalan)
}

/** The text of one way's field once it also pays what is missing. */
export function kalaniEkle(
  toplam: TlTutar,
  odemeler: readonly OdemeGirdisi[],
  yol: OdemeYolu,
): string {
  const simdiki = odemeler.find((odeme) => odeme.yol === yol)?.tutar ?? ''
  const kalan = odemeKalani(toplam, yazilanlar(odemeler))
  const taban = indirimOku(simdiki)
  if (!kalan || !taban || !new Decimal(kalan).gt(0)) return simdiki
  return tlYaz(taban.plus(kalan)).replace('.', ',')
}

/** What the customer gets back; null while too little was handed over. */
export function paraUstu(verilen: string, nakit: TlTutar): TlTutar | null {
  const fark = tlSayi(verilen)?.minus(nakit)
  return fark && !fark.isNegative() ? tlYaz(fark) : null
}

// --- The receipt

export interface SatisHatasi {
  kod: 'sepet' | 'satir' | 'stok' | 'indirim' | 'odeme'
  metin: string
  /** The line at fault. */
  anahtar?: string
}

type SatisFormuSonucu =
  { hata: SatisHatasi; govde: null } | { hata: null; govde: Omit<SatisGovdesi, 'id'> }

/** Finds the first thing that is wrong with a sale, or else what the server needs of it. */
export function satisFormu(
  sepet: readonly SepetSatiri[],
  fisIndirimi: string,
  odemeler: readonly OdemeGirdisi[],
): SatisFormuSonucu {
  const ret = (hata: SatisHatasi) => ({ hata, govde: null })
  const sepetteki = sepetHatasi(sepet) ?? satirHatasi(sepet)
  if (sepetteki) return ret(sepetteki)
  const toplamlar = fisToplami(sepet, fisIndirimi)
  if (!toplamlar) {
    const metin = indirimOku(fisIndirimi)
      ? 'Fiş indirimi ara toplamdan büyük olamaz.'
      : 'Fiş indirimini lira olarak yazın (ör. 50).'
    return ret({ kod: 'indirim', metin })
  }
  if (Number(toplamlar.toplam) === 0) {
    return ret({ kod: 'indirim', metin: 'Ödenecek tutar sıfırdan büyük olmalı.' })
  }
  if (Number(toplamlar.toplam) > EN_COK_TUTAR) {
    const enCok = fmtTryKisa(tlYaz(EN_COK_TUTAR))
    return ret({ kod: 'sepet', metin: `Bir fiş en çok ${enCok} olabilir.` })
  }
  const odenenler = yazilanlar(odemeler)
  const odemedeki = odemeHatasi(toplamlar.toplam, odenenler)
  if (odemedeki) return ret({ kod: 'odeme', metin: odemedeki })
  return {
    hata: null,
    govde: {
      lines: sepet.map(({ urunId, ad, adet, birim, indirim }) => ({
        productId: urunId,
        name: ad.trim(),
        qty: adet,
        unitTry: tutarYaz(birim),
        discountTry: tutarYaz(indirim),
      })),
      discountTry: toplamlar.indirim,
      payments: odenenler.map(({ yol, tutar }) => ({ method: yol, amountTry: tutarYaz(tutar) })),
      totalTry: toplamlar.toplam,
    },
  }
}

const tutarYaz = (yazilan: string): TlTutar => tlYaz(tlSayi(yazilan) ?? 0)

function sepetHatasi({ length }: readonly SepetSatiri[]): SatisHatasi | null {
  if (!length) return { kod: 'sepet', metin: 'Sepete ürün ya da kalem ekleyin.' }
  if (length <= FIS_EN_COK_SATIR) return null
  return { kod: 'sepet', metin: `Bir fişte en çok ${FIS_EN_COK_SATIR} satır olur.` }
}

/** Said when the shop has too few of a product, by the phone and by the server alike. */
export const stokYetmez = (ad: string, stok: number) =>
  `${ad}: stokta ${Math.max(stok, 0)} adet var.`

function satirHatasi(sepet: readonly SepetSatiri[]): SatisHatasi | null {
  const alinan = new Map<string, number>()
  for (const satir of sepet) {
    const { anahtar, urunId, adet, birim, indirim, stok } = satir
    const ad = satir.ad.trim()
    const hata = (metin: string): SatisHatasi => ({ kod: 'satir', metin, anahtar })
    if (ad.length < 2 || ad.length > 80) return hata('Kalem adını yazın (2–80 karakter).')
    if (!Number.isInteger(adet) || adet < 1 || adet > FIS_EN_COK_ADET) {
      return hata(`Adet 1 ile ${FIS_EN_COK_ADET} arasında olmalı.`)
    }
    if (!tlSayi(birim)) return hata(`${ad}: fiyatı yazın.`)
    if (!indirimOku(indirim)) return hata(`${ad}: indirimi lira olarak yazın (ör. 50).`)
    if (!satirToplami(satir)) return hata(`${ad}: indirim satır tutarından büyük olamaz.`)
    if (!urunId) continue
    const toplamAdet = (alinan.get(urunId) ?? 0) + adet
    alinan.set(urunId, toplamAdet)
    if (typeof stok === 'number' && toplamAdet > stok) {
      return { kod: 'stok', metin: stokYetmez(ad, stok), anahtar }
    }
  }
  return null
}

function odemeHatasi(toplam: TlTutar, odemeler: readonly OdemeGirdisi[]): string | null {
  if (!odemeler.length) return 'Ödemeyi yazın.'
  if (new Set(odemeler.map(({ yol }) => yol)).size < odemeler.length) {
    return 'Her ödeme yolu bir kez yazılır.'
  }
  const fark = odemeKalani(toplam, odemeler)
  if (!fark || odemeler.some(({ tutar }) => tlSayi(tutar)?.isZero()))
    return 'Ödeme tutarı geçersiz.'
  if (Number(fark) === 0) return null
  const tutar = fark.replace('-', '').replace('.', ',')
  return `Ödeme ${tutar} ₺ ${fark.startsWith('-') ? 'fazla' : 'eksik'}.`
}
