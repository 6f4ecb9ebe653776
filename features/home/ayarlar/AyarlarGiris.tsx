import { useIsletme } from '@/session'
import { rota, useDuzen } from '@/shell'
import { useSayfaAdi } from '@/ui'
import { Ayarlar } from './Ayarlar'
import { Dukkanim } from './Dukkanim'

/** The root of the settings tab, in the layout of this phone. */
export function AyarlarGiris() {
  const { name } = useIsletme()
  const yeni = useDuzen() === 'yeni'
  useSayfaAdi(yeni ? name : rota('/ayarlar').baslik)
  return yeni ? <Dukkanim /> : <Ayarlar />
}
