import type { SimgeAdi } from '@/design'
import { DUZEN_BOLUM_ADI, type DuzenBolumu } from '@/domain'
import type { EkranYolu } from './rotalar'

interface YeniTus {
  id: DuzenBolumu
  ad: string
  kok: EkranYolu
  sf: SimgeAdi
  sfSecili: SimgeAdi
}

function tus(id: DuzenBolumu, kok: EkranYolu, sf: SimgeAdi, sfSecili = sf): YeniTus {
  return { id, ad: DUZEN_BOLUM_ADI[id], kok, sf, sfSecili }
}

/** The tab bar of the new business layout. */
export const YENI_TUSLAR: readonly YeniTus[] = [
  tus('bugun', '/', 'sun.max', 'sun.max.fill'),
  tus('isler', '/isler', 'list.bullet.rectangle'),
  tus('okut', '/okut', 'barcode.viewfinder'),
  tus('kasa', '/kasa', 'banknote'),
  tus('dukkan', '/ayarlar', 'storefront'),
]

/** The sections whose first screen lies in the home tab's stack. */
export const YENI_KOK_ROTALARI: readonly string[] = ['isler', 'okut', 'kasa']
