import type { SimgeAdi, Ton } from '@/design'
import { GRUP_AD, type IsletmeUi } from '@/domain'
import type { EkranYolu } from '@/shell'

// The shop's work as jobs, each of which opens one screen: its menu, and a few starts that people
// look for by themselves.

export interface AnaIs {
  /** The menu entry's id, or that of a fixed job. */
  id: string
  grup: string
  baslik: string
  alt?: string
  simge: SimgeAdi
  ton: Ton
  yol: EkranYolu
  /** The module whose news the job carries. */
  modul?: string
  testID: string
}

/** What a group of jobs is called on screen. */
export const grupAdi = (grup: string) => GRUP_AD[grup] ?? grup

const BELGE_ISLERI: readonly AnaIs[] = [
  {
    id: 'documents.purchase',
    grup: 'Belge',
    baslik: 'Alım belgesi',
    alt: 'Müşteriden alırken',
    simge: 'arrow.down.doc',
    ton: 'blue',
    yol: '/belge/alim',
    testID: 'ana-alim',
  },
  {
    id: 'documents.sale',
    grup: 'Belge',
    baslik: 'Satış belgesi',
    alt: 'Müşteriye satarken',
    simge: 'arrow.up.doc',
    ton: 'green',
    yol: '/belge/satis',
    testID: 'ana-satis-belgesi',
  },
  {
    id: 'network.check',
    grup: 'IMEI ağı',
    baslik: 'IMEI sorgula',
    alt: 'Ağ + e-Devlet',
    simge: 'barcode.viewfinder',
    ton: 'indigo',
    yol: '/imei',
    testID: 'ana-imei',
  },
  {
    id: 'documents.invoice',
    grup: 'Belge',
    baslik: 'Fatura doğrula',
    alt: 'Karekod, GİB',
    simge: 'qrcode.viewfinder',
    ton: 'teal',
    yol: '/belge/fatura',
    testID: 'ana-fatura',
  },
]

/** Stands right behind the list that its records go into. */
const YENI_KAYIT_ISLERI: Readonly<Record<string, AnaIs>> = {
  'service.list': {
    id: 'service.new',
    grup: 'Servis',
    baslik: 'Yeni servis kaydı',
    alt: 'Cihaz teslim al',
    simge: 'plus.circle.fill',
    ton: 'orange',
    yol: '/servis/yeni',
    modul: 'service',
    testID: 'ana-servis-yeni',
  },
  'operator.sales': {
    id: 'operator.new',
    grup: 'Hat',
    baslik: 'Yeni hat satışı',
    alt: 'Operatör, tarife',
    simge: 'plus.circle.fill',
    ton: 'purple',
    yol: '/hat/yeni',
    modul: 'operator',
    testID: 'ana-hat-yeni',
  },
}

export const LOGO_ISI: AnaIs = {
  id: 'pro.logo',
  grup: 'Pro',
  baslik: 'Logolu belge',
  simge: 'photo',
  ton: 'pink',
  yol: '/ayarlar/isletme',
  testID: 'ana-logo',
}

/** How a menu entry looks on the home, by its id. What isn't said here follows from the entry itself. */
const MENU_ISLERI: Readonly<
  Record<string, Partial<Pick<AnaIs, 'alt' | 'simge' | 'ton' | 'testID'>>>
> = {
  'daily.summary': {
    simge: 'tablecells',
    ton: 'yellow',
    alt: 'Alım, satış, kasa, kişi başı iş',
    testID: 'ana-gunsonu',
  },
  'reserve.list': {
    simge: 'tag',
    ton: 'pink',
    alt: 'Ayrılı cihazlar, son gün, iade',
    testID: 'ana-kapora',
  },
  'service.list': {
    simge: 'wrench.and.screwdriver',
    ton: 'orange',
    alt: 'Kayıtlar, durum, teslim',
    testID: 'ana-servis',
  },
  'repair.prices': {
    simge: 'list.bullet',
    ton: 'orange',
    alt: 'Model ve işleme göre ücret',
    testID: 'ana-tamir-fiyat',
  },
  'wanted.list': {
    simge: 'magnifyingglass',
    ton: 'teal',
    alt: 'Müşterinin aradığı model',
    testID: 'ana-istek',
  },
  'pricing.ask': {
    simge: 'turkishlirasign.circle',
    ton: 'red',
    alt: 'Alış ve satış aralığı',
    testID: 'ana-fiyat-sor',
  },
  'pricing.new_prices': { simge: 'storefront', ton: 'teal', alt: 'Mağazalardaki sıfır fiyatı' },
  'pricing.pick': { simge: 'iphone.gen3', ton: 'blue' },
  'pricing.compare': { simge: 'arrow.left.arrow.right', ton: 'indigo' },
  'pricing.specs': {
    simge: 'cpu',
    ton: 'gray',
    alt: 'Model ara, özelliğe bak',
    testID: 'ana-ozellik',
  },
  'insights.stock': {
    simge: 'square.stack.3d.up',
    ton: 'brown',
    alt: 'Stoktaki cihazlar, etiket, ilan',
    testID: 'ana-eldeki',
  },
  'insights.profit': { simge: 'chart.bar', ton: 'green', alt: 'Cihaz bazlı kâr' },
  'operator.sales': { simge: 'simcard', ton: 'purple', alt: 'Ay özeti, prim', testID: 'ana-hat' },
  'stock.sales': { simge: 'cart', ton: 'red', alt: 'Sepet, ödeme, fiş', testID: 'ana-satis' },
  'stock.products': {
    simge: 'shippingbox',
    ton: 'brown',
    alt: 'Ürünler ve adet',
    testID: 'ana-stok',
  },
  'stock.cash': { simge: 'banknote', ton: 'teal', alt: 'Gün sonu, ay özeti', testID: 'ana-kasa' },
  'credit.list': {
    simge: 'person.text.rectangle',
    ton: 'indigo',
    alt: 'Borç, ödeme, vade, hatırlatma',
    testID: 'ana-veresiye',
  },
  'supplier.list': {
    simge: 'building.2',
    ton: 'brown',
    alt: 'Toptancıya borç, ödeme, vade',
    testID: 'ana-toptanci',
  },
  'documents.list': { ton: 'blue' },
  'documents.audit': { ton: 'gray' },
  'network.reports': { ton: 'teal' },
  'network.live': { ton: 'purple' },
  'core.staff': { ton: 'purple' },
}

/** The icon words that the server uses in menus. */
const KELIMELER: Readonly<Record<string, { simge: SimgeAdi; ton?: Ton }>> = {
  stack: { simge: 'square.stack.3d.up', ton: 'brown' },
  chart: { simge: 'chart.bar', ton: 'green' },
  wrench: { simge: 'wrench.and.screwdriver', ton: 'orange' },
  magnifier: { simge: 'magnifyingglass', ton: 'indigo' },
  phone: { simge: 'iphone', ton: 'blue' },
  chip: { simge: 'cpu', ton: 'gray' },
  sim: { simge: 'simcard', ton: 'purple' },
  box: { simge: 'shippingbox', ton: 'brown' },
  card: { simge: 'banknote', ton: 'teal' },
  cart: { simge: 'cart', ton: 'red' },
  tag: { simge: 'tag', ton: 'pink' },
  doc: { simge: 'doc', ton: 'blue' },
  printer: { simge: 'printer', ton: 'gray' },
  shield: { simge: 'checkmark.shield', ton: 'teal' },
  list: { simge: 'list.bullet', ton: 'purple' },
  clock: { simge: 'clock' },
  map: { simge: 'map', ton: 'teal' },
  star: { simge: 'star', ton: 'yellow' },
  share: { simge: 'square.and.arrow.up', ton: 'pink' },
  people: { simge: 'person.2', ton: 'purple' },
  key: { simge: 'key', ton: 'yellow' },
  building: { simge: 'building.2' },
  message: { simge: 'message.fill' },
  bubbles: { simge: 'exclamationmark.bubble' },
}

type MenuKaydi = IsletmeUi['menu'][number]

function menuIsi({ id, group = 'Diğer', label, icon, path, moduleId }: MenuKaydi): AnaIs {
  return {
    id,
    grup: group,
    baslik: label,
    simge: 'star',
    ton: 'blue',
    yol: path as EkranYolu,
    modul: moduleId,
    testID: `ana-${id}`,
    ...KELIMELER[icon],
    ...MENU_ISLERI[id],
  }
}

export function anaIsListesi(
  { modules, menu }: Pick<IsletmeUi, 'modules' | 'menu'>,
  sahip: boolean,
): AnaIs[] {
  const belgeAcik = modules.some(({ id }) => id === 'documents')
  const logoSunulur = sahip && menu.some(({ moduleId }) => moduleId === 'insights')
  return [
    ...(belgeAcik ? BELGE_ISLERI : []),
    ...menu
      .filter(({ group }) => group !== 'Ayarlar')
      .flatMap((kayit) => [menuIsi(kayit), YENI_KAYIT_ISLERI[kayit.id] ?? []].flat()),
    ...(logoSunulur ? [LOGO_ISI] : []),
  ]
}
