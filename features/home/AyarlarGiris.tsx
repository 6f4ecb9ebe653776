import { useDuzen } from '@/shell'
import { Ayarlar } from './Ayarlar'
import { Dukkanim } from './Dukkanim'

/** The root of the settings tab, in the layout of this phone. */
export function AyarlarGiris() {
  return useDuzen() === 'yeni' ? <Dukkanim /> : <Ayarlar />
}
