import type { IslemYonu } from '../../fiyat/cevaplar'
import { DEVICE_KIND_LABEL } from '../../fiyat/cihazDurumu'
import { EDEVLET_LABEL, REGISTRATION_LABEL } from '../../imei/etiketler'
import type { AgSonucu } from '../../imei/kontrolOzeti'
import { type Html, html, satirlar, yanYana } from '../../kagit/html'
import { bolum, ikiUc, liste, listeSatiri } from '../../kagit/tablo'
import { fmtDateTimeTr, fmtKur, fmtTry } from '../../temel/bicim'
import { BILINMIYOR, tablodan } from '../../temel/gelen'
import type { TradeBatch, TradeBatchLine } from '../cevaplar'
import { deviceLabel, sinifi } from '../cihazMetni'
import { type AlimMaddesi, BATCH_KIND_LABEL, BELGE_ADI, TARAF } from '../etiketler'
import type { TradeBatchPayload, TradeDevice } from '../icerik'
import { alimMaddeleri, degisenParcalar, garantiMetni, scoreText, sifirMi } from './cihazSozleri'
import {
  belgeSayfasi,
  cancelledBlock,
  kagitAdi,
  partyTable,
  type ShopHeader,
  shopHeader,
  tail,
} from './ortak'
import type { MetinBasliklari } from './yasalMetin'

interface TopluSatiri extends TradeBatchLine {
  device: TradeDevice
}

/** What the page of one batch is made of. */
export interface TopluGirdisi {
  batch: TradeBatch
  payload: TradeBatchPayload
  lines: TopluSatiri[]
  /** Null when the signature couldn't be opened. */
  signatureDataUri: string | null
}

export const NETWORK_RESULT_SHORT: Readonly<Record<AgSonucu, string>> = {
  clear: 'Ağda bildirim yok',
  match: 'Ağda bildirim vardı',
  hidden: 'Ağ sonucu gösterilmedi',
}

const KISA_MADDE: Readonly<Record<AlimMaddesi, string>> = {
  account_signed_out: 'Hesaptan çıkıldı',
  frp_off: 'FRP kapalı',
}

export function tradeBatchHtml(
  shop: ShopHeader,
  girdi: TopluGirdisi,
  basliklar: MetinBasliklari = {},
): string {
  const { batch } = girdi
  const baslik = `${tablodan(BATCH_KIND_LABEL, batch.kind, BELGE_ADI)} ${batch.docNo}`
  return belgeSayfasi(baslik, shop, [batch], batchBody(shop, girdi, basliklar))
}

/** The title, the person and the sum of a batch. */
const SOZLER: Readonly<Record<IslemYonu, readonly [string, string, string]>> = {
  purchase: [
    'TOPLU İKİNCİ EL CEP TELEFONU ALIM BELGESİ',
    'Satıcı (cihazları satan kişi)',
    'Ödenen toplam',
  ],
  sale: ['TOPLU CEP TELEFONU SATIŞ BELGESİ', 'Alıcı', 'Satış toplamı'],
}
const YABANCI_SOZLER = ['TOPLU CEP TELEFONU BELGESİ', TARAF, 'Toplam'] as const

export function batchBody(shop: ShopHeader, girdi: TopluGirdisi, basliklar: MetinBasliklari): Html {
  const { batch, payload, lines } = girdi
  const alim = batch.kind === 'purchase'
  const [baslik, taraf, toplam] = tablodan(SOZLER, batch.kind, YABANCI_SOZLER)
  // The sum stays with the signatures: nobody signs a sheet that doesn't say for how much.
  return html`<article>
${shopHeader(shop)}
<h1>${baslik}</h1>
${ikiUc('kunye', html`Belge no: <b>${batch.docNo}</b> · ${lines.length} cihaz`, fmtDateTimeTr(batch.createdAt))}
${cancelledBlock(batch)}
${bolum(taraf, partyTable(payload.party))}
${liste(
  'cihazlar',
  ['#', 'Marka / model', 'IMEI', 'Durum', 'Kontroller', 'Tutar'],
  lines.map((satir, sira) => cihazSatiri(satir, sira + 1, alim)),
  yanYana(['Cihazlar', kagitAdi(batch)]),
)}
<section>
${ikiUc('toplam', `${toplam} · işlem anı kuru ${fmtKur(batch.usdTry)} USD/TRY`, fmtTry(batch.totalTry))}
${tail(shop, batch, payload, girdi.signatureDataUri, basliklar)}
</section>
</article>`
}

function cihazSatiri(satir: TopluSatiri, sira: number, alim: boolean): Html {
  const { device } = satir
  const ad = satirlar([
    html`<b>${deviceLabel(device)}</b>`,
    device.color,
    device.notes && html`<i>${device.notes}</i>`,
    satir.status === 'cancelled' && html`<b>İptal</b>`,
  ])
  return listeSatiri([
    sira,
    ad,
    satirlar([device.imei1, device.imei2]),
    durum(satir),
    kontroller(satir, alim),
    fmtTry(satir.priceTry),
  ])
}

function durum(satir: TopluSatiri): string {
  const { batteryHealth, deviceKind, cosmeticGrade, registration, hasBox, hasInvoice } = satir
  const puan = scoreText(satir)
  const garanti = garantiMetni(satir, 'ay')
  const degisenler = degisenParcalar(satir.replacedParts)
  return yanYana([
    typeof batteryHealth === 'number' && `Pil %${batteryHealth}`,
    sifirMi(satir) && deviceKind && tablodan(DEVICE_KIND_LABEL, deviceKind, null),
    puan,
    !puan && !sifirMi(satir) && sinifi(cosmeticGrade),
    garanti !== null && `Garanti: ${garanti}`,
    registration && tablodan(REGISTRATION_LABEL, registration, null),
    [hasBox, hasInvoice].some((varsa) => typeof varsa === 'boolean') &&
      `Kutu ${varYok(hasBox)} / fatura ${varYok(hasInvoice)}`,
    degisenler && `Değişen: ${degisenler}`,
  ])
}

function varYok(deger: boolean | null | undefined): string {
  if (typeof deger !== 'boolean') return 'belirtilmedi'
  return deger ? 'var' : 'yok'
}

function kontroller(satir: TopluSatiri, alim: boolean): Html {
  const { edevletNote } = satir
  const edevlet = `e-Devlet: ${tablodan(EDEVLET_LABEL, satir.edevletResult, BILINMIYOR)}`
  return satirlar([
    tablodan(NETWORK_RESULT_SHORT, satir.networkResult, null),
    edevletNote ? `${edevlet} (${edevletNote})` : edevlet,
    satir.overrideWarning && 'Uyarı vardı; dükkânın ikinci onayıyla',
    alim && alimMaddeleri(satir, KISA_MADDE),
  ])
}
