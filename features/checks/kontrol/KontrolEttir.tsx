import { useGit } from '@/shell'
import { SatirGrubu } from '@/ui'

/** Guests learn nothing of the network's reports: the shops look for them. */
export function KontrolEttir() {
  const git = useGit()
  return (
    <SatirGrubu
      baslik="Varnocuya kontrol ettirin"
      satirlar={[
        {
          baslik:
            "Kayıp ve çalınma bildirimlerini yalnız doğrulanmış üye varnocular görür; bu ekranda gösterilmez. Almadan önce telefonu yakındaki bir üye varnocuya götürüp IMEI'ye baktırın.",
          simge: 'checkmark.shield',
          testID: 'kontrol-ettir',
        },
        {
          baslik: 'Haritada üye varnocu bul',
          onPress: () => git('/bul'),
          simge: 'map',
          testID: 'kontrol-haritada',
        },
      ]}
    />
  )
}
