import { useGit } from '@/shell'
import { Grup, Satir } from '@/ui'
import { YakinUyeler } from './YakinUyeler'

/** Guests learn nothing of the network's reports: the shops look for them. */
export function KontrolEttir() {
  const git = useGit()
  return (
    <Grup baslik="Varnocuya kontrol ettirin">
      <Satir
        baslik="Kayıp ve çalınma bildirimlerini yalnız doğrulanmış üye varnocular görür; bu ekranda gösterilmez. Almadan önce telefonu yakındaki bir üye varnocuya götürüp IMEI'ye baktırın."
        simge="checkmark.shield"
        testID="kontrol-ettir"
      />
      <YakinUyeler />
      <Satir
        baslik="Haritada üye varnocu bul"
        onPress={() => git('/bul')}
        simge="map"
        son
        testID="kontrol-haritada"
      />
    </Grup>
  )
}
