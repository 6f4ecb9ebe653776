/**
 * Answers for what a browser cannot do. A browser test sets them before the app starts:
 *
 *   addInitScript(() => { globalThis.__taklit = { bildirimIzni: 'sorulmadi' } })
 *
 * triggers events while it runs, `evaluate(() => __taklit.olay('bildirimGeldi', {...}))`, and reads
 * which addresses were opened outside the app in `__taklit.acilanlar`, and what receipt printers got in
 * `__taklit.basilanlar`.
 */
import type { CanliOkuma, YaziciBilgisi } from '@/domain'
import type { Bildirim, BildirimIzni, Jeton } from './bildirim'
import type { BluetoothDurumu } from './fisYazici'
import type { GuncellemeDurumu } from './guncelleme'
import type { DogrulamaSonucu } from './kimlik'
import type { KameraDurumu } from './metinTanima'
import type { Sistem } from './uygulama'
import type { UygulamaDurumu } from './uygulamaDurumu'

export type Taklit = {
  sistem?: Sistem
  /** App information; `kurulumZamani` null means that the phone doesn't tell it. */
  uygulamaAdi?: string | null
  yerelSurum?: string | null
  derleme?: string | null
  kurulumZamani?: number | null
  apiUrl?: string
  otaKanal?: string
  guncelleme?: Partial<GuncellemeDurumu>
  bildirimIzni?: BildirimIzni
  /** What the user answers when asked; otherwise "verildi". */
  bildirimCevabi?: BildirimIzni
  bildirimJetonu?: Jeton
  sonDokunulan?: Bildirim
  ilkBaglanti?: string
  /** Enrolled security of the phone: 0 no screen lock, 1 passcode, 2 and 3 biometrics. */
  guvenlikSeviyesi?: number
  /** Answers of the unlock prompt in turn, of which the last one stays; success without any. */
  kimlikCevaplari?: DogrulamaSonucu[]
  kameraIzni?: boolean
  /** Whether the system would ask again after a refusal. */
  kameraSorulabilir?: boolean
  /** The address of a photo that was taken after the phone had closed the app. */
  kalanFoto?: string
  /** The phone has a torch. */
  fener?: boolean
  /** What every picture says, a line each. Without this the build can't read text. */
  fotoMetinleri?: string[]
  /** The build has a camera that reads text live; its events are `kare` and `kamera`. */
  canliTarama?: { fener: boolean; yakinlastirma: boolean }
  /** Bluetooth and the printers around, which may change while the app runs. Null: a build without them. */
  fisYazici?: {
    durum?: BluetoothDurumu
    izinCevabi?: boolean
    yazicilar?: YaziciBilgisi[]
    /** An old phone, which hears no LE printers without its location. */
    konumIster?: boolean
  } | null
  /** The store's install referrer. */
  magazaKaynagi?: string
  /** What the secure store fails at, for all names that begin so. May change while the app runs. */
  depoArizasi?: { oku?: string; yaz?: string; sil?: string }
}

type Olaylar = {
  bildirimGeldi: Bildirim
  bildirimeDokunuldu: Bildirim
  jetonDegisti: Jeton
  baglantiGeldi: string
  guncelleme: Partial<GuncellemeDurumu>
  uygulamaDurumu: UygulamaDurumu
  /** The app is being left; the value is the reason. */
  cikti: string
  ekranGoruntusu: undefined
  kare: CanliOkuma
  kamera: KameraDurumu
}

type Dinleyici<Ad extends keyof Olaylar> = (veri: Olaylar[Ad]) => void

const dinleyiciler = new Map<keyof Olaylar, Set<Dinleyici<never>>>()

export function taklitOlay<Ad extends keyof Olaylar>(ad: Ad, veri: Olaylar[Ad]) {
  for (const dinleyici of [...(dinleyiciler.get(ad) ?? [])]) (dinleyici as Dinleyici<Ad>)(veri)
}

type Kapsam = {
  __taklit?: Taklit & { olay?: typeof taklitOlay; acilanlar?: string[]; basilanlar?: string[] }
}

const kapsam = globalThis as Kapsam
const acilanlar: string[] = []
const basilanlar: string[] = []
kapsam.__taklit = { ...kapsam.__taklit, olay: taklitOlay, acilanlar, basilanlar }

export function taklit<Ad extends keyof Taklit>(ad: Ad): Taklit[Ad] {
  return kapsam.__taklit?.[ad]
}

/** From now on the phone answers so. */
export function taklitEt(cevaplar: Taklit) {
  Object.assign(kapsam.__taklit ?? {}, cevaplar)
}

/** Notes an address that left the app: a test can't see a call or a message start. */
export function taklitAcildi(adres: string) {
  acilanlar.push(adres)
}

/** Notes the bytes of a document that a receipt printer took, in Base64. */
export function taklitBasildi(base64: string) {
  basilanlar.push(base64)
}

/** Hears what a test triggers; gives the operation that ends it. */
export function taklitDinle<Ad extends keyof Olaylar>(ad: Ad, dinleyici: Dinleyici<Ad>) {
  const kume = dinleyiciler.get(ad) ?? new Set()
  dinleyiciler.set(ad, kume.add(dinleyici))
  return () => void kume.delete(dinleyici)
}
