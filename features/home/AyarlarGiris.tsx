import { useIsletme } from '@/session'
import { rota, useDuzen } from '@/shell'
import { Ayarlar } from './Ayarlar'
import { Dukkanim } from './Dukkanim'
import { useSayfaAdi } from './useSayfaAdi'

/** The root of the settings tab, in the layout of this phone. */
export function AyarlarGiris() {
  const { name } = useIsletme()
  const yeni = useDuzen() === 'yeni'
  useSayfaAdi(yeni ? name : rota('/ayarlar').baslik)
  return yeni ? <Dukkanim /> : <Ayarlar />
}
