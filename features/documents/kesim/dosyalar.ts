import { type BelgeDosyaTuru, sorguYenilenmeli, type Taslak, type TopluDosyaTuru } from '@/domain'
import { baytOku, sifreliYukle, topluSifreliYukle } from '@/features/keys'
import type { AcikKanal } from '@/features/records'
import { ApiHatasi, cevapsiz } from '@/session'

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
