import { useSifre } from '@/features/keys'
import { Dugme } from '@/ui'
import { useGit } from '../../gezinti'

/** The end of the business intro: a phone that can't open the shop's records yet is led to the keys. */
export function IsletmeSonu({ kapat }: { kapat: () => void }) {
  const { durum, sahip, yukleniyor } = useSifre()
  const git = useGit()
  if (!durum || durum === 'yetkili') {
    return <Dugme baslik="Başla" mesgul={yukleniyor} onPress={kapat} testID="tanitim-basla" />
  }
  return (
    <Dugme
      baslik={sahip && durum === 'kurulmamis' ? 'Şifrelemeyi kur' : 'Şifrelemeye geç'}
      onPress={() => {
        kapat()
        git('/sifreleme')
      }}
      simge="lock.shield"
      testID="tanitim-sifreleme"
    />
  )
}
