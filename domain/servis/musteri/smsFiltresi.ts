import { luhnValid } from '../../imei/imei'
import { SITE_ALANI } from '../../kaynak'
import { validateTcKimlik } from '../../temel/kimlikNo'
import { baglantiAlanlari, baglantisiz } from './baglanti'
import { SMS_TEK_PARCA, smsAscii } from './sms'

// What a shop may write to its customers. The phone tells while the message is typed, and the server
// holds to it.

export const SMS_RED_METNI = {
  bos: 'Mesajı yazın.',
  kisisel_veri: 'T.C. kimlik no ya da IMEI yazılmaz.',
  baglanti: 'Yalnız Varnocu bağlantısı eklenebilir.',
  kufur: 'Mesajda uygunsuz söz var.',
  suclayici: 'Mesajda suçlayıcı söz var; müşteriyi suçlamayan bir dil kullanın.',
  reklam: 'Kampanya, indirim ya da reklam içeren mesaj gönderilmez (ticari ileti izni gerekir).',
  uzun: "Mesaj tek SMS'e sığmıyor; kısaltın.",
} as const
type SmsReddi = keyof typeof SMS_RED_METNI

const kokler = (liste: string) => new RegExp(`^(?:${liste.replaceAll(' ', '|')})`)
const sozcukler = (liste: string) => new Set(liste.split(' '))

const KUFUR_KOKLERI = kokler(
  'orospu pezevenk serefsiz gerizekal siktir sikerim sikeyim yarrak amina amcik yavsak kaltak haysiyetsiz surtuk pust gavat',
)
const KUFURLER = sozcukler(
  'amk aq mk oc pic got ibne salak aptal dangalak ahmak kahpe yarak sikik hayvan esek',
)
const SUCLAMA_KOKLERI = kokler('calinti hirsiz dolandiric sahtekar suclu gaspci')
const REKLAM_KOKLERI = kokler(
  'kampanya indirim firsat promosyon kupon bedava hediye cekilis kacirma avantaj outlet efsane',
)
const REKLAM_SOZLERI = [
  'son gun',
  'stoklarla sinirli',
  'super fiyat',
  'uygun fiyat',
  'yeni urun',
  'yeni gelen',
  'sizin icin sectik',
  'ozel fiyat',
]

type SmsFiltreSonucu = {
  /** Of what was typed, in the letters of a text message. */
  uzunluk: number
  /** The most that it may have: the shop's name stands before it. */
  sinir: number
} & (
  | { ok: true; metin: string }
  /** `sozcuk` is what the message was refused for, where it can be named. */
  | { ok: false; neden: SmsReddi; sozcuk: string | null }
)

const EN_UZUN_AD = 40

export function smsFiltre({
  metin,
  shopName,
}: {
  metin: string
  shopName: string
}): SmsFiltreSonucu {
  const sade = smsAscii(metin)
  const ad = baglantisiz(smsAscii(shopName).slice(0, EN_UZUN_AD).trimEnd())
  const onEk = ad && `${ad}: `
  const boy = { uzunluk: sade.length, sinir: SMS_TEK_PARCA - onEk.length }
  const ret = reddet(sade.toLowerCase()) ?? (boy.uzunluk > boy.sinir ? { neden: 'uzun' } : null)
  if (ret) return { ...boy, ok: false, sozcuk: null, ...ret }
  return { ...boy, ok: true, metin: onEk + sade }
}

interface Ret {
  neden: SmsReddi
  sozcuk?: string
}

function reddet(metin: string): Ret | null {
  if (metin.replace(/[^a-z\d]/g, '').length < 2) return { neden: 'bos' }
  if (kisiselVeriVar(metin)) return { neden: 'kisisel_veri' }

  const yabanci = baglantiAlanlari(metin).find((alan) => !`.${alan}`.endsWith(`.${SITE_ALANI}`))
  if (yabanci) return { neden: 'baglanti', sozcuk: yabanci }
  if (/@[a-z\d-]+\./.test(metin)) return { neden: 'baglanti' }

  const kelimeler = metin.split(/[^a-z\d]+/).filter(Boolean)
  const kokluKelime = (kok: RegExp) => kelimeler.find((kelime) => kok.test(kelime))
  if (kokluKelime(KUFUR_KOKLERI) || kelimeler.some((kelime) => KUFURLER.has(kelime))) {
    return { neden: 'kufur' }
  }
  const suclama = kokluKelime(SUCLAMA_KOKLERI)
  if (suclama) return { neden: 'suclayici', sozcuk: suclama }

  const cumle = ` ${kelimeler.join(' ')} `
  const reklam =
    kokluKelime(REKLAM_KOKLERI) ??
    REKLAM_SOZLERI.find((soz) => cumle.includes(` ${soz} `)) ??
    (/\d\s*%|%\s*\d/.test(metin) ? '%' : undefined)
  return reklam ? { neden: 'reklam', sozcuk: reklam } : null
}

// --- Numbers that name a person or a phone

/** Phone numbers, bank accounts and dates in their usual groups. Parts of them may look alike. */
const ZARARSIZ = new RegExp(
  [
    String.raw`\b(?:(?:90|0)[ ./-]?[2-58]|5)\d\d[ ./-]?\d{3}[ ./-]?\d\d[ ./-]?\d\d(?!\d)`,
    String.raw`\btr\d\d(?: ?\d{4}){5} ?\d\d(?!\d)`,
    String.raw`\b(?:0?[1-9]|[12]\d|3[01])[./-](?:0?[1-9]|1[0-2])[./-]20\d\d(?!\d)`,
  ].join('|'),
  'g',
)
const RAKAM_GRUPLARI = /\d+(?:[ ./-]\d+)*/g
const EN_UZUN_NUMARA = 16

function kisiselVeriVar(metin: string): boolean {
  const kalan = metin.replace(ZARARSIZ, (numara, yeri: number) => {
    const devami = metin.slice(yeri + numara.length)
    return kimlikParcasiMi(metin.slice(0, yeri), numara, devami) ? numara : '#'
  })
  const diziler = kalan.match(RAKAM_GRUPLARI) ?? []
  return diziler.some((dizi) => {
    const gruplar = dizi.split(/[ ./-]/)
    return gruplar.some((_, bas) => kisiselNumaraBasliyor(gruplar.slice(bas)))
  })
}

/** Ten of an identity number's digits may look like a mobile number: "522-664-81-35-2", "1 513 298 85 46". */
function kimlikParcasiMi(oncesi: string, numara: string, devami: string): boolean {
  const rakamlar = numara.replace(/\D/g, '')
  const [, ilkRakam = ''] = /(?:^|\D)(\d)[ ./-]$/.exec(oncesi) ?? []
  const [, sonRakam = ''] = /^[ ./-](\d)(?!\d)/.exec(devami) ?? []
  return [ilkRakam + rakamlar, rakamlar + sonRakam].some(kisiselNumaraMi)
}

/** Whether the first groups make such a number together: people write them with spaces and dots. */
function kisiselNumaraBasliyor(gruplar: readonly string[]): boolean {
  let rakamlar = ''
  for (const grup of gruplar) {
    rakamlar += grup
    if (rakamlar.length > EN_UZUN_NUMARA) return false
    if (kisiselNumaraMi(rakamlar)) return true
  }
  return false
}

function kisiselNumaraMi(rakamlar: string): boolean {
  if (rakamlar.length === 11) return validateTcKimlik(rakamlar).ok
  return rakamlar.length === 15 ? luhnValid(rakamlar) : rakamlar.length === EN_UZUN_NUMARA
}
