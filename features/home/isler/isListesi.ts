import { isTonu, type SimgeAdi, type Ton } from '@/design'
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

const IS_SIMGE: Readonly<Record<string, SimgeAdi>> = {
  'documents.purchase': 'arrow.down.doc',
  'documents.sale': 'arrow.up.doc',
  'network.check': 'barcode.viewfinder',
  'documents.invoice': 'qrcode.viewfinder',
  'daily.summary': 'tablecells',
  'reserve.list': 'tag',
  'service.list': 'wrench.and.screwdriver',
  'service.new': 'plus.circle.fill',
  'repair.prices': 'list.bullet',
  'wanted.list': 'magnifyingglass',
  'pricing.ask': 'turkishlirasign.circle',
  'pricing.new_prices': 'storefront',
  'pricing.pick': 'iphone.gen3',
  'pricing.compare': 'arrow.left.arrow.right',
  'pricing.specs': 'cpu',
  'insights.stock': 'square.stack.3d.up',
  'insights.profit': 'chart.bar',
  'operator.sales': 'simcard',
  'operator.new': 'plus.circle.fill',
  'stock.sales': 'cart',
  'stock.products': 'shippingbox',
  'stock.cash': 'banknote',
  'credit.list': 'person.text.rectangle',
  'supplier.list': 'building.2',
  'pro.logo': 'photo',
}

/** The icon words that the server uses in menus. */
const SF: Readonly<Record<string, SimgeAdi>> = {
  stack: 'square.stack.3d.up',
  chart: 'chart.bar',
  wrench: 'wrench.and.screwdriver',
  magnifier: 'magnifyingglass',
  phone: 'iphone',
  chip: 'cpu',
  sim: 'simcard',
  box: 'shippingbox',
  card: 'banknote',
  cart: 'cart',
  tag: 'tag',
  doc: 'doc',
  printer: 'printer',
  shield: 'checkmark.shield',
  list: 'list.bullet',
  clock: 'clock',
  map: 'map',
  star: 'star',
  share: 'square.and.arrow.up',
  people: 'person.2',
  key: 'key',
  building: 'building.2',
  message: 'message.fill',
  bubbles: 'exclamationmark.bubble',
}

const KELIME_TONU: Readonly<Record<string, Ton>> = {
  stack: 'brown',
  chart: 'green',
  wrench: 'orange',
  magnifier: 'indigo',
  phone: 'blue',
  chip: 'gray',
  sim: 'purple',
  box: 'brown',
  card: 'teal',
  cart: 'red',
  tag: 'pink',
  doc: 'blue',
  printer: 'gray',
  shield: 'teal',
  list: 'purple',
  map: 'teal',
  star: 'yellow',
  share: 'pink',
  people: 'purple',
  key: 'yellow',
}

function isSimgesi(is: string, kelime?: string): SimgeAdi {
  return IS_SIMGE[is] ?? SF[kelime ?? ''] ?? 'star'
}

type SabitIs = Omit<AnaIs, 'simge' | 'ton'>

function sabit(is: SabitIs, ton: Ton = 'blue'): AnaIs {
  return { ...is, simge: isSimgesi(is.id), ton: isTonu(is.id, ton) }
}

const BELGE_ISLERI: readonly AnaIs[] = [
  sabit({
    id: 'documents.purchase',
    grup: 'Belge',
    baslik: 'Alım belgesi',
    alt: 'Müşteriden alırken',
    yol: '/belge/alim',
    testID: 'ana-alim',
  }),
  sabit({
    id: 'documents.sale',
    grup: 'Belge',
    baslik: 'Satış belgesi',
    alt: 'Müşteriye satarken',
    yol: '/belge/satis',
    testID: 'ana-satis-belgesi',
  }),
  sabit({
    id: 'network.check',
    grup: 'IMEI ağı',
    baslik: 'IMEI sorgula',
    alt: 'Ağ + e-Devlet',
    yol: '/imei',
    testID: 'ana-imei',
  }),
  sabit({
    id: 'documents.invoice',
    grup: 'Belge',
    baslik: 'Fatura doğrula',
    alt: 'Karekod, GİB',
    yol: '/belge/fatura',
    testID: 'ana-fatura',
  }),
]

/** Stands right behind the list that its records go into. */
const YENI_KAYIT_ISLERI: Readonly<Record<string, AnaIs>> = {
  'service.list': sabit({
    id: 'service.new',
    grup: 'Servis',
    baslik: 'Yeni servis kaydı',
    alt: 'Cihaz teslim al',
    yol: '/servis/yeni',
    modul: 'service',
    testID: 'ana-servis-yeni',
  }),
  'operator.sales': sabit({
    id: 'operator.new',
    grup: 'Hat',
    baslik: 'Yeni hat satışı',
    alt: 'Operatör, tarife',
    yol: '/hat/yeni',
    modul: 'operator',
    testID: 'ana-hat-yeni',
  }),
}

export const LOGO_ISI = sabit(
  {
    id: 'pro.logo',
    grup: 'Pro',
    baslik: 'Logolu belge',
    yol: '/ayarlar/isletme',
    testID: 'ana-logo',
  },
  'pink',
)

const MENU_ISLERI: Readonly<Record<string, { alt: string; testID?: string }>> = {
  'pricing.ask': { alt: 'Alış ve satış aralığı', testID: 'ana-fiyat-sor' },
  'pricing.specs': { alt: 'Model ara, özelliğe bak', testID: 'ana-ozellik' },
  'pricing.new_prices': { alt: 'Mağazalardaki sıfır fiyatı' },
  'daily.summary': { alt: 'Alım, satış, kasa, kişi başı iş', testID: 'ana-gunsonu' },
  'reserve.list': { alt: 'Ayrılı cihazlar, son gün, iade', testID: 'ana-kapora' },
  'credit.list': { alt: 'Borç, ödeme, vade, hatırlatma', testID: 'ana-veresiye' },
  'supplier.list': { alt: 'Toptancıya borç, ödeme, vade', testID: 'ana-toptanci' },
  'service.list': { alt: 'Kayıtlar, durum, teslim', testID: 'ana-servis' },
  'repair.prices': { alt: 'Model ve işleme göre ücret', testID: 'ana-tamir-fiyat' },
  'wanted.list': { alt: 'Müşterinin aradığı model', testID: 'ana-istek' },
  'operator.sales': { alt: 'Ay özeti, prim', testID: 'ana-hat' },
  'stock.sales': { alt: 'Sepet, ödeme, fiş', testID: 'ana-satis' },
  'stock.products': { alt: 'Ürünler ve adet', testID: 'ana-stok' },
  'stock.cash': { alt: 'Gün sonu, ay özeti', testID: 'ana-kasa' },
  'insights.stock': { alt: 'Stoktaki cihazlar, etiket, ilan' },
  'insights.profit': { alt: 'Cihaz bazlı kâr' },
}

type MenuKaydi = IsletmeUi['menu'][number]

function menuIsi({ id, group = 'Diğer', label, icon, path, moduleId }: MenuKaydi): AnaIs {
  const { alt, testID = `ana-${id}` } = MENU_ISLERI[id] ?? {}
  return {
    id,
    grup: group,
    baslik: label,
    alt,
    simge: isSimgesi(id, icon),
    ton: isTonu(id, KELIME_TONU[icon] ?? 'blue'),
    yol: path as EkranYolu,
    modul: moduleId,
    testID,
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
