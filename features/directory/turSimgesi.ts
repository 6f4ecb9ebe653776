import type { SimgeAdi } from '@/design'
import type { IsletmeTuru } from '@/domain'

export const TUR_SIMGESI: Readonly<Record<IsletmeTuru, SimgeAdi>> = {
  varnocu: 'iphone',
  tamirci: 'wrench.and.screwdriver',
  aksesuar: 'headphones',
  operator: 'cellularbars',
}
