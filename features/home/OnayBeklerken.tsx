import type { SimgeAdi, Ton } from '@/design'
import { ONAY_BEKLERKEN } from '@/domain'
import { useGit } from '@/shell'
import { Grup, Satir } from '@/ui'

type MaddeId = (typeof ONAY_BEKLERKEN.maddeler)[number]['id']

const GORUNUS: Readonly<Record<MaddeId, { simge: SimgeAdi; ton: Ton; yol: string }>> = {
  belge: { simge: 'arrow.down.doc', ton: 'blue', yol: '/belge/alim' },
  model: { simge: 'iphone', ton: 'indigo', yol: '/imei' },
  edevlet: { simge: 'safari', ton: 'teal', yol: '/imei' },
}

/** What the shop can do until its approval has come. */
export function OnayBeklerken({ sifrelemeHazir }: { sifrelemeHazir: boolean }) {
  const git = useGit()
  return (
    <Grup baslik={ONAY_BEKLERKEN.baslik} not={ONAY_BEKLERKEN.not}>
      {ONAY_BEKLERKEN.maddeler.map(({ id, baslik, alt }, sira) => {
        const { yol, ...gorunus } = GORUNUS[id]
        // No document is written before the shop can seal it.
        const once = id === 'belge' && !sifrelemeHazir
        return (
          <Satir
            {...gorunus}
            alt={once ? 'Önce şifrelemeyi kurun; sonra belge onay beklemeden kesilir.' : alt}
            baslik={baslik}
            key={id}
            onPress={() => git(once ? '/sifreleme' : yol)}
            son={sira === ONAY_BEKLERKEN.maddeler.length - 1}
            testID={`beklerken-${id}`}
          />
        )
      })}
    </Grup>
  )
}
