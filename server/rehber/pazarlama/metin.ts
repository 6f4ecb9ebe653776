import { SITE_ALANI, smsAscii, WHATSAPP_EN_UZUN, YAPIMCI } from '@/domain'

/** What is written to the shops of the directory: variants, names, and how to be left alone. */

const PAZARLAMA_KANALLARI = ['email', 'sms', 'whatsapp'] as const
export type PazarlamaKanali = (typeof PAZARLAMA_KANALLARI)[number]
type TelefonKanali = Exclude<PazarlamaKanali, 'email'>

export const PAZARLAMA_KANAL_ADLARI: Readonly<Record<PazarlamaKanali, string>> = {
  email: 'E-posta',
  sms: 'SMS',
  whatsapp: 'WhatsApp',
}

/** How long the operator's own footer may be. */
export const PAZARLAMA_ALT_UZUNLUK = { min: 3, max: 400 } as const

const GONDEREN = `${SITE_ALANI} (${YAPIMCI.ad}, ${YAPIMCI.yer})`

/** Each ends where the link follows with which nothing more comes. */
export const PAZARLAMA_ALT_VARSAYILAN: Readonly<Record<PazarlamaKanali, string>> = {
  email: `Bu e-postayı ${GONDEREN} gönderdi. Adresinize işletmenizin internette herkese açık iletişim bilgisinden ulaştık; yalnız bu tanıtım için kullanıyoruz. Bilginizin silinmesi için bu e-postayı yanıtlamanız yeter. Başka e-posta almak istemiyorsanız:`,
  sms: 'varnocu. SMS almamak icin:',
  whatsapp: `${GONDEREN}. Numaranıza işletmenizin herkese açık iletişim bilgisinden ulaştık. Başka mesaj almak istemiyorsanız:`,
}

// --- Variants and names

type Rastgele = () => number

const AYRACLI = /\{([^{}]*)\}/g

const secenekler = (ic: string) => (ic.includes('|') ? ic.split('|') : null)

/** "{Merhaba|Selam}" becomes one of both; without a random source the first. */
export const metniCesitle = (metin: string, r?: Rastgele): string =>
  metin.replace(AYRACLI, (yazilan: string, ic: string) => {
    const hepsi = secenekler(ic)
    if (!hepsi) return yazilan
    const sira = r ? Math.floor(Math.max(0, r()) * hepsi.length) : 0
    return hepsi[Math.min(sira, hepsi.length - 1)] ?? ''
  })

/** In how many ways a text can be written; 0 when it has no variants. */
export function cesitSayisi(metin: string): number {
  const gruplar = [...metin.matchAll(AYRACLI)].flatMap(
    ([, ic = '']) => secenekler(ic)?.length ?? [],
  )
  return gruplar.length > 0 ? gruplar.reduce((carpim, adet) => carpim * adet) : 0
}

const MAIL_FIELDS = ['{dukkan}', '{ilce}', '{il}'] as const

/** The place that is written to. */
interface Alici {
  name: string
  il: string | null
  ilce: string | null
}

type AliciAlani = (typeof MAIL_FIELDS)[number]

export function personalize(metin: string, { name, il, ilce }: Alici): string {
  const degerler: Record<AliciAlani, string> = {
    '{dukkan}': name,
    '{ilce}': ilce ?? '',
    '{il}': il ?? '',
  }
  return metin
    .replace(/\{(?:dukkan|ilce|il)\}/g, (alan) => degerler[alan as AliciAlani])
    .replace(/[ \t]{2,}/g, ' ')
}

// --- Messages to phones

interface TelefonMesaji {
  kanal: TelefonKanali
  govde: string
  yer: Alici
  alt: string
  retUrl: string
  r?: Rastgele
}

function telefonAltBilgi(kanal: TelefonKanali, alt: string, retUrl: string): string {
  const metin = `${alt.trim()} ${retUrl}`
  return kanal === 'sms' ? smsAscii(metin) : `—\n${metin}`
}

function telefonMetni({ kanal, govde, yer, alt, retUrl, r }: TelefonMesaji): string {
  const metin = personalize(metniCesitle(govde, r), yer).trim()
  const altBilgi = telefonAltBilgi(kanal, alt, retUrl)
  return kanal === 'sms' ? `${smsAscii(metin)} ${altBilgi}`.trim() : `${metin}\n\n${altBilgi}`
}

const TEK_SMS = 155
const SMS_PARCASI = 153
const SMS_PAZARLAMA_EN_COK_PARCA = 3

/** Networks add a few signs, so a message counts as longer than it is. */
export function smsParcaSayisi({ length }: string): number {
  if (length <= TEK_SMS) return length > 0 ? 1 : 0
  return Math.ceil((length + 5) / SMS_PARCASI)
}

const SMS_HARFLERI = /^[\w "!#$%&'()*+,\-./:;<=>?@\n]*$/

type MetinHatasi = 'bos' | 'uzun' | 'karakter'

export function telefonMetniHatasi(kanal: TelefonKanali, metin: string): MetinHatasi | null {
  if (!metin.trim()) return 'bos'
  if (kanal === 'whatsapp') return metin.length > WHATSAPP_EN_UZUN ? 'uzun' : null
  if (!SMS_HARFLERI.test(metin)) return 'karakter'
  return smsParcaSayisi(metin) > SMS_PAZARLAMA_EN_COK_PARCA ? 'uzun' : null
}

interface TelefonOnizlemesi {
  metin: string
  karakter: number
  parca: number | null
  hata: MetinHatasi | null
  /** Letters that a text message writes otherwise: "ş→s". */
  ascii: string[]
}

export function telefonOnizleme(mesaj: TelefonMesaji): TelefonOnizlemesi {
  const { kanal, govde, yer } = mesaj
  const metin = telefonMetni(mesaj)
  return {
    metin,
    karakter: metin.length,
    parca: kanal === 'sms' ? smsParcaSayisi(metin) : null,
    hata: telefonMetniHatasi(kanal, metin),
    ascii: kanal === 'sms' ? degisenHarfler(personalize(metniCesitle(govde), yer)) : [],
  }
}

const degisenHarfler = (metin: string) =>
  [...new Set(metin.replace(/\s/g, ''))]
    .map((harf) => ({ harf, sade: smsAscii(harf) }))
    .filter(({ harf, sade }) => harf !== sade)
    .map(({ harf, sade }) => `${harf}→${sade || '✕'}`)
