import { formatTrMobile } from './iletisim'
import { AYLAR, HAFTA_GUNLERI, istanbulda, type Zaman } from './istanbul'
import { suAn } from './suAn'

// How amounts, dates and phone numbers read on screens, papers and receipts.

/** A decimal text with a point, as the server sends it: "1234.50", "-80.00". Never a float. */
export type TlTutar = string

type Belki<T> = T | null | undefined

const YOK = '-'

// --- Money and numbers

function binlik(rakamlar: string): string {
  return rakamlar.replace(/\B(?=(\d{3})+$)/g, '.')
}

/** "1.234,50 ₺". Decimals beyond the second are cut, never rounded. */
export function fmtTry(tutar: Belki<TlTutar>): string {
  if (!tutar) return YOK
  const eksi = tutar.startsWith('-') ? '-' : ''
  const [tam = '', kesir = ''] = tutar.slice(eksi.length).split('.')
  return `${eksi}${binlik(tam)},${`${kesir}00`.slice(0, 2)} ₺`
}

/** `fmtTry` without a zero fraction: "1.250 ₺", but "1.250,50 ₺". */
export function fmtTryKisa(tutar: Belki<TlTutar>): string {
  return fmtTry(tutar).replace(/,00 ₺$/, ' ₺')
}

/** "9.500 – 11.250 ₺" */
export function fmtTryAralik(enAz: TlTutar, enCok: TlTutar): string {
  return `${fmtTryKisa(enAz).replace(/ ₺$/, '')} – ${fmtTryKisa(enCok)}`
}

export function fmtUsd(tutar: Belki<TlTutar>): string {
  return fmtTry(tutar).replace(/ ₺$/, ' $')
}

/** "%12,5" */
export function fmtPct(deger: Belki<string>): string {
  return deger ? `%${deger.replace('.', ',')}` : YOK
}

export function fmtAdet(adet: number): string {
  return `${adet < 0 ? '-' : ''}${binlik(String(Math.trunc(Math.abs(adet))))}`
}

/** "45,1285": an exchange rate keeps all its decimals. */
export const fmtKur = (usdTry: string) => usdTry.replace('.', ',')

const BIRLER = ['ı', 'i', 'si', 'ü', 'ü', 'i', 'sı', 'si', 'i', 'u']
const ONLAR = ['', 'u', 'si', 'u', 'ı', 'si', 'ı', 'i', 'i', 'ı']

/** A whole number with the ending of its last spoken word: "sıfırın %89'u", "%40'ı", "1.000'i". */
export function iyelikli(sayi: number): string {
  const [, sonRakam = '', sifirlar = ''] = /(\d)(0*)$/.exec(String(sayi)) ?? []
  const buyuk = sifirlar.length < 3 ? 'ü' : sifirlar.length < 6 ? 'i' : 'u'
  const ek = [BIRLER, ONLAR][sifirlar.length]?.[Number(sonRakam)] ?? buyuk
  return `${fmtAdet(sayi)}'${ek}`
}

/** A rating with at most one decimal: "4,6", "5". */
export function fmtPuan(puan: number): string {
  return String(Math.round(puan * 10) / 10).replace('.', ',')
}

export function fmtGb(gb: number): string {
  return gb >= 1024 && gb % 1024 === 0 ? `${gb / 1024} TB` : `${gb} GB`
}

// --- Dates and times

/** One unreadable date shouldn't take the whole screen down. */
const istanbul = (yaz: (an: Date) => string) => (zaman: Zaman) => {
  const an = istanbulda(zaman)
  return Number.isNaN(an.getTime()) ? YOK : yaz(an)
}

const ikiHane = (sayi: number) => String(sayi).padStart(2, '0')
const ayAdi = (an: Date) => AYLAR[an.getUTCMonth()] ?? ''

const takvimGunu = istanbul((an) => an.toISOString().slice(0, 10))
const noktaliTarih = istanbul((an) => ymdTr(an.toISOString().slice(0, 10)))
const yilAdi = istanbul((an) => String(an.getUTCFullYear()))
const uzunTarih = istanbul((an) => `${an.getUTCDate()} ${ayAdi(an)} ${an.getUTCFullYear()}`)
const haftaGunu = istanbul((an) => HAFTA_GUNLERI[an.getUTCDay()] ?? '')

/** "5 Mar" */
export const fmtGunAy = istanbul((an) => `${an.getUTCDate()} ${ayAdi(an).slice(0, 3)}`)

/** "2025-03-05" is "05.03.2025". */
export function ymdTr(gun: string): string {
  return gun.split('-').reverse().join('.')
}

const GUN = /^\d{4}-\d{2}-\d{2}$/

/** "05.03.2025", as printed papers and the network's texts write a day. */
export function formatDateTr(zaman: Zaman): string {
  return typeof zaman === 'string' && GUN.test(zaman) ? ymdTr(zaman) : noktaliTarih(zaman)
}

/** "05.03.2025 14:07" */
export function fmtDateTimeTr(zaman: Zaman): string {
  return `${formatDateTr(zaman)} ${fmtSaat(zaman)}`
}

/** "14:05" */
export const fmtSaat = istanbul(
  (an) => `${ikiHane(an.getUTCHours())}:${ikiHane(an.getUTCMinutes())}`,
)

/** "5 Mart 2025" */
export function fmtDate(zaman: Belki<Zaman>): string {
  return bosMu(zaman) ? YOK : uzunTarih(zaman)
}

/** "5 Mar 14:05" */
export function fmtDateTime(zaman: Belki<Zaman>): string {
  return bosMu(zaman) ? YOK : `${fmtGunAy(zaman)} ${fmtSaat(zaman)}`
}

/** `fmtDateTime` for what is kept for years: "5 Mar 14:05" this year, "5 Mar 2025 14:05" later on. */
export function fmtAn(zaman: Belki<Zaman>, simdi: Zaman = suAn()): string {
  if (bosMu(zaman) || yilAdi(zaman) === yilAdi(simdi)) return fmtDateTime(zaman)
  return `${fmtGunAy(zaman)} ${yilAdi(zaman)} ${fmtSaat(zaman)}`
}

function bosMu(zaman: Belki<Zaman>): zaman is null | undefined | '' {
  return zaman === null || zaman === undefined || zaman === ''
}

/** The Istanbul calendar day as "2025-03-05". */
export function todayIstanbul(simdi: Zaman = suAn()): string {
  return takvimGunu(simdi)
}

export function ayniGun(a: Zaman, b: Zaman): boolean {
  return todayIstanbul(a) === todayIstanbul(b)
}

function kacGunOnce(zaman: Zaman, simdi: Zaman): number {
  const fark = Date.parse(todayIstanbul(simdi)) - Date.parse(todayIstanbul(zaman))
  return Math.round(fark / 86_400_000)
}

/** The time of a conversation message: "14:05", "Dün", "Pazartesi" or "05.03.2025". */
export function fmtSohbetZamani(zaman: Zaman, simdi: Zaman = suAn()): string {
  const gun = kacGunOnce(zaman, simdi)
  if (gun <= 0) return fmtSaat(zaman)
  if (gun === 1) return 'Dün'
  return gun < 7 ? haftaGunu(zaman) : noktaliTarih(zaman)
}

/** The day heading of a conversation: "Bugün", "Dün" or "5 Mart 2025". */
export function fmtSohbetGunu(zaman: Zaman, simdi: Zaman = suAn()): string {
  const gun = kacGunOnce(zaman, simdi)
  if (gun <= 0) return 'Bugün'
  return gun === 1 ? 'Dün' : uzunTarih(zaman)
}

// --- Typed dates

const YAZILAN_TARIH = /^\s*(\d{1,2})[./-](\d{1,2})[./-](\d{4})\s*$/

/** Reads a date written day first into "2025-03-05"; null when there is no such day. */
export function parseDateTr(yazilan: string): string | null {
  const [, gun, ay, yil] = YAZILAN_TARIH.exec(yazilan) ?? []
  if (!gun || !ay || !yil) return null
  const tarih = new Date(Date.UTC(Number(yil), Number(ay) - 1, Number(gun)))
  const ayniTarih =
    tarih.getUTCFullYear() === Number(yil) &&
    tarih.getUTCMonth() === Number(ay) - 1 &&
    tarih.getUTCDate() === Number(gun)
  return ayniTarih ? `${yil}-${ay.padStart(2, '0')}-${gun.padStart(2, '0')}` : null
}

const EN_COK_RAKAM = 8

/** Whether several characters came at once in place of others. */
function ustuneYapistirildi(yazilan: string, onceki: string): boolean {
  const kisa = Math.min(yazilan.length, onceki.length)
  let bas = 0
  while (bas < kisa && yazilan[bas] === onceki[bas]) bas++
  let son = 0
  while (son < kisa - bas && yazilan.at(-1 - son) === onceki.at(-1 - son)) son++
  return yazilan.length - bas - son > 1 && onceki.length > bas + son
}

/**
 * What a date field shows while "gg.aa.yyyy" is typed; `onceki` is its text before the change. The dots come by
 * themselves where somebody types on; a date that is mended in its middle keeps its order.
 */
export function tarihMaskesi(girilen: string, onceki = ''): string {
  const yazilan = girilen.replace(/[^\d./-]/g, '')
  if (ustuneYapistirildi(yazilan, onceki)) return tarihMaskesi(yazilan)
  const rakamlar = yazilan.replace(/\D/g, '')
  const sigar = rakamlar.length <= EN_COK_RAKAM
  if (!yazilan.startsWith(onceki)) return sigar ? yazilan : onceki
  const [, gun, ay, yil] = YAZILAN_TARIH.exec(yazilan) ?? []
  if (gun && ay && yil) return `${gun.padStart(2, '0')}.${ay.padStart(2, '0')}.${yil}`
  if (sigar && !/^\d*[./-]?$/.test(yazilan.slice(onceki.length))) return yazilan

  // Whoever types the dots themselves means what stands before them: "5." is the 5th.
  const gruplar = yazilan.split(/[./-]+/).filter(Boolean)
  const noktali = /\d[./-]+$/.test(yazilan) && gruplar.length < 3
  if (noktali && gruplar.every((grup) => grup.length <= 2)) {
    return `${gruplar.map((grup) => grup.padStart(2, '0')).join('.')}.`
  }
  const maskeli = [rakamlar.slice(0, 2), rakamlar.slice(2, 4), rakamlar.slice(4, EN_COK_RAKAM)]
    .filter(Boolean)
    .join('.')
  return rakamlar.length === 2 || rakamlar.length === 4 ? `${maskeli}.` : maskeli
}

// --- Phones, accounts and letters

/** Keeps an amount or a date on one line where its row is too short for all. */
export const ayrilmaz = (metin: string) => metin.replaceAll(' ', '\u00a0')

/** "+90 532 123 45 67" */
export const fmtPhone = formatTrMobile

export function fmtAccount(kisi: Belki<{ phone?: string | null; email?: string | null }>): string {
  if (kisi?.phone) return fmtPhone(kisi.phone)
  return kisi?.email || YOK
}

/** Turkish upper case on every phone, whatever its language: "işletme kısa" is "İŞLETME KISA". */
export function buyukHarf(metin: string): string {
  return metin.replace(/i/g, 'İ').replace(/ı/g, 'I').toUpperCase()
}
