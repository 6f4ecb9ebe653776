import { buyukHarf } from '../../temel/bicim'

// What people tick or are told before a document is issued, word for word.

export const NOTICE_SHOWN_LABEL = 'Aydınlatma metni kişiye gösterildi'
export const NOTICE_SHOWN_MINOR_LABEL = 'Aydınlatma metni kişiye ve veli / vasiye gösterildi'

export const ID_PHOTO_CONSENT_TEXT = 'Müşteri kimlik fotoğrafı açık rıza metnini okudu ve onayladı'
export const ID_PHOTO_HINT =
  'Yalnız yeni tip çipli kimlik kartının ön yüzü. Eski nüfus cüzdanı kabul edilmez.'

export const MINOR_NOTICE = '18 yaşından küçük. Veli veya vasinin bilgileri olmadan belge kesilmez.'

export const SELLER_DECLARATION_LABEL = 'Satıcı beyan ve taahhüdü okundu, satıcı kabul etti'
export const BUYER_DECLARATION_LABEL = 'Alıcı beyanı okundu, alıcı kabul etti'
export const STAFF_CONFIRM_LABEL = 'Kimliği gördüm, bilgileri kişiyle birlikte kontrol ettim'

export const NO_RATE_TEXT =
  'Döviz kuru alınamadı. Kur olmadan belge kesilmez; biraz sonra tekrar deneyin.'
export const LOOKUP_STALE_TEXT =
  'IMEI sorgusu 30 dakikadan eski olunca belge kesilmez. Gerekirse IMEI adımında yeniden sorgulayın.'

/** Under this heading the customer notice sums itself up. */
const NOTICE_SUMMARY_HEADING = 'Ekrandaki kısa özet'

const BASLIK = /^#{1,6}\s+/
const ozetBasligiMi = (satir: string) =>
  BASLIK.test(satir) &&
  buyukHarf(satir.replace(BASLIK, '').replace(/[*_]/g, '').trim()) ===
    buyukHarf(NOTICE_SUMMARY_HEADING)

/** The paragraphs and list items of the customer notice's summary; null when it has none. */
export function noticeSummary(bodyMd: string): string[] | null {
  const satirlar = bodyMd.split(/\r\n?|\n/)
  const bas = satirlar.findIndex(ozetBasligiMi) + 1
  if (bas === 0) return null
  const son = satirlar.findIndex((satir, sira) => sira >= bas && BASLIK.test(satir))
  const paragraflar = satirlar
    .slice(bas, son < 0 ? undefined : son)
    .map((satir) => satir.replace(/^\s*>\s?/, '').trim())
    // An empty line ends a paragraph, and so does the next item of a list.
    .map((satir) => satir.replace(/^(?:[-*]|\d+\.)\s+/, '\n'))
    .join('\n')
    .split(/\n{2,}/)
    .map((paragraf) => paragraf.replaceAll('\n', ' ').trim())
    .filter(Boolean)
  return paragraflar.length > 0 ? paragraflar : null
}
