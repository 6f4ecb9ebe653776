import { katla } from '../temel/arama'
import { betikler, betiksiz, duzMetin, etiketler, ogeler, oznitelik } from '../temel/html'

// What the tax authority's site says to a query, read from a page that was made for people.

const FARKLI_HARFLER = new Map([
  [0xd0, 'Ğ'],
  [0xdd, 'İ'],
  [0xde, 'Ş'],
  [0xf0, 'ğ'],
  [0xfd, 'ı'],
  [0xfe, 'ş'],
])

/** Decodes the site's pages; phones only know UTF-8. */
export function iso88599(baytlar: Uint8Array): string {
  return Array.from(baytlar, (bayt) => FARKLI_HARFLER.get(bayt) ?? String.fromCharCode(bayt)).join(
    '',
  )
}

export type GibSonucu = 'bulundu' | 'iptal' | 'bulunamadi' | 'kod_yanlis' | 'bilinmiyor'

export interface GibYaniti {
  sonuc: GibSonucu
  /** The answer in the site's words. */
  metin: string | null
}

export function gibYanitOku(html: string): GibYaniti {
  const sayfa = betiksiz(html)
  const bulunanlar = [...kutuMetinleri(sayfa), ...betikMetinleri(html, sayfa)].filter(Boolean)
  const metinler = [...new Set(bulunanlar.length ? bulunanlar : sayfaMetni(sayfa))]
  return { sonuc: gibSinifla(metinler.join('\n')), metin: metinler.join(' ') || null }
}

function kutuMetinleri(sayfa: string): string[] {
  return ['errordiv', 'showSorgusonuc'].map((id) => {
    const [kutu] = ogeler(sayfa, 'div', (etiket) => oznitelik(etiket, 'id') === id)
    return kutu ? duzMetin(kutu.ic) : ''
  })
}

/** The site's scripts show most answers. */
function betikMetinleri(html: string, sayfa: string): string[] {
  const acilista = etiketler(sayfa, 'body').map((etiket) => oznitelik(etiket, 'onload') ?? '')
  return [...betikler(html), ...acilista].flatMap(gosterilenler)
}

// Each search for a closing quote ends at the line's end or at the next quote.
const BETIK_PARCASI =
  /\/\*[\s\S]*?(?:\*\/|$)|(?:\/\/|<!--)[^\r\n]*|(?<gosteren>alert\s*\(|innerHTML\s*=)|"(?<cift>[^"\\\r\n]*(?:\\.[^"\\\r\n]*)*)"?|'(?<tek>[^'\\\r\n]*(?:\\.[^'\\\r\n]*)*)'?|(?<belki>\b(?:if|else|case)\b|\bfunction\s+\w)|[{};]/g

/** What a script says as soon as the page is there, whatever else it might say. */
function gosterilenler(betik: string): string[] {
  const metinler: string[] = []
  const bloklar: boolean[] = []
  let belki = false
  let gosterenSonu = -1
  for (const { 0: parca, index, groups = {} } of betik.matchAll(BETIK_PARCASI)) {
    const yazi = groups.cift ?? groups.tek
    if (groups.gosteren) gosterenSonu = index + parca.length
    else if (groups.belki) belki = true
    else if (parca === '{') bloklar.push(belki || bloklar.at(-1) === true)
    else if (parca === '}') bloklar.pop()
    else if (yazi !== undefined && !belki && !bloklar.at(-1)) {
      const gosterilir = gosterenSonu >= 0 && !betik.slice(gosterenSonu, index).trim()
      if (gosterilir) metinler.push(duzMetin(yazi.replace(/\\[nrt]/g, ' ').replace(/\\(.)/g, '$1')))
    }
    if (/^[{};]$/.test(parca)) belki = false
  }
  return metinler
}

/** The answer in the page's text, with a cancellation that is told after it. */
function sayfaMetni(sayfa: string): string[] {
  const yazi = duzMetin(sayfa)
  const cumle =
    /Sorgulanan\s[^!]{10,400}!(?:[^!]{0,150}[iİ]ptal[^!]{0,150}!?)?/i.exec(yazi) ??
    /Sorgulanan\s.{10,400}?(?=\s*FATURA SORGULAMASINDA|$)/.exec(yazi)
  return cumle ? [cumle[0]] : []
}

const HATALI = /hatal|yanlis|gecersiz|uyusm|dogru gir|eslesm|suresi dol/
const IPTAL_DEGIL = /iptal edilme(?:di|mis)(?:tir)?(?: olup| ve)?(?: |$)/g

/** A sentence that isn't understood leaves the question open, and whatever speaks of a cancellation too. */
export function gibSinifla(metin: string): GibSonucu {
  const yazi = katla(metin)
  if (yazi.includes('guvenlik kod') && HATALI.test(yazi)) return 'kod_yanlis'

  const cumleler = metin
    .replaceAll('T.C.', 'TC')
    .split(/[\n!?;]|\.(?:\s|$)/)
    .map((cumle) => katla(cumle.replace(/[^\p{L}\p{N}]+/gu, ' ')).replace(IPTAL_DEGIL, ''))
    .filter((cumle) => cumle && !cumle.split(' ').every((kelime) => NEZAKET.has(kelime)))
  const soylenenler = cumleler.map(faturadanSoylenen)
  if (soylenenler.includes('iptal')) return 'iptal'
  if (cumleler.some((cumle) => cumle.includes('iptal'))) return 'bilinmiyor'
  const [ilk = 'bilinmiyor'] = soylenenler
  if (soylenenler.every((soylenen) => soylenen === ilk)) return ilk
  return soylenenler.includes('bulundu') ? 'bilinmiyor' : 'bulunamadi'
}

/** Words of notes that go with any answer. */
const NEZAKET = new Set(
  `amaclidir basariyla belge bilgi bilgilendirme bilgilerinize bilginize bu ederiz gecmez giriniz gunler
  guvenlik islemi iyi kodu kodunu lutfen resimdeki resmi sonucu sorgu sorgulama sunulur tamamlandi
  tamamlanmistir tesekkur yapabilirsiniz yeni yerine`.split(/\s+/),
)

// Only of the invoice: "satıcı numarası sistemde kayıtlıdır" says nothing of it.
const FATURA = '(.* )?(?:fatura(?:niz|si)?|belge(?:niz|si)?|fatura (?:no|numarasi))'
const KAYIT = '(?:(.* )?(?:fatura\\w*|belge\\w*|ait|uygun|bir) )?(?:kayit|kaydi)'
const YER = '(?:(?:gelir|idaresi|baskanligi\\w*|gib|e|a|ye|arsiv|sistem\\w*|basariyla) )*'
const soylem = (yuklem: string) => new RegExp(`^(?:(?:${FATURA}|${KAYIT}) )?${YER}(?:${yuklem})$`)

const SOYLEMLER = [
  ['iptal', soylem('iptal edil(?:di|mis(?:tir)?)')],
  [
    'bulunamadi',
    soylem(
      'bulunama(?:di|mis(?:tir)?|maktadir)|bulunm(?:uyor|adi|amis(?:tir)?|amaktadir)|(?:kayitli|mevcut) degil(?:dir)?|gecmemis(?:tir)?|yok(?:tur)?',
    ),
  ],
  ['bulundu', soylem('kayitlidir|ulastirilmistir')],
] as const

const BASKA_FATURA = /benzer|baska|farkli|ancak|fakat|degil|olmayan|onceki/

function faturadanSoylenen(cumle: string): GibSonucu {
  for (const [sonuc, desen] of SOYLEMLER) {
    const bulunan = desen.exec(cumle)
    if (!bulunan) continue
    const onu = bulunan.slice(1).join('')
    return BASKA_FATURA.test(onu) ? 'bilinmiyor' : sonuc
  }
  return 'bilinmiyor'
}
