import { yeniKimlik } from '@/crypto'
import { bugun, type MetinSurumleri, resimleriAyir, suAn } from '@/domain'
import { baytOku, veriAdresi } from '@/features/keys'
import { type BekleyenFormu, bekleyenOku, bekleyenYaz, type Kanal } from '@/features/records'
import { enCok } from '@/session'
import type { KesimDenemesi } from './kesileniBul'

/** What every form keeps on the phone beside its drafts. */
export interface FormKaydi {
  /** The legal texts that the person was shown. */
  surumler: MetinSurumleri
  personelAdi: string
  /** Attempts to issue it, of which one may have succeeded. */
  denemeler?: readonly KesimDenemesi[]
  /** What its signature was put under. */
  imzalanan?: string | null
  /** The step on which it stands. */
  adim?: string
}

type Sahibi = Pick<Kanal, 'kullaniciId' | 'isletmeId'>

export interface KayitOzeti {
  id: string
  alt: BekleyenFormu
  etiket: string
  donem?: string
  alinan: readonly string[]
}

export interface AyrilmisKayit {
  veri: object
  /** The addresses of its pictures, by their names. */
  dosyalar: Readonly<Record<string, string>>
  /** A name stands for one picture only. */
  degismez?: boolean
}

/** For records of several drafts: each picture keeps the name that it gets first. */
export function resimAyirici() {
  const adlar = new Map<string, string>()
  return (icerik: object): AyrilmisKayit => {
    const { kayit: veri, dosyalar } = resimleriAyir(icerik, (adres) => {
      const ad = adlar.get(adres) ?? yeniKimlik()
      adlar.set(adres, ad)
      return ad
    })
    return { veri, dosyalar, degismez: true }
  }
}

export function formuSakla(
  { kullaniciId, isletmeId }: Sahibi,
  ozet: KayitOzeti,
  { veri, dosyalar, degismez }: AyrilmisKayit,
): Promise<void> {
  const ekler = Object.entries(dosyalar).map(([ad, adres]) => [
    ad,
    { degismez, oku: () => baytOku(adres) },
  ])
  return bekleyenYaz(
    kullaniciId,
    isletmeId,
    { ...ozet, tur: 'belge', zaman: suAn() },
    veri,
    Object.fromEntries(ekler),
  )
}

/** By record, the issue that is under way. It goes on when its form has been left. */
const surenler = new Map<string, Promise<unknown>>()

/** Issues what a record holds; whoever opens the record meanwhile waits for what comes of it. */
export async function kayittanKes<Kesilen>(id: string, kes: () => Promise<Kesilen>) {
  const kesim = kes()
  surenler.set(id, kesim)
  try {
    return await kesim
  } finally {
    surenler.delete(id)
  }
}

export interface OkunanForm<Veri> {
  veri: Veri
  /** Addresses that hold the pictures themselves, by their names. */
  dosyalar: Record<string, string>
  /** Nobody has tried to issue it yet. */
  yarim: boolean
}

/** Null when nothing waits under that id for this form. */
export async function formuOku<Veri>(
  { kullaniciId, isletmeId }: Sahibi,
  id: string,
  alt: BekleyenFormu,
): Promise<OkunanForm<Veri> | null> {
  const oku = () => bekleyenOku<Veri>(kullaniciId, isletmeId, id)
  const bekleyen = await oku()
  const suren = surenler.get(id)
  // Once it is issued the record is gone, and tells where to look for the document.
  const kayit = suren ? await suren.then(oku, oku).then((kalan) => kalan ?? bekleyen) : bekleyen
  if (kayit?.ozet.tur !== 'belge' || kayit.ozet.alt !== alt) return null
  const resimler = Object.entries(kayit.ekler).map(([ad, bayt]) => [
    ad,
    veriAdresi('image/jpeg', bayt),
  ])
  return {
    veri: kayit.veri,
    dosyalar: Object.fromEntries(resimler),
    yarim: kayit.ozet.donem !== undefined,
  }
}

/** What a record tells of its form, to compare it with what an earlier attempt has made. */
export const eskiGirdi = ({ surumler, personelAdi }: FormKaydi) => ({
  bugun: bugun(),
  usdTry: '',
  legal: surumler,
  staffName: personelAdi.trim() || null,
})

/** Nobody is kept waiting longer to learn whether an earlier attempt has succeeded after all. */
const BAKMA_SINIRI_MS = 4000

/** Without an answer the server is asked again before anything is sent. */
export const oncekiniBul = <Kesilen>(arama: Promise<Kesilen | undefined>) =>
  enCok(BAKMA_SINIRI_MS, arama).catch(() => undefined)
