import { EDEVLET_LABEL } from '../../imei/etiketler'
import { type Html, html, satirlar, yanYana } from '../../kagit/html'
import { ikiUc, liste, listeSatiri } from '../../kagit/tablo'
import { fmtDateTimeTr, fmtTry, formatDateTr, ymdTr } from '../../temel/bicim'
import { BILINMIYOR, tablodan } from '../../temel/gelen'
import type { KesilmisBelge, TradeBatchLine, TradeDoc } from '../cevaplar'
import { deviceLabel } from '../cihazMetni'
import type { BelgeDurumu } from '../etiketler'
import type { Party, TradeDevice } from '../icerik'
import { phoneLocal, TC_PAYLASILMADI, tcGoster } from '../taslak/kisi'
import { type BelgeGirdisi, docBody, NETWORK_RESULT_TEXT } from './belge'
import { csvCell } from './csv'
import { belgeSayfasi, type ShopHeader, shopHeader } from './ortak'
import { batchBody, type TopluGirdisi } from './toplu'
import type { MetinBasliklari } from './yasalMetin'

// All documents of some days, for whoever examines the shop: printed, and as a table.

/** Single documents and batches, in the order in which they are printed. */
export type DenetimGirdisi = BelgeGirdisi | TopluGirdisi

export interface DenetimBilgisi {
  /** The first day and the last. */
  from: string
  to: string
  generatedAt: string
  /** Documents that no phone can open since the shop's keys were reset. */
  skippedOld: number
  /** The numbers of documents whose content is damaged. */
  bozuk: readonly string[]
  /** Which part this is, where one paper can't hold all the documents. */
  bolum?: number
}

/** One phone, whose document may be one for several. */
interface DenetimSatiri {
  belge: KesilmisBelge
  /** The single document, or the phone's line in the batch. */
  satir: TradeDoc | TradeBatchLine
  party: Party
  device: TradeDevice
}

const belgesi = (girdi: DenetimGirdisi) => ('batch' in girdi ? girdi.batch : girdi.doc)

function auditRows(girdiler: readonly DenetimGirdisi[]): DenetimSatiri[] {
  return girdiler.flatMap((girdi): DenetimSatiri[] => {
    const belge = belgesi(girdi)
    const { party } = girdi.payload
    return 'batch' in girdi
      ? girdi.lines.map((satir) => ({ belge, satir, party, device: satir.device }))
      : [{ belge, satir: girdi.doc, party, device: girdi.payload.device }]
  })
}

const tur = ({ kind }: KesilmisBelge) =>
  tablodan({ purchase: 'Alım', sale: 'Satış' }, kind, BILINMIYOR)
const DURUMLAR: Partial<Record<BelgeDurumu, string>> = { issued: 'Geçerli', cancelled: 'İptal' }
const durum = ({ status }: KesilmisBelge) => tablodan(DURUMLAR, status, BILINMIYOR)

// --- The table

const SUTUNLAR: readonly (readonly [baslik: string, deger: (satir: DenetimSatiri) => unknown])[] = [
  ['Belge no', ({ satir }) => satir.docNo],
  ['Tür', ({ belge }) => tur(belge)],
  ['Durum', ({ belge }) => durum(belge)],
  ['Tarih', ({ belge }) => fmtDateTimeTr(belge.createdAt)],
  ['Ad soyad', ({ party }) => party.fullName],
  ['T.C. kimlik no', ({ party }) => tcGoster(party.tcNo)],
  ['Doğum tarihi', ({ party }) => ymdTr(party.birthDate)],
  ['Telefon', ({ party }) => phoneLocal(party.phone)],
  ['Adres', ({ party }) => party.address],
  [
    'Veli/vasi',
    ({ party: { guardian } }) => guardian && `${guardian.fullName} (${guardian.relation})`,
  ],
  ['Veli/vasi T.C.', ({ party }) => party.guardian?.tcNo],
  ['IMEI 1', ({ device }) => device.imei1],
  ['IMEI 2', ({ device }) => device.imei2],
  ['Cihaz', ({ device }) => deviceLabel(device)],
  ['Renk', ({ device }) => device.color],
  ['Tutar (TL)', ({ satir }) => satir.priceTry],
  ['Kur (USD/TRY)', ({ belge }) => belge.usdTry],
  ['e-Devlet', ({ satir }) => tablodan(EDEVLET_LABEL, satir.edevletResult, BILINMIYOR)],
  ['IMEI ağı', ({ satir }) => tablodan(NETWORK_RESULT_TEXT, satir.networkResult, BILINMIYOR)],
  ['İptal sebebi', ({ belge }) => belge.cancelReason],
]

/** The byte-order mark tells spreadsheets that the letters are UTF-8. */
const BOM = '\uFEFF'

export function auditCsv(girdiler: readonly DenetimGirdisi[]): string {
  const satirlari = [
    SUTUNLAR.map(([baslik]) => baslik),
    ...auditRows(girdiler).map((satir) => SUTUNLAR.map(([, deger]) => deger(satir))),
  ]
  return BOM + satirlari.map((hucreler) => `${hucreler.map(csvCell).join(';')}\r\n`).join('')
}

// --- The paper

/**
 * The report is long: `ara` is awaited after each document, with the number of those that are written,
 * so that a phone can show how far it is and stays usable.
 */
export async function auditReportHtml(
  shop: ShopHeader,
  bilgi: DenetimBilgisi,
  girdiler: readonly DenetimGirdisi[],
  basliklar: MetinBasliklari,
  ara: (hazir: number) => Promise<void>,
): Promise<string> {
  const ozetler: Html[] = []
  const belgeler: Html[] = []
  for (const girdi of girdiler) {
    ozetler.push(...auditRows([girdi]).map(ozet))
    belgeler.push(
      'batch' in girdi ? batchBody(shop, girdi, basliklar) : docBody(shop, girdi, basliklar),
    )
    await ara(belgeler.length)
  }
  return belgeSayfasi(`Denetim çıktısı ${bilgi.from} – ${bilgi.to}`, shop, girdiler.map(belgesi), [
    kapak(shop, bilgi, girdiler, ozetler),
    ...belgeler,
  ])
}

function kapak(
  shop: ShopHeader,
  { from, to, generatedAt, skippedOld, bozuk, bolum }: DenetimBilgisi,
  girdiler: readonly DenetimGirdisi[],
  ozetler: readonly Html[],
): Html {
  const adet = girdiler.length
  const cihaz = ozetler.length
  const paylasmayan = girdiler.filter(
    ({ payload }) => payload.party.tcNo === TC_PAYLASILMADI,
  ).length
  const sayilar = yanYana([
    `${ymdTr(from)} – ${ymdTr(to)}`,
    bolum !== undefined && `${bolum}. bölüm`,
    cihaz === adet ? `${adet} belge` : `${adet} belge (${cihaz} cihaz)`,
    paylasmayan > 0 && `${paylasmayan} belgede müşteri T.C. paylaşmadı`,
  ])
  return html`<article>
${shopHeader(shop)}
<h1>DENETİM ÇIKTISI</h1>
${ikiUc('kunye', sayilar, `Hazırlanma: ${fmtDateTimeTr(generatedAt)}`)}
${
  adet === 0
    ? html`<p class="not">Bu aralıkta belge yok.</p>`
    : liste('belgeler', ['Belge no', 'Tarih', 'Tür', 'Kişi', 'Cihaz', 'Tutar', 'Durum'], ozetler)
}
<p class="not">Çıktı işletmenin cihazında, şifreli belgeler çözülerek üretildi; çözülmüş içerik sunucuya gönderilmedi. Saklama süresi dolan belgeler bu çıktıda yer almaz.</p>
${skippedOld > 0 && html`<p class="not" data-testid="denetim-eski-not">${skippedOld} belge sıfırlanan eski kasa anahtarıyla şifreli olduğu için açılamadı ve bu çıktıda yer almıyor.</p>`}
${bozuk.length > 0 && html`<p class="not" data-testid="denetim-bozuk-not">${bozuk.length} belgenin içeriği bozuk olduğu için açılamadı ve bu çıktıda yer almıyor: ${bozuk.join(', ')}.</p>`}
</article>`
}

function ozet({ belge, satir, party, device }: DenetimSatiri): Html {
  const kisi = satirlar([party.fullName, tcGoster(party.tcNo)])
  const cihaz = satirlar([deviceLabel(device), device.imei1])
  return listeSatiri([
    satir.docNo,
    formatDateTr(belge.createdAt),
    tur(belge),
    kisi,
    cihaz,
    fmtTry(satir.priceTry),
    durum(belge),
  ])
}
