import type { SimgeAdi, Ton } from '@/design'
import type { anaIsTusu } from '@/domain'
import type { EkranYolu } from '@/shell'

/** What is read here, and the screen that each needs. */
export const OKUNANLAR = {
  imei: { ad: 'IMEI', yol: '/okut/cihaz' },
  fatura: { ad: 'fatura karekodu', yol: '/belge/fatura' },
  servis: { ad: 'servis fişi', yol: '/servis' },
  urun: { ad: 'ürün barkodu', yol: '/satis' },
} as const satisfies Record<string, { ad: string; yol: EkranYolu }>

export type Okunan = keyof typeof OKUNANLAR

interface OkutKisayolu {
  id: string
  baslik: string
  yol: EkranYolu
  simge: SimgeAdi
  ton: Ton
}

/** Jobs that begin without a scan. */
export const OKUT_KISAYOLLARI: readonly OkutKisayolu[] = [
  { id: 'alim', baslik: 'Alım', yol: '/belge/alim', simge: 'arrow.down.doc', ton: 'blue' },
  { id: 'satis', baslik: 'Satış', yol: '/belge/satis', simge: 'arrow.up.doc', ton: 'green' },
  {
    id: 'takas',
    baslik: 'Takas',
    yol: '/belge/takas',
    simge: 'arrow.left.arrow.right',
    ton: 'teal',
  },
  {
    id: 'servis',
    baslik: 'Servis kaydı',
    yol: '/servis/yeni',
    simge: 'wrench.and.screwdriver',
    ton: 'orange',
  },
  { id: 'hat', baslik: 'Hat satışı', yol: '/hat/yeni', simge: 'simcard', ton: 'purple' },
  { id: 'kasa', baslik: 'Kasa satışı', yol: '/satis', simge: 'cart', ton: 'red' },
  { id: 'ayir', baslik: 'Ayır (kapora)', yol: '/kapora/yeni', simge: 'tag', ton: 'pink' },
  {
    id: 'fatura',
    baslik: 'Fatura doğrula',
    yol: '/belge/fatura',
    simge: 'qrcode.viewfinder',
    ton: 'teal',
  },
]

/** The one that comes first, by what the shop mainly does. */
export const OKUT_ONE_CIKAN: Readonly<Record<ReturnType<typeof anaIsTusu>, string>> = {
  servis: 'servis',
  hat: 'hat',
  stok: 'kasa',
  imei: 'alim',
}
