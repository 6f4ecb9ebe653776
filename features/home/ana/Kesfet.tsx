import { denenmemisIsler } from '@/domain'
import { SatirGrubu } from '@/ui'
import { useAnaIsler } from '../anaIsler/useAnaIsler'

/** A few jobs that this shop hasn't tried on this phone. */
export function Kesfet() {
  const { hazir, isler, tercih, ac } = useAnaIsler()
  const denenecek = hazir ? denenmemisIsler(isler, tercih) : []
  return (
    <SatirGrubu
      baslik="Henüz denemedikleriniz"
      not="Hepsi Dükkân sekmesinde, Tüm özellikler altında."
      satirlar={denenecek.map((is) => ({
        alt: is.alt,
        baslik: is.baslik,
        onPress: () => ac(is),
        simge: is.simge,
        testID: `kesfet-${is.id}`,
        ton: is.ton,
      }))}
    />
  )
}
