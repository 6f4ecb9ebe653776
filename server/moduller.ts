import { attributionManifest, directoryManifest, pricingManifest } from '@/contract'
import type { IsletmeUi, Izin } from '@/domain'
import type { Rol } from './yollar'

interface MenuKaydi extends Required<Omit<IsletmeUi['menu'][number], 'moduleId'>> {
  /** Place among all menu entries. */
  order: number
  /** Permission without which the member doesn't see it; none for everyone. */
  izin?: Izin
  /** Only the owner sees it. */
  sahip?: true
}

export interface SunucuModulu {
  id: string
  displayName: string
  /** A short line for the module list. */
  blurb: string
  /** What the module brings, for its own page. */
  description: string
  /** Which roles hold which permission key while the module is on. */
  izinler: Partial<Record<Izin, readonly Rol[]>>
  menu: MenuKaydi[]
  /** Activities that it suits. None listed: it suits every shop. */
  uygun: readonly string[]
  /** On from registration on, and not for the owner to switch. */
  temel?: true
}

const SAHIP: readonly Rol[] = ['owner']
const SATAN: readonly Rol[] = ['owner', 'staff']
const HERKES: readonly Rol[] = ['owner', 'staff', 'technician']

const menuden = (manifest: typeof pricingManifest): MenuKaydi[] =>
  (manifest.ui?.menu ?? [])
    .filter((kayit) => kayit.surfaces.includes('mobile'))
    .map(({ id, label, path, icon, group, order }) => ({
      id,
      label,
      path,
      icon,
      group: group ?? 'Diğer',
      order,
    }))

/** Every module that a shop can have, in the order of the settings list. */
export const MODULLER: readonly SunucuModulu[] = [
  {
    id: 'documents',
    displayName: 'Alım satım belgeleri',
    blurb: 'Alım, satış, takas ve toplu belge',
    description: 'İkinci el telefon alırken ve satarken imzalı belge düzenleyin.',
    izinler: {},
    menu: [
      {
        id: 'documents.batch_purchase',
        label: 'Toplu alım',
        path: '/belge/toplu-alim',
        icon: 'stack',
        group: 'Belge',
        order: 60,
      },
      {
        id: 'documents.batch_sale',
        label: 'Toplu satış',
        path: '/belge/toplu-satis',
        icon: 'stack',
        group: 'Belge',
        order: 61,
      },
      {
        id: 'documents.audit',
        label: 'Denetim çıktısı',
        path: '/belgeler/denetim',
        icon: 'doc',
        group: 'Belge',
        order: 62,
        sahip: true,
      },
    ],
    uygun: ['ikinci_el'],
    temel: true,
  },
  {
    id: 'network',
    displayName: 'IMEI ağı',
    blurb: 'Kayıp ve çalıntı sorgusu',
    description: 'IMEI sorgulayın, çalıntı bildirimlerini görün, siz de bildirin.',
    izinler: {},
    menu: [],
    uygun: ['ikinci_el', 'tamirci'],
    temel: true,
  },
  {
    id: 'pricing',
    displayName: pricingManifest.displayName,
    blurb: 'İkinci el ve sıfır telefon fiyatları',
    description: 'Telefonun durumuna göre alış ve satış aralığını görün.',
    izinler: {},
    menu: menuden(pricingManifest),
    uygun: ['ikinci_el'],
  },
  {
    id: 'service',
    displayName: 'Servis',
    blurb: 'Tamir kayıtları, durum ve teslim',
    description: 'Tamire alınan telefonları teslime kadar izleyin; müşteri kodla takip etsin.',
    izinler: { 'service.manage': HERKES },
    menu: [
      {
        id: 'service.list',
        label: 'Servis',
        path: '/servis',
        icon: 'wrench',
        group: 'Servis',
        order: 40,
        izin: 'service.manage',
      },
    ],
    uygun: ['tamirci'],
  },
  {
    id: 'repair',
    displayName: 'Tamir fiyatları',
    blurb: 'Modele ve işleme göre ücret listesi',
    description: 'Tamir ücretlerinizi bir kez yazın, kayıt açarken listeden seçin.',
    izinler: { 'repair.use': HERKES, 'repair.manage': SAHIP },
    menu: [
      {
        id: 'repair.prices',
        label: 'Tamir fiyatları',
        path: '/tamir-fiyat',
        icon: 'list',
        group: 'Servis',
        order: 41,
        izin: 'repair.use',
      },
    ],
    uygun: ['tamirci'],
  },
  {
    id: 'stock',
    displayName: 'Stok, satış ve kasa',
    blurb: 'Aksesuar satışı, stok ve gün sonu',
    description: 'Ürünlerinizi sayın, fiş kesin, kasayı gün sonunda kapatın.',
    izinler: { 'stock.sell': SATAN, 'stock.manage': SAHIP, 'stock.cash': SAHIP },
    menu: [
      {
        id: 'stock.sales',
        label: 'Satış',
        path: '/satis',
        icon: 'cart',
        group: 'Stok',
        order: 50,
        izin: 'stock.sell',
      },
      {
        id: 'stock.products',
        label: 'Stok',
        path: '/stok',
        icon: 'box',
        group: 'Stok',
        order: 51,
        izin: 'stock.sell',
      },
      {
        id: 'stock.cash',
        label: 'Kasa',
        path: '/kasa',
        icon: 'card',
        group: 'Stok',
        order: 52,
        izin: 'stock.sell',
      },
    ],
    uygun: ['aksesuar', 'ikinci_el', 'tamirci'],
  },
  {
    id: 'operator',
    displayName: 'Hat satışı',
    blurb: 'Hat satışları, prim ve mutabakat',
    description: 'Hat satışlarını ve primleri ay ay izleyin, operatörle karşılaştırın.',
    izinler: { 'operator.sell': SATAN, 'operator.manage': SAHIP },
    menu: [
      {
        id: 'operator.sales',
        label: 'Hat satışları',
        path: '/hat',
        icon: 'sim',
        group: 'Hat',
        order: 45,
        izin: 'operator.sell',
      },
    ],
    uygun: ['operator_bayi'],
  },
  {
    id: 'insights',
    displayName: 'Elimdeki cihazlar',
    blurb: 'Eldeki cihazlar, etiket ve kâr',
    description: 'Elinizdeki cihazları, bağladığınız parayı ve cihaz başına kârı görün.',
    izinler: { 'insights.stock.view': SATAN, 'insights.profit.view': SAHIP },
    menu: [
      {
        id: 'insights.stock',
        label: 'Elimdeki cihazlar',
        path: '/elimdeki-cihazlar',
        icon: 'stack',
        group: 'Pro',
        order: 30,
        izin: 'insights.stock.view',
      },
      {
        id: 'insights.profit',
        label: 'Kâr',
        path: '/kar',
        icon: 'chart',
        group: 'Pro',
        order: 31,
        izin: 'insights.profit.view',
      },
    ],
    uygun: ['ikinci_el'],
  },
  {
    id: 'daily',
    displayName: 'Gün sonu özeti',
    blurb: 'Günün alımı, satışı ve kasası',
    description: 'Her akşam günün özetini görün, isterseniz bildirim alın.',
    izinler: { 'daily.view': SAHIP },
    menu: [
      {
        id: 'daily.summary',
        label: 'Gün sonu özeti',
        path: '/gun-sonu',
        icon: 'clock',
        group: 'Pro',
        order: 32,
        izin: 'daily.view',
      },
    ],
    uygun: [],
  },
  {
    id: 'reserve',
    displayName: 'Kapora',
    blurb: 'Müşteriye ayrılan cihazlar',
    description: 'Kapora alıp cihaz ya da ürün ayırın, son günü kaçırmayın.',
    izinler: { 'reserve.use': SATAN },
    menu: [
      {
        id: 'reserve.list',
        label: 'Kapora / ayırma',
        path: '/kapora',
        icon: 'tag',
        group: 'Pro',
        order: 33,
        izin: 'reserve.use',
      },
    ],
    uygun: ['ikinci_el', 'aksesuar'],
  },
  {
    id: 'wanted',
    displayName: 'İstek defteri',
    blurb: 'Müşterinin aradığı modeller',
    description: 'Müşterinin istediği modeli yazın; elinize geçince haberiniz olsun.',
    izinler: { 'wanted.use': SATAN },
    menu: [
      {
        id: 'wanted.list',
        label: 'İstek defteri',
        path: '/istek',
        icon: 'magnifier',
        group: 'Pro',
        order: 34,
        izin: 'wanted.use',
      },
    ],
    uygun: ['ikinci_el'],
  },
  {
    id: 'credit',
    displayName: 'Veresiye',
    blurb: 'Müşteri borçları ve vadeler',
    description: 'Kim ne kadar borçlu, ne zaman ödeyecek: hepsi burada.',
    izinler: { 'credit.use': SATAN },
    menu: [
      {
        id: 'credit.list',
        label: 'Veresiye',
        path: '/veresiye',
        icon: 'people',
        group: 'Pro',
        order: 35,
        izin: 'credit.use',
      },
    ],
    uygun: [],
  },
  {
    id: 'supplier',
    displayName: 'Toptancılar',
    blurb: 'Toptancıya borç ve ödemeler',
    description: 'Toptancı borçlarınızı ve vadelerini izleyin, ödemeyi kasaya yazın.',
    izinler: { 'supplier.use': SATAN },
    menu: [
      {
        id: 'supplier.list',
        label: 'Toptancılar',
        path: '/toptanci',
        icon: 'building',
        group: 'Pro',
        order: 36,
        izin: 'supplier.use',
      },
    ],
    uygun: [],
  },
  {
    id: 'directory',
    displayName: directoryManifest.displayName,
    blurb: 'Haritada görünmek ve öne çıkmak',
    description: 'Dükkânınız haritada görünsün; reklam kredisiyle öne çıkarın.',
    izinler: {},
    menu: menuden(directoryManifest),
    uygun: [],
  },
  {
    id: 'attribution',
    displayName: 'Müşteri daveti',
    blurb: 'Davet kodu, afiş ve çıkartma',
    description: 'Müşterilerinizi kendi kodunuzla uygulamaya davet edin.',
    izinler: {},
    menu: menuden(attributionManifest),
    uygun: [],
  },
]
