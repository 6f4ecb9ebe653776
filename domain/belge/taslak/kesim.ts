import { faturaBilgisi, type InvoiceCheck } from '../../fatura/fatura'
import type { IslemYonu } from '../../fiyat/cevaplar'
import type { Registration } from '../../fiyat/cihazDurumu'
import type { KayitDurumu } from '../../imei/etiketler'
import type { AgSonucu } from '../../imei/kontrolOzeti'
import type { TlTutar } from '../../temel/bicim'
import { taninan } from '../../temel/gelen'
import { tekBosluk } from '../../temel/metin'
import { parsePriceTry } from '../../temel/para'
import type { BelgeKontrolleri, BelgeKosulu, MetinSurumleri, ModelKaynagi } from '../cevaplar'
import { PURCHASE_CHECKLIST } from '../etiketler'
import { TRADE_DOC_SCHEMA, type TradeDevice, type TradeDocPayload } from '../icerik'
import { hafizaGb } from './cihazFormu'
import { checkParty } from './kisi'
import { belgeKosulu, katalogKimligi } from './kosul'
import { faturaSonucu, type Taslak, tacKodu } from './taslak'

// What a finished draft becomes: plain fields for the server, and the content to be sealed.

/** What isn't known is left out, not sent as null. */
type Bilinenler<Alanlar> = { [Ad in keyof Alanlar]?: NonNullable<Alanlar[Ad]> }

/** What the server may read of a document. */
export interface TradeDocFields extends Bilinenler<BelgeKosulu> {
  kind: IslemYonu
  /** The IMEI's first eight digits, which stand for the model. */
  tac: string
  catalogId?: string
  modelSource: ModelKaynagi
  registration: KayitDurumu
  checklist: BelgeKontrolleri['checklist']
  lookupId: string
  networkResult: AgSonucu
  edevletResult: Registration
  edevletNote?: string
  edevletCheckedAt: string
  overrideWarning: boolean
  minorWithGuardian: boolean
  idPhotoConsent: boolean
  priceTry: TlTutar
  usdTry: string
  suggestedMinTry?: TlTutar
  suggestedMaxTry?: TlTutar
  suggestionId?: string
  /** The stock entry that is sold. */
  deviceId?: string
  invoiceCheck: InvoiceCheck
  legalVersions: MetinSurumleri
}

export interface KesimBilgisi {
  usdTry: string
  /** The versions in force of all legal texts. */
  legal: MetinSurumleri
}

/** Fails with "taslak_eksik" when a step was skipped. */
export function belgeAlanlari(
  taslak: Taslak,
  bugun: string,
  { usdTry, legal }: KesimBilgisi,
): TradeDocFields {
  const { tur, stok, imei } = taslak
  const kisi = checkParty(taslak.kisi, bugun)
  const priceTry = parsePriceTry(taslak.fiyat)
  if (!imei?.edevlet || !imei.ozet.networkResult || !kisi.ok || !priceTry) {
    throw new Error('taslak_eksik')
  }
  const { edevlet, ozet } = imei
  const catalogId = katalogKimligi(taslak)
  const idPhotoConsent = taslak.kimlikRiza && taslak.kimlikFoto !== null
  return {
    kind: tur,
    tac: tacKodu(imei),
    ...(catalogId && { catalogId }),
    modelSource: catalogId ? 'catalog' : modelKaynagi(taslak),
    ...kosulAlanlari(belgeKosulu(taslak)),
    registration: ozet.registration ?? 'unknown',
    checklist: tur === 'purchase' ? alimMaddeleri(taslak) : {},
    lookupId: imei.lookup.lookupId,
    networkResult: imei.ozet.networkResult,
    edevletResult: edevlet.result,
    ...(edevlet.result === 'other' && edevlet.note && { edevletNote: edevlet.note }),
    edevletCheckedAt: edevlet.checkedAt,
    overrideWarning: ozet.needsConfirm && imei.onay,
    minorWithGuardian: kisi.party.guardian !== null,
    idPhotoConsent,
    priceTry,
    usdTry,
    ...onerilenAralik(taslak),
    ...(stok && { deviceId: stok.id }),
    invoiceCheck: faturaSonucu(taslak),
    legalVersions: gosterilenMetinler(tur, idPhotoConsent, legal),
  }
}

const MODEL_KAYNAKLARI = ['catalog', 'tac', 'manual'] as const

function modelKaynagi({ stok, cihaz, imei }: Taslak): ModelKaynagi {
  if (stok) return taninan(MODEL_KAYNAKLARI, stok.modelSource) ?? 'manual'
  const tac = imei?.lookup.tac
  const tactan =
    tac?.source &&
    tac.brand &&
    cihaz.marka.trim() === tac.brand &&
    cihaz.model.trim() === (tac.model ?? '').trim()
  return tactan ? 'tac' : 'manual'
}

const KOSUL_ALANLARI = [
  'deviceKind',
  'batteryHealth',
  'screenScore',
  'bodyScore',
  'screenCracked',
  'backGlassCracked',
  'cosmeticGrade',
  'warrantyType',
  'warrantyMonthsLeft',
  'hasBox',
  'hasInvoice',
  'replacedParts',
  'faceidOk',
  'cameraOk',
] as const satisfies (keyof BelgeKosulu)[]

function kosulAlanlari(kosul: Partial<BelgeKosulu>): Bilinenler<BelgeKosulu> {
  const alanlar = KOSUL_ALANLARI.map((ad) => [ad, kosul[ad] ?? null] as const)
  return Object.fromEntries(alanlar.filter(([, deger]) => deger !== null))
}

function alimMaddeleri({ kontrol }: Taslak): BelgeKontrolleri['checklist'] {
  return Object.fromEntries(PURCHASE_CHECKLIST.map(({ key }) => [key, kontrol[key] === true]))
}

function onerilenAralik({ tur, oneri }: Taslak) {
  if (!oneri?.ok) return {}
  const { suggestionId } = oneri
  return tur === 'purchase'
    ? { suggestedMinTry: oneri.buyMinTry, suggestedMaxTry: oneri.buyMaxTry, suggestionId }
    : { suggestedMinTry: oneri.sellMinTry, suggestedMaxTry: oneri.sellMaxTry, suggestionId }
}

/** The versions of the texts that the person was shown. */
export function gosterilenMetinler(
  tur: IslemYonu,
  kimlikFotosu: boolean,
  legal: MetinSurumleri,
): MetinSurumleri {
  const anahtarlar = [
    'customer_notice',
    tur === 'purchase' ? 'seller_declaration' : 'buyer_declaration',
    ...(kimlikFotosu ? ['id_photo_consent'] : []),
  ]
  return Object.fromEntries(
    anahtarlar.flatMap((anahtar) => {
      const surum = legal[anahtar]
      return surum ? [[anahtar, surum]] : []
    }),
  )
}

// --- Sealed

/** Fails with "kisi_gecersiz" when the person's step was skipped. */
export function belgeIcerigi(
  taslak: Taslak,
  bugun: string,
  staffName: string | null,
): TradeDocPayload {
  const kisi = checkParty(taslak.kisi, bugun)
  if (!kisi.ok) throw new Error('kisi_gecersiz')
  return {
    v: TRADE_DOC_SCHEMA,
    kind: taslak.tur,
    party: kisi.party,
    device: cihazBilgisi(taslak),
    staffName,
    ...(taslak.fatura && { invoice: faturaBilgisi(taslak.fatura.karekod) }),
  }
}

/** The phone's own record. One from stock keeps the record that it came with, but not from whom. */
export function cihazBilgisi({ stok, stokCihaz, imei, cihaz }: Taslak): TradeDevice {
  if (stok && stokCihaz) {
    const { seller: _, ...kayit } = stokCihaz
    return kayit
  }
  if (!imei) throw new Error('taslak_eksik')
  const { katalog } = cihaz
  const gb = hafizaGb(cihaz.hafiza)
  return {
    imei1: imei.imei1,
    imei2: imei.imei2,
    brand: katalog?.brand ?? yaziliysa(cihaz.marka),
    model: katalog?.model ?? yaziliysa(cihaz.model),
    storageGb: katalog?.storageGb ?? (gb === 'hata' ? null : gb),
    color: yaziliysa(cihaz.renk),
    // In the lines in which it was typed.
    notes: cihaz.not.trim() || null,
  }
}

const yaziliysa = (yazilan: string) => tekBosluk(yazilan) || null
