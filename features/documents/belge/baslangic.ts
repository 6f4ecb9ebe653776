import {
  adimlar,
  type BelgeAdimi,
  belgeYerine,
  bosTaslak,
  bugun,
  devamNoktasi,
  type ImeiCheckResult,
  type IslemYonu,
  type MetinSurumleri,
  type Taslak,
  type TradeDoc,
  type TradeDocPayload,
  validateImei,
  yerineKesilir,
} from '@/domain'
import { aktar } from '@/features/checks'
import { belgeAc } from '@/features/keys'
import type { Kanal } from '@/features/records'
import { enCok, yoksaNull } from '@/session'
import { sorguyuBirak } from '../adimlar'
import { belgeOku } from '../kagitlar'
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

/** A document in place of a cancelled one. Where that can't be replaced, it is a new one like any other. */
export async function yerineBelge(kanal: Kanal, tur: IslemYonu, id: string): Promise<Baslangic> {
  const yeni = yeniBelge(tur)
  const eski = await degisecekBelge(kanal, tur, id)
  if (!eski) return yeni
  const icerik = await icerigiAc(kanal, eski)
  return { ...yeni, yerine: eski, taslak: icerik ? belgeYerine(icerik) : yeni.taslak }
}

async function degisecekBelge(kanal: Kanal, tur: IslemYonu, id: string): Promise<TradeDoc | null> {
  const belge = await yoksaNull(belgeOku(kanal, id))
  if (!belge?.encPayload || !belge.lookupId || belge.batchId) return null
  return yerineKesilir(belge, tur) ? belge : null
}

/** What doesn't open on this phone has to be typed again. */
function icerigiAc(
  { isletmeId, anahtarla }: Kanal,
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

/** Nobody is kept waiting longer to learn whether an earlier attempt has succeeded after all. */
const BAKMA_SINIRI_MS = 4000

/** Goes on with a document that waits on this phone. Null when there is none. */
export async function bekleyendenDevam(
  kanal: Kanal,
  tur: IslemYonu,
  id: string,
): Promise<Baslangic | null> {
  const bekleyen = await bekleyenBelge(kanal.kullaniciId, kanal.isletmeId, id, tur)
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
  // Without an answer the server is asked again before anything is sent.
  const kesilen = await enCok(BAKMA_SINIRI_MS, kesici.bul(kanal, girdi)).catch(() => undefined)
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
    yerine: (!kesilen && yerine && (await degisecekBelge(kanal, tur, yerine))) || undefined,
  }
}
