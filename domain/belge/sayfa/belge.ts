import { FATURA_SENARYO_LABEL, INVOICE_CHECK_LABEL, trTutar } from '../../fatura/fatura'
import type { IslemYonu } from '../../fiyat/cevaplar'
import { DEVICE_KIND_LABEL } from '../../fiyat/cihazDurumu'
import { EDEVLET_LABEL, REGISTRATION_LABEL } from '../../imei/etiketler'
import type { AgSonucu } from '../../imei/kontrolOzeti'
import { type Html, html, yanYana } from '../../kagit/html'
import { type BelkiSatir, bilgiTablosu, bolum, ikiUc } from '../../kagit/tablo'
import { fmtDateTimeTr, fmtKur, fmtTry, ymdTr } from '../../temel/bicim'
import { BILINMIYOR, tablodan } from '../../temel/gelen'
import type { TakasCifti, TradeDoc } from '../cevaplar'
import { deviceLabel } from '../cihazMetni'
import { BELGE_ADI, COSMETIC_LABEL, DOC_KIND_LABEL, TARAF } from '../etiketler'
import type { TradeDocPayload } from '../icerik'
import { takasFarkindan, takasFarkMetni } from '../tutar'
import { alimMaddeleri, degisenParcalar, garantiMetni, scoreText, sifirMi } from './cihazSozleri'
import {
  belgeSayfasi,
  cancelledBlock,
  partyTable,
  type ShopHeader,
  shopHeader,
  tail,
} from './ortak'
import type { MetinBasliklari } from './yasalMetin'

/** What the page of one document is made of. */
export interface BelgeGirdisi {
  doc: TradeDoc
  payload: TradeDocPayload
  /** Null when the signature couldn't be opened. */
  signatureDataUri: string | null
}

export function tradeDocHtml(
  shop: ShopHeader,
  girdi: BelgeGirdisi,
  basliklar: MetinBasliklari = {},
): string {
  const { doc } = girdi
  const baslik = `${tablodan(DOC_KIND_LABEL, doc.kind, BELGE_ADI)} ${doc.docNo}`
  return belgeSayfasi(baslik, shop, [doc], docBody(shop, girdi, basliklar))
}

/** The title, the person and the amount of a document. */
const SOZLER: Readonly<Record<IslemYonu, readonly [string, string, string]>> = {
  purchase: ['İKİNCİ EL CEP TELEFONU ALIM BELGESİ', 'Satıcı (cihazı satan kişi)', 'Ödenen tutar'],
  sale: ['CEP TELEFONU SATIŞ BELGESİ', 'Alıcı', 'Satış tutarı'],
}

const sozleri = ({ kind }: TradeDoc) =>
  tablodan(SOZLER, kind, ['CEP TELEFONU BELGESİ', TARAF, 'Tutar'])

export function docBody(shop: ShopHeader, girdi: BelgeGirdisi, basliklar: MetinBasliklari): Html {
  const { doc, payload, signatureDataUri } = girdi
  const [baslik, taraf] = sozleri(doc)
  // The price stays with the signatures: nobody signs a sheet that doesn't say for how much.
  return html`<article>
${shopHeader(shop)}
<h1>${baslik}</h1>
${ikiUc('kunye', html`Belge no: <b>${doc.docNo}</b>`, fmtDateTimeTr(doc.createdAt))}
${cancelledBlock(doc)}
${bolum(taraf, partyTable(payload.party))}
${bolum('Cihaz', cihaz(girdi))}
${bolum('Kontroller', kontroller(girdi))}
<section>
${bolum('Bedel', bedel(doc))}
${tail(shop, doc, payload, signatureDataUri, basliklar)}
</section>
</article>`
}

const BELIRTILMEDI = 'Belirtilmedi'

function varYok(deger: boolean | null | undefined): string {
  if (typeof deger !== 'boolean') return BELIRTILMEDI
  return deger ? 'Var' : 'Yok'
}

function calisiyorMu(deger: boolean | null | undefined): string {
  if (typeof deger !== 'boolean') return BELIRTILMEDI
  return deger ? 'Çalışıyor' : 'Çalışmıyor'
}

function cihaz({ doc, payload: { device } }: BelgeGirdisi): Html {
  const { batteryHealth, deviceKind, cosmeticGrade, registration, faceidOk, cameraOk } = doc
  const puan = scoreText(doc)
  const garanti = garantiMetni(doc, 'ay kaldı')
  const satirlar: BelkiSatir[] = [
    ['Marka / model', deviceLabel(device)],
    ['IMEI 1', device.imei1],
    device.imei2 && ['IMEI 2', device.imei2],
    device.color && ['Renk', device.color],
    typeof batteryHealth === 'number' && ['Pil sağlığı', `%${batteryHealth}`],
    deviceKind && ['Cihaz türü', tablodan(DEVICE_KIND_LABEL, deviceKind, BILINMIYOR)],
    puan && ['Ekran / gövde', puan],
    cosmeticGrade &&
      !sifirMi(doc) && ['Kozmetik', tablodan(COSMETIC_LABEL, cosmeticGrade, BILINMIYOR)],
    garanti !== null && ['Garanti', garanti],
    [
      'Kayıt durumu',
      registration ? tablodan(REGISTRATION_LABEL, registration, BILINMIYOR) : BELIRTILMEDI,
    ],
    ['Kutu / fatura', `${varYok(doc.hasBox)} / ${varYok(doc.hasInvoice)}`],
    ['Değişen parça', degisenParcalar(doc.replacedParts) || 'Yok'],
    [faceidOk, cameraOk].some((calisir) => typeof calisir === 'boolean') && [
      'Face ID / kamera',
      `${calisiyorMu(faceidOk)} / ${calisiyorMu(cameraOk)}`,
    ],
    device.notes && ['Not', device.notes],
  ]
  const yazilanlar = satirlar.filter(Boolean)
  const yarisi = Math.ceil(yazilanlar.length / 2)
  return html`<div class="yan-yana">${[
    bilgiTablosu(yazilanlar.slice(0, yarisi)),
    bilgiTablosu(yazilanlar.slice(yarisi)),
  ]}</div>`
}

export const NETWORK_RESULT_TEXT: Readonly<Record<AgSonucu, string>> = {
  clear: 'Sorgu anında ağda aktif bildirim yoktu',
  match: 'Sorgu anında ağda aktif bildirim vardı',
  hidden: 'Ağ sonucu gösterilmedi (işletme doğrulaması bekleniyor)',
}

function kontroller({ doc, payload }: BelgeGirdisi): Html {
  const edevlet = yanYana(
    [tablodan(EDEVLET_LABEL, doc.edevletResult, BILINMIYOR), doc.edevletNote],
    ': ',
  )
  const isaretleyen = `${fmtDateTimeTr(doc.edevletCheckedAt)}, işaretleyen dükkân personeli`
  const fatura = faturaMetni(doc, payload)
  return html`${bilgiTablosu([
    ['IMEI ağı', tablodan(NETWORK_RESULT_TEXT, doc.networkResult, BILINMIYOR)],
    ['e-Devlet', `${edevlet} (${isaretleyen})`],
    fatura && ['Fatura', fatura],
    doc.overrideWarning && [
      'Uyarı',
      'Kontrolde uyarı vardı; işlem dükkânın ikinci onayıyla yapıldı.',
    ],
  ])}${doc.kind === 'purchase' && html`<p class="not">${alimMaddeleri(doc)}</p>`}`
}

/** The phone's own invoice, and what was found out about it. */
function faturaMetni({ invoiceCheck }: TradeDoc, { invoice }: TradeDocPayload): string | null {
  if (!invoiceCheck || invoiceCheck === 'none') return null
  const { scenario, no, date, payable, currency, edited } = invoice ?? {}
  const fatura = yanYana([
    scenario && (FATURA_SENARYO_LABEL[scenario] ?? scenario),
    no,
    date && ymdTr(date),
    payable && `${trTutar(payable)} ${currency || 'TRY'}`,
    edited?.length ? 'elle düzeltildi' : null,
  ])
  const isaretleyen = String(invoiceCheck).startsWith('gib_') && '(işaretleyen dükkân personeli)'
  const sonuc = yanYana([tablodan(INVOICE_CHECK_LABEL, invoiceCheck, BILINMIYOR), isaretleyen], ' ')
  return yanYana([fatura, sonuc], ': ')
}

function bedel(doc: TradeDoc): Html {
  const { priceTry, usdTry, swap } = doc
  const [, , tutar] = sozleri(doc)
  return bilgiTablosu([
    [
      tutar,
      html`<b class="bedel">${fmtTry(priceTry)}</b> · işlem anı kuru ${fmtKur(usdTry)} USD/TRY`,
    ],
    swap && ['Takas', takasNotu(swap)],
  ])
}

function takasNotu({ purchaseDocNo, saleDocNo, diffTry }: TakasCifti): string {
  const fark = takasFarkMetni(takasFarkindan(diffTry))
  return `${purchaseDocNo} alım + ${saleDocNo} satış · ${fark}`
}
