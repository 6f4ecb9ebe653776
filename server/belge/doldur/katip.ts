import { randomUUID } from 'node:crypto'
import {
  type BelgeKesimi,
  type BelgeKosulu,
  batchAad,
  batchFileAad,
  customerAad,
  deviceAad,
  docAad,
  docFileAad,
  gosterilenMetinler,
  type IslemYonu,
  type Party,
  type Taninan,
  type TopluKesim,
  TRADE_DOC_SCHEMA,
  type TradeDevice,
  tlYaz,
} from '@/domain'
import { type IsletmeMuhru, muhurluDosyaYaz } from '../../anahtarlar'
import { kullaniciOku } from '../../hesap'
import { imeiSorgula } from '../../imei/sorgu'
import { guncelMetinler } from '../../sozlesme'
import type { Veritabani } from '../../veritabani'
import { DAKIKA, iso } from '../../zaman'
import { kagidinBelgeleri } from '../belge'
import type { BelgeGovdesi, OrtakGovde, TelefonGovdesi } from '../govde'
import { kagitIptalEt } from '../iptal'
import { type Kagit, kagitBul } from '../kagit'
import { pdfBagla } from '../kagitDosyalari'
import { belgeKes, takasKes, topluKes } from '../kesim'
import { imzaResmi, kimlikResmi, sayfaPdf } from './resim'

export interface BelgeDukkani {
  shopId: string
  muhur: IsletmeMuhru
}

export interface OrnekTelefon {
  cihaz: TradeDevice
  catalogId: string
  kosul: Taninan<BelgeKosulu>
  /** In lira. */
  fiyat: number
  /** The stock entry that is sold. */
  deviceId?: string
  fotolar?: readonly Uint8Array[]
}

/** One visit: who came, whom they dealt with, and when. */
export interface Gelis {
  kisi: Party
  userId: string
  an: number
  /** Let the ID card be photographed. */
  kimlikFotolu?: boolean
  /** The cancelled paper that is written anew. */
  replaces?: string
}

const SORGUDAN_SONRA = 6 * DAKIKA

/** Writes documents at any time in the past, sealed and sent as the shop's phones do. */
export function belgeKatibi(db: Veritabani, { shopId, muhur }: BelgeDukkani) {
  const metinler = Object.fromEntries(
    guncelMetinler(db).map(({ docKey, version: v, sha256 }) => [docKey, { v, sha256 }]),
  )
  db.yaz('UPDATE shops SET idPhotoEnabled = 1 WHERE id = ?', shopId)
  const yukle = (yer: ReturnType<typeof docFileAad>, bayt: Uint8Array, an: number) =>
    muhurluDosyaYaz(db, shopId, muhur.dosyaMuhurle(yer, bayt), an)

  function telefon(kind: IslemYonu, ornek: OrnekTelefon, gelis: Gelis): TelefonGovdesi {
    const { cihaz, catalogId, kosul, fiyat, deviceId, fotolar = [] } = ornek
    const { userId, an } = gelis
    const sorgulanan = { shopId, userId, imei: cihaz.imei1, context: kind }
    const { lookupId } = imeiSorgula(db, sorgulanan, an - SORGUDAN_SONRA)
    const imeiBidx = muhur.imeiIndeks(cihaz.imei1)
    const icerik = { ...ortakIcerik(kind, gelis), device: cihaz }
    return {
      ...kosul,
      tac: cihaz.imei1.slice(0, 8),
      catalogId,
      modelSource: 'catalog',
      registration: 'import_registered',
      checklist: kind === 'purchase' ? { account_signed_out: true, frp_off: true } : {},
      lookupId,
      edevletResult: 'import_registered',
      edevletNote: null,
      edevletCheckedAt: iso(an - SORGUDAN_SONRA + DAKIKA),
      overrideWarning: false,
      priceTry: tlYaz(fiyat),
      imeiBidx,
      docEnc: muhur.muhurle(docAad(shopId, lookupId), icerik).enc,
      ...(deviceId
        ? { deviceId }
        : { deviceEnc: muhur.muhurle(deviceAad(shopId, imeiBidx), cihaz).enc }),
      photoFileIds: fotolar.map((foto) => yukle(docFileAad(shopId, lookupId, 'foto'), foto, an)),
    }
  }

  const ortakIcerik = (kind: IslemYonu, { kisi, userId }: Gelis) => ({
    v: TRADE_DOC_SCHEMA,
    kind,
    party: kisi,
    staffName: kullaniciOku(db, userId).name,
  })

  /** `yer` names the place of the signature and of the ID photo. */
  function imzali(
    kind: IslemYonu,
    { kisi, an, kimlikFotolu = false, replaces }: Gelis,
    yer: (tur: 'imza' | 'kimlik') => ReturnType<typeof docFileAad>,
  ): OrtakGovde {
    const customerTcBidx = muhur.tcIndeks(kisi.tcNo)
    const { enc: customerEnc, keyVersion } = muhur.muhurle(
      customerAad(shopId, customerTcBidx),
      kisi,
    )
    return {
      kind,
      minorWithGuardian: kisi.guardian !== null,
      idPhotoConsent: kimlikFotolu,
      usdTry: kurBul(db, an),
      legalVersions: gosterilenMetinler(kind, kimlikFotolu, metinler),
      keyVersion,
      customerTcBidx,
      customerEnc,
      signatureFileId: yukle(yer('imza'), imzaResmi(kisi.fullName), an),
      ...(kimlikFotolu && { idPhotoFileId: yukle(yer('kimlik'), kimlikResmi(), an) }),
      ...(replaces && { replaces }),
    }
  }

  function belge(kind: IslemYonu, ornek: OrnekTelefon, gelis: Gelis): BelgeGovdesi {
    const govde = telefon(kind, ornek, gelis)
    const yer = (tur: 'imza' | 'kimlik') => docFileAad(shopId, govde.lookupId, tur)
    return { ...govde, ...imzali(kind, gelis, yer), invoiceCheck: 'none' }
  }

  return {
    kes(kind: IslemYonu, ornek: OrnekTelefon, gelis: Gelis): BelgeKesimi {
      const { userId, an } = gelis
      return belgeKes(db, { shopId, userId }, belge(kind, ornek, gelis), iso(an))
    },

    /** Gives the stock entry of the phone that the customer left. */
    takas(
      verilen: OrnekTelefon,
      alinan: OrnekTelefon,
      gelis: Gelis,
    ): Pick<BelgeKesimi, 'deviceId'> {
      const { userId, an } = gelis
      const yarilar = {
        purchase: { ...belge('purchase', verilen, gelis), kind: 'purchase' as const },
        sale: { ...belge('sale', alinan, gelis), kind: 'sale' as const },
      }
      const { purchase } = takasKes(db, { shopId, userId }, yarilar, [iso(an), iso(an + 1)])
      const [alinmis] = kagidinBelgeleri(db, purchase.docId)
      return { deviceId: alinmis?.deviceId ?? undefined }
    },

    toplu(kind: IslemYonu, ornekler: readonly OrnekTelefon[], gelis: Gelis): TopluKesim {
      const { userId, an } = gelis
      const batchId = randomUUID()
      const devices = ornekler.map(({ cihaz }) => cihaz)
      const icerik = { ...ortakIcerik(kind, gelis), devices }
      const govde = {
        ...imzali(kind, gelis, (tur) => batchFileAad(shopId, batchId, tur)),
        batchId,
        batchEnc: muhur.muhurle(batchAad(shopId, batchId), icerik).enc,
        lines: ornekler.map((ornek) => telefon(kind, ornek, gelis)),
      }
      return topluKes(db, { shopId, userId }, govde, iso(an))
    },

    /** Nobody reads it back: phones print a document anew when they share it. */
    pdfEkle(kagit: Kagit): void {
      const { id, docNo, deviceCount, createdAt } = kagit
      const lookupId = deviceCount === null && kagidinBelgeleri(db, id)[0]?.lookupId
      const yer = lookupId ? docFileAad(shopId, lookupId, 'pdf') : batchFileAad(shopId, id, 'pdf')
      const pdf = muhur.dosyaMuhurle(yer, sayfaPdf(`Belge no: ${docNo}`))
      pdfBagla(db, kagit, pdf, Date.parse(createdAt))
    },

    iptal(
      id: string,
      { userId, an, reason }: { userId: string; an: number; reason: string },
    ): void {
      const cagri = { db, simdi: an, kullaniciId: userId, rol: 'staff' } as const
      kagitIptalEt(cagri, kagitBul(db, { shopId, id, tur: 'belge' }), reason)
    },
  }
}

/** The rate of a moment. */
export function kurBul(db: Veritabani, an: number): string {
  const kur = db.tek<{ usdTry: string }>(
    'SELECT usdTry FROM exchange_rates WHERE at <= ? ORDER BY at DESC LIMIT 1',
    iso(an),
  )
  if (!kur) throw new Error('Documents need an exchange rate')
  return kur.usdTry
}
