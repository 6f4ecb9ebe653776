import type { SimgeAdi } from '@/design'
import { type IsletmeTuru, type Place, tablodan } from '@/domain'

export const TUR_SIMGESI: Readonly<Record<IsletmeTuru, SimgeAdi>> = {
  varnocu: 'iphone',
  tamirci: 'wrench.and.screwdriver',
  aksesuar: 'headphones',
  operator: 'cellularbars',
}

export const yerSimgesi = ({ type }: Pick<Place, 'type'>) =>
  tablodan(TUR_SIMGESI, type, 'storefront')
