import { DEVICE_KIND_LABEL } from '../../fiyat/cihazDurumu'
import { EDEVLET_LABEL, REGISTRATION_LABEL } from '../../imei/etiketler'
import type { AgSonucu } from '../../imei/kontrolOzeti'
import { type Html, html, satirlar, yanYana } from '../../kagit/html'
import { bolum, ikiUc, liste, listeSatiri } from '../../kagit/tablo'
import { fmtDateTimeTr, fmtTry } from '../../temel/bicim'
import type { TradeBatch, TradeBatchLine } from '../cevaplar'
import { deviceLabel } from '../cihazMetni'
import { type AlimMaddesi, BATCH_KIND_LABEL } from '../etiketler'
import type { TradeBatchPayload, TradeDevice } from '../icerik'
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
  const baslik = `${BATCH_KIND_LABEL[batch.kind]} ${batch.docNo}`
  return belgeSayfasi(baslik, shop, [batch], batchBody(shop, girdi, basliklar))
}

export function batchBody(shop: ShopHeader, girdi: TopluGirdisi, basliklar: MetinBasliklari): Html {
  const { batch, payload, lines } = girdi
  const alim = batch.kind === 'purchase'
  // The sum stays with the signatures: nobody signs a sheet that doesn't say for how much.
  return html`<article>
${shopHeader(shop)}
<h1>${alim ? 'TOPLU İKİNCİ EL CEP TELEFONU ALIM BELGESİ' : 'TOPLU CEP TELEFONU SATIŞ BELGESİ'}</h1>
${ikiUc('kunye', html`Belge no: <b>${batch.docNo}</b> · ${lines.length} cihaz`, fmtDateTimeTr(batch.createdAt))}
${cancelledBlock(batch)}
${bolum(alim ? 'Satıcı (cihazları satan kişi)' : 'Alıcı', partyTable(payload.party))}
<h2>Cihazlar</h2>
${liste(
  'cihazlar',
  ['#', 'Marka / model', 'IMEI', 'Durum', 'Kontroller', 'Tutar'],
  lines.map((satir, sira) => cihazSatiri(satir, sira + 1, alim)),
)}
<section>
${ikiUc(
  'toplam',
  `${alim ? 'Ödenen toplam' : 'Satış toplamı'} · işlem anı kuru ${batch.usdTry} USD/TRY`,
  fmtTry(batch.totalTry),
)}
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
    deviceKind && deviceKind !== 'used' && DEVICE_KIND_LABEL[deviceKind],
    puan,
    cosmeticGrade && !puan && !sifirMi(satir) && `${cosmeticGrade} sınıfı`,
    garanti !== null && `Garanti: ${garanti}`,
    registration && REGISTRATION_LABEL[registration],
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
  const edevlet = `e-Devlet: ${EDEVLET_LABEL[satir.edevletResult] ?? ''}`
  return satirlar([
    NETWORK_RESULT_SHORT[satir.networkResult],
    edevletNote ? `${edevlet} (${edevletNote})` : edevlet,
    satir.overrideWarning && 'Uyarı vardı; dükkânın ikinci onayıyla',
    alim && alimMaddeleri(satir, KISA_MADDE),
  ])
}
