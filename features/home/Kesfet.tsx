import { denenmemisIsler } from '@/domain'
import { Grup, Satir } from '@/ui'
import { useAnaIsler } from './useAnaIsler'

/** A few jobs that this shop hasn't tried on this phone. */
export function Kesfet() {
  const { hazir, isler, tercih, ac } = useAnaIsler()
  const denenecek = hazir ? denenmemisIsler(isler, tercih) : []
  if (!denenecek.length) return null
  return (
    <Grup baslik="Henüz denemedikleriniz" not="Hepsi Dükkân sekmesinde, Tüm özellikler altında.">
      {denenecek.map((is, sira) => (
        <Satir
          alt={is.alt}
          baslik={is.baslik}
          key={is.id}
          onPress={() => ac(is)}
          simge={is.simge}
          son={sira === denenecek.length - 1}
          testID={`kesfet-${is.id}`}
          ton={is.ton}
        />
      ))}
    </Grup>
  )
}
