import {
  adimlar,
  type BelgeAdimi,
  bosTaslak,
  bugun,
  cihazUygula,
  devamNoktasi,
  type ImeiCheckResult,
  type IslemYonu,
  kisiFormu,
  type MetinSurumleri,
  type Taslak,
  type TradeDoc,
  type TradeDocPayload,
  validateImei,
} from '@/domain'
import { aktar } from '@/features/checks'
import { belgeAc } from '@/features/keys'
import type { Anahtarla } from '@/features/records'
import { ApiHatasi, type Istemci, yol } from '@/session'
import { sorguyuBirak } from '../adimlar'
import {
  type BelgeKesici,
  bekleyenBelge,
  belgeKesici,
  type Kesilen,
  type SakliTaslak,
} from '../kesim'

/** What a form begins with. */
export interface Baslangic {
  taslak: Taslak
  kesici: BelgeKesici
  /** The cancelled document in whose place this one comes. */
  yerine?: Pick<TradeDoc, 'id' | 'docNo'>
  /** A check that another screen has made of the phone. */
  devralinan?: { sonuc: ImeiCheckResult; zaman: number } | null

  // --- Only of a draft that has waited on the phone

  sakli?: SakliTaslak
  adim?: BelgeAdimi
  /** Its IMEI check still holds. */
  imeiOnceden?: boolean
  surumler?: MetinSurumleri
  /** The document, where an earlier attempt has made it after all. */
  kesilen?: Kesilen
}

/** `imei` is that of a phone which another screen has read. */
export function yeniBelge(tur: IslemYonu, imei?: string): Baslangic {
  const taslak = bosTaslak(tur)
  const okunan = validateImei(imei ?? '')
  if (!okunan.ok) return { taslak, kesici: belgeKesici() }
  return {
    taslak: { ...taslak, yeniCihaz: true, okunan: { imei1: okunan.imei, imei2: null } },
    devralinan: aktar.sorguAl(okunan.imei, tur, Date.now()),
    kesici: belgeKesici(),
  }
}

interface Ortam {
  api: Istemci
  kullaniciId: string
  isletmeId: string
  anahtarla: Anahtarla
}

/** A document in place of a cancelled one. Where that can't be replaced, it is a new one like any other. */
export async function yerineBelge(ortam: Ortam, tur: IslemYonu, id: string): Promise<Baslangic> {
  const yeni = yeniBelge(tur)
  const eski = await degisecekBelge(ortam, tur, id)
  if (!eski) return yeni
  const icerik = await icerigiAc(ortam, eski)
  return { ...yeni, yerine: eski, taslak: icerik ? yenidenYaz(yeni.taslak, icerik) : yeni.taslak }
}

async function degisecekBelge(
  { api, isletmeId }: Ortam,
  tur: IslemYonu,
  id: string,
): Promise<TradeDoc | null> {
  try {
    const belge = await api.get<TradeDoc>(yol`/shops/${isletmeId}/documents/${id}`)
    const { kind, status, replacedBy, batchId, encPayload, lookupId } = belge
    const degisir = kind === tur && status === 'cancelled' && !replacedBy && !batchId
    return degisir && encPayload && lookupId ? belge : null
  } catch (hata) {
    if (hata instanceof ApiHatasi && hata.durum === 404) return null
    throw hata
  }
}

/** What doesn't open on this phone has to be typed again. */
function icerigiAc(
  { isletmeId, anahtarla }: Ortam,
  { lookupId, encPayload }: TradeDoc,
): Promise<TradeDocPayload | null> {
  return anahtarla((anahtarlik) => {
    try {
      return belgeAc(anahtarlik, isletmeId, lookupId ?? '', encPayload ?? '')
    } catch {
      return null
    }
  })
}

/** Person and phone are mostly right. Everything else is to be asked again. */
function yenidenYaz(taslak: Taslak, { party, device }: TradeDocPayload): Taslak {
  const { imei1, imei2, brand, model, storageGb, color, notes } = device
  return {
    ...taslak,
    kisi: kisiFormu(party),
    cihaz: cihazUygula(taslak.cihaz, {
      marka: brand ?? '',
      model: model ?? '',
      hafiza: storageGb ? `${storageGb}` : '',
      renk: color ?? '',
      not: notes ?? '',
    }),
    // Its cancelled sale has put the phone back into stock.
    ...(taslak.tur === 'sale' && { yeniCihaz: true, okunan: { imei1, imei2 } }),
  }
}

/** Nobody is kept waiting longer to learn whether an earlier attempt has succeeded after all. */
const BAKMA_SINIRI_MS = 4000

/** Goes on with a document that waits on this phone. Null when there is none. */
export async function bekleyendenDevam(
  ortam: Ortam,
  tur: IslemYonu,
  id: string,
): Promise<Baslangic | null> {
  const { api, kullaniciId, isletmeId, anahtarla } = ortam
  const bekleyen = await bekleyenBelge(kullaniciId, isletmeId, id, tur)
  if (!bekleyen) return null
  const { taslak, surumler, personelAdi, denemeler = [], yerine } = bekleyen
  const kesici = belgeKesici(denemeler)
  const girdi = {
    taslak,
    bugun: bugun(),
    usdTry: '',
    legal: surumler,
    staffName: personelAdi || null,
  }
  const kesilen = await Promise.race([
    // Without an answer the server is asked again before anything is sent.
    Promise.resolve(kesici.bul({ api, isletmeId, anahtarla }, girdi)).catch(() => undefined),
    new Promise<undefined>((gec) => setTimeout(gec, BAKMA_SINIRI_MS)),
  ])
  const { adim, imeiOnceden, ...devam } = devamNoktasi(taslak, Date.now())
  const kalan = imeiOnceden ? devam.taslak : sorguyuBirak(taslak)
  return {
    taslak: kalan,
    kesici,
    kesilen,
    adim: adimlar(taslak)[adim],
    imeiOnceden,
    surumler,
    sakli: { id, taslak: kalan, personelAdi, denemeler },
    yerine: (!kesilen && yerine && (await degisecekBelge(ortam, tur, yerine))) || undefined,
  }
}
