import {
  adimlar,
  type BekleyenBelge,
  type BelgeAdimi,
  belgeYerine,
  bosTaslak,
  bugun,
  devamNoktasi,
  type ImeiCheckResult,
  type IslemYonu,
  imzalanan,
  type MetinSurumleri,
  suAn,
  type Taslak,
  type TradeDoc,
  type TradeDocPayload,
  taslakBirlestir,
  taslakTamamla,
  validateImei,
  yerineKesilir,
} from '@/domain'
import { aktar } from '@/features/checks'
import { belgeAc } from '@/features/keys'
import type { Kanal } from '@/features/records'
import { cevapsiz, yoksaNull } from '@/session'
import { type BulunanCihaz, tazeTaslak } from '../adimlar'
import { belgeOku } from '../kagitlar'
import {
  type BelgeKesici,
  belgeKesici,
  type EskiKayit,
  eskiGirdi,
  type FormKaydi,
  formuOku,
  garantiyiTasi,
  type Kesilen,
  oncekiniBul,
} from '../kesim'

/** What a form begins with. */
export interface Baslangic {
  taslak: Taslak
  kesici: BelgeKesici
  /** The cancelled document in whose place this one comes. */
  yerine?: Pick<TradeDoc, 'id' | 'docNo'>
  /** A check that another screen has made of the phone. */
  devralinan?: { sonuc: ImeiCheckResult; zaman: number } | null

  // --- Only of a draft that the phone has kept

  eskiKayit?: EskiKayit
  adim?: BelgeAdimi
  /** Nothing was missing when it was put aside. */
  tamamdi?: boolean
  /** What its signature was put under. */
  imzalanan?: string | null
  /** The entry on hand of the phone that it sells. */
  eldeki?: BulunanCihaz
  personelAdi?: string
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
    devralinan: aktar.sorguAl(okunan.imei, tur, suAn()),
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

interface BelgeKaydi extends FormKaydi, BekleyenBelge, Pick<Baslangic, 'eldeki'> {
  adim?: BelgeAdimi
}

/** What a kept document replaces. Without an answer it still does: the server looks at that again. */
async function kalanYerine(
  kanal: Kanal,
  tur: IslemYonu,
  { yerine: id, yerineNo: docNo = 'Eski belge' }: BelgeKaydi,
  kesildi: boolean,
): Promise<Baslangic['yerine']> {
  if (!id) return undefined
  if (kesildi) return { id, docNo }
  try {
    return (await degisecekBelge(kanal, tur, id)) ?? undefined
  } catch (hata) {
    if (cevapsiz(hata)) return { id, docNo }
    throw hata
  }
}

/** Goes on with a document that this phone has kept. Null when there is none. */
export async function kayittanDevam(
  kanal: Kanal,
  tur: IslemYonu,
  id: string,
): Promise<Baslangic | null> {
  const kayit = await formuOku<BelgeKaydi>(kanal, id, tur)
  if (!kayit) return null
  const { veri, dosyalar, yarim } = kayit
  const { surumler, personelAdi, denemeler, adim = 'imza' } = veri
  // One that waited to be sent may have been on its way to being corrected.
  const tamamdi = !yarim && adim === 'imza'
  const taslak = taslakBirlestir(taslakTamamla(veri.taslak, tur), dosyalar)
  const kesici = belgeKesici(denemeler)
  const kesilen = await oncekiniBul(kesici.bul(kanal, { taslak, ...eskiGirdi(veri) }))
  // Whoever closed the app before the answer came has left that undone.
  if (kesilen && veri.yerine && tur === 'sale') {
    void garantiyiTasi(kanal, veri.yerine, kesilen.id).catch(() => {})
  }
  return {
    taslak: tazeTaslak(taslak, adim === 'kisi'),
    kesici,
    kesilen,
    adim: tamamdi ? adimlar(taslak)[devamNoktasi(taslak, suAn()).adim] : adim,
    tamamdi,
    imzalanan: imzalanan([taslak], bugun()) ?? veri.imzalanan ?? null,
    eldeki: veri.eldeki,
    surumler,
    personelAdi,
    eskiKayit: { id, listede: !yarim },
    yerine: await kalanYerine(kanal, tur, veri, kesilen !== undefined),
  }
}
