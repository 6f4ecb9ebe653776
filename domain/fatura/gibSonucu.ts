import { katla } from '../temel/arama'
import { olumsuzMu } from '../temel/olumsuz'

// What the tax authority's words come to.

export type GibSonucu = 'bulundu' | 'iptal' | 'bulunamadi' | 'kod_yanlis' | 'bilinmiyor'

const HATALI = /hatal|yanlis|gecersiz|uyusm|dogru gir|eslesm|suresi dol/

const IPTAL_DEGIL = /iptal edilme(?:di|mis)(?:tir)?(?: olup| ve)?(?: |$)/g
const IPTAL =
  /(?<!\b(?:islem|sorgu|oturum|tale[bp]|basvuru)\w* )\biptal (?:edil(?:di(?!ginde)|mis)|et(?:ti|mis)|durumunda|islemi yapil)(?!\w* (?:fatura|belge)l[ae]r|.* (?:degil|olabilir))|durum\w* iptal$/

/** What may take an invoice back, or speak of another one. */
const SUPHE =
  /\b(?:iptal|mukerrer|taslak|bekl|benzer|baska(?!nlig)|farkli|ancak|fakat|onceki|itiraz|iade|sahte|suphe|redd|silin|geri|hata(?!y)|yanlis)/

/** Finds sentences about the invoice, such as "Yerine yeni fatura düzenlenmiştir", among notes on the query. */
const FATURADAN = /\bfatura|\bdurum|m[iu]s(?:t[iu]r)?$|[ln]d[iu]$|^\w+$/

/** A cancelled invoice must never come out valid: what isn't understood leaves the question open. */
export function gibSinifla(metin: string): GibSonucu {
  const yazi = katla(metin)
  if (yazi.includes('guvenlik kod') && HATALI.test(yazi)) return 'kod_yanlis'

  const cumleler = metin
    .replace(KISALTMA, '$1 ')
    .split(/[\n!?;]|\.(?:\s|$)/)
    .map((cumle) => katla(cumle.replace(/[^\p{L}\p{N}]+/gu, ' ')).replace(IPTAL_DEGIL, ''))
    .filter(Boolean)
  if (cumleler.some((cumle) => IPTAL.test(cumle))) return 'iptal'
  const soylenenler = cumleler.map(faturadanSoylenen)
  if (!soylenenler.includes('bulundu')) {
    return soylenenler.includes('bulunamadi') ? 'bulunamadi' : 'bilinmiyor'
  }
  return soylenenler.every((soylenen) => soylenen === 'bulundu' || !soylenen)
    ? 'bulundu'
    : 'bilinmiyor'
}

const KISALTMA = /(?<!\p{L})(T\.C|A\.Ş|LTD|ŞT[İI]|T[İI]C|SAN|PAZ|NO)\./giu

// What has to be the subject: "satıcı numarası sistemde kayıtlıdır" says nothing about the invoice.
const FATURA =
  '(.* )?(?:fatura(?:niz|si)?|belge(?:niz|si)?|fatura (?:no|numarasi)|(?:fatura|belge)\\w* (?:ait )?bilgi\\w*)'
const KAYIT =
  '(?:(.* )?(?:(?:fatura|belge|bilgi|kriter)\\w*|ait|uygun|bir) (?:(?:icin|iliskin|dair|ait|uygun|herhangi|bir) )*)?(?:kayit|kaydi|kayda)'
const YER =
  '(?:(.* )?tarafindan )?(?:(?:gelir|idaresi|baskanlig\\w+|gib|e|a|ye|arsiv|sistem\\w*|kayitlar\\w*|elektronik|ortamda|henuz|basariyla|\\d+|tarihinde) )*'
const soylem = (yuklem: string) => new RegExp(`^(?:(?:${FATURA}|${KAYIT}) )?${YER}(?:${yuklem})$`)

const SOYLEMLER = [
  [
    'bulunamadi',
    soylem(
      'bulunama(?:di|mis(?:tir)?|maktadir)|bulunm(?:uyor|adi|amis(?:tir)?|amaktadir)|rastlanma(?:di|mis(?:tir)?|maktadir)|(?:kayitli|mevcut) degil(?:dir)?|gecmemis(?:tir)?|(?:ulastirilma|iletilme)mis(?:tir)?|yok(?:tur)?',
    ),
  ],
  ['bulundu', soylem('kayitlidir|ulastirilmistir')],
] as const

const EN_UZUN_SOYLEM = 400

function faturadanSoylenen(cumle: string): 'bulundu' | 'bulunamadi' | 'supheli' | null {
  if (cumle.length > EN_UZUN_SOYLEM) return 'supheli'
  for (const [sonuc, desen] of SOYLEMLER) {
    const bulunan = desen.exec(cumle)
    if (bulunan) return SUPHE.test(bulunan.slice(1).join('')) ? 'supheli' : sonuc
  }
  return SUPHE.test(cumle) || FATURADAN.test(cumle) || olumsuzMu(cumle) ? 'supheli' : null
}
