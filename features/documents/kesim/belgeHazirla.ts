import {
  type BelgeDosyaTuru,
  belgeAlanlari,
  belgeIcerigi,
  type MetinSurumleri,
  type StokKaydi,
  sorguYenilenmeli,
  stoktaBul,
  type Taslak,
  type TopluDosyaTuru,
  type TradeDocPayload,
} from '@/domain'
import { stoguOku } from '@/features/devices'
import { baytOku, belgeMuhurle, sifreliYukle, topluSifreliYukle } from '@/features/keys'
import type { AcikKanal } from '@/features/records'
import { ApiHatasi, cevapsiz } from '@/session'

export interface KesimGirdisi {
  taslak: Taslak
  /** The day in Istanbul, as "2026-03-17". */
  bugun: string
  usdTry: string
  /** The versions of the legal texts that the person was shown. */
  legal: MetinSurumleri
  staffName: string | null
}

/** A file is sealed for its document, which is known by its lookup, or for a whole batch. */
type Dosya = { adres: string } & (
  | {
      sorguId: string
      tur: BelgeDosyaTuru
      /** Its place among others of its kind. */
      yer?: number
    }
  | { batchId: string; tur: TopluDosyaTuru }
)

/** The server soon drops files that no document names. */
const DOSYA_OMRU_MS = 12 * 3_600_000

/** Stores files sealed and gives their ids. What went up a while ago doesn't go up again. */
export function dosyaYukleyici() {
  const yuklenenler = new Map<string, { id: string; an: number }>()
  const fotoSorgulari = new Map<string, string>()

  async function yukle({ api, anahtarlik, isletmeId }: AcikKanal, dosya: Dosya): Promise<string> {
    const ayniDosya = JSON.stringify(dosya)
    const eski = yuklenenler.get(ayniDosya)
    if (eski && Date.now() - eski.an < DOSYA_OMRU_MS) return eski.id
    const bayt = await baytOku(dosya.adres)
    const id =
      'batchId' in dosya
        ? await topluSifreliYukle(api, anahtarlik, isletmeId, dosya.batchId, dosya.tur, bayt)
        : await sifreliYukle(api, anahtarlik, isletmeId, dosya.sorguId, dosya.tur, bayt)
    yuklenenler.set(ayniDosya, { id, an: Date.now() })
    return id
  }

  /** Sends what names the files. It may be refused because they are gone: then all go up anew next time. */
  async function gonder<Cevap>(istek: () => Promise<Cevap>): Promise<Cevap> {
    try {
      return await istek()
    } catch (hata) {
      const dosyasizOlabilir = !cevapsiz(hata) && !sorguEskidi(hata)
      if (dosyasizOlabilir) yuklenenler.clear()
      throw hata
    }
  }

  return {
    yukle,
    gonder,
    /**
     * The lookup that a phone's photos are sealed for: always its first. The photos of many phones may take so long
     * that all lookups have to be renewed, and would never all be up in time.
     */
    fotoSorgusu(telefon: string, sorguId: string): string {
      const ilk = fotoSorgulari.get(telefon) ?? sorguId
      fotoSorgulari.set(telefon, ilk)
      return ilk
    },
  }
}

/** The phone has to be looked up again, and nothing else is wrong. */
export const sorguEskidi = (hata: unknown) =>
  hata instanceof ApiHatasi && sorguYenilenmeli(hata.kod)

export type DosyaYukleyici = ReturnType<typeof dosyaYukleyici>

type DosyaYukle = DosyaYukleyici['yukle']

/** Stores the photos of a phone, in their order. */
export async function fotolariYukle(
  kanal: AcikKanal,
  { fotolar }: Taslak,
  sorguId: string,
  yukle: DosyaYukle,
): Promise<string[]> {
  const idler: string[] = []
  for (const [yer, adres] of fotolar.entries()) {
    if (adres) idler.push(await yukle(kanal, { sorguId, tur: 'foto', yer, adres }))
  }
  return idler
}

/** What the shop has, where phones are traded that nobody has chosen from it. */
export const eldekilerGerekirse = async (
  kanal: AcikKanal,
  taslaklar: readonly Pick<Taslak, 'stok'>[],
): Promise<StokKaydi[]> => (taslaklar.every(({ stok }) => stok) ? [] : stoguOku(kanal))

interface Telefon {
  sorguId: string
  payload: TradeDocPayload
  eldekiler: readonly StokKaydi[]
}

/** Seals a phone's document, and what the shop keeps of person and phone apart from it. */
export function telefonMuhurle(
  { anahtarlik, isletmeId }: AcikKanal,
  { tur, stok }: Pick<Taslak, 'tur' | 'stok'>,
  { sorguId, payload, eldekiler }: Telefon,
) {
  const { device } = payload
  const eldeki = stok ?? stoktaBul(eldekiler, device)?.s
  // The server knows a phone by its first number. The shop may have entered it by the other one.
  const { imeiBidx = anahtarlik.imeiIndeks(device.imei1) } = eldeki ?? {}
  // A phone from stock has its record already. Unless the sale names that, it would stay there.
  const satilan = tur === 'sale' ? eldeki : undefined
  const belge = { payload, imeiBidx, cihazKaydi: !satilan }
  return {
    imeiBidx,
    deviceId: satilan?.id,
    ...belgeMuhurle(anahtarlik, isletmeId, sorguId, belge),
  }
}

/**
 * Makes a finished draft ready to be issued: stores its files and seals what names somebody. `govde` is all
 * that the server wants to have, for a document of its own or for one half of a trade-in.
 */
export async function belgeHazirla(
  kanal: AcikKanal,
  { taslak, bugun, staffName, usdTry, legal }: KesimGirdisi,
  yukle: DosyaYukle,
) {
  const { imza, kimlikFoto } = taslak
  const alanlar = belgeAlanlari(taslak, bugun, { usdTry, legal })
  const icerik = belgeIcerigi(taslak, bugun, staffName)
  if (!imza) throw new Error('taslak_eksik')
  const { lookupId: sorguId, idPhotoConsent } = alanlar
  const eldekiler = await eldekilerGerekirse(kanal, [taslak])

  // First, as it fails on a phone that may not write: nothing has gone up in vain then.
  const muhurlu = {
    keyVersion: kanal.anahtarlik.surum,
    ...telefonMuhurle(kanal, taslak, { sorguId, payload: icerik, eldekiler }),
  }

  const signatureFileId = await yukle(kanal, { sorguId, tur: 'imza', adres: imza })
  const idPhotoFileId =
    idPhotoConsent && kimlikFoto
      ? await yukle(kanal, { sorguId, tur: 'kimlik', adres: kimlikFoto })
      : undefined
  const photoFileIds = await fotolariYukle(kanal, taslak, sorguId, yukle)
  return {
    govde: {
      ...alanlar,
      ...muhurlu,
      signatureFileId,
      ...(idPhotoFileId && { idPhotoFileId }),
      photoFileIds,
    },
    icerik,
  }
}
