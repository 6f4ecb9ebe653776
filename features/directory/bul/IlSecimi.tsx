import { useMemo } from 'react'
import { aramaDizini } from '@/domain'
import { ListeSayfasi, Metin, Satir } from '@/ui'
import { useIller } from '../sorgular'

/** The provinces that have places, for who looks without a position. */
export function IlSecimi({ sec }: { sec: (il: string) => void }) {
  const iller = useIller(true)
  const arama = useMemo(() => {
    if (!iller.data) return undefined
    const dizin = aramaDizini(iller.data, ({ il }) => [il])
    return { bul: dizin.suz, placeholder: 'İl ara', testID: 'bul-il-ara' }
  }, [iller.data])
  return (
    <ListeSayfasi
      anahtar={({ il }) => il}
      arama={arama}
      kayitlar={iller.data ?? []}
      okumalar={[iller]}
      satir={({ il }, _, son) => <Satir baslik={il} onPress={() => sec(il)} son={son} />}
    >
      <Metin role="heading" testID="bul-il-sec" tur="baslik">
        İl seçin
      </Metin>
    </ListeSayfasi>
  )
}
