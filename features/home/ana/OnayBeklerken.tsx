import type { SimgeAdi, Ton } from '@/design'
import { ONAY_BEKLERKEN, ONAY_HEDEF_METNI, ONAY_SURESI } from '@/domain'
import { useIsletme, useIsletmeGorunumu } from '@/session'
import { type EkranYolu, useGit } from '@/shell'
import { SatirGrubu, useBildirimSozu } from '@/ui'

type MaddeId = (typeof ONAY_BEKLERKEN.maddeler)[number]['id']

const GORUNUS: Readonly<Record<MaddeId, { simge: SimgeAdi; ton: Ton; yol: EkranYolu }>> = {
  belge: { simge: 'arrow.down.doc', ton: 'blue', yol: '/belge/alim' },
  model: { simge: 'iphone', ton: 'indigo', yol: '/imei' },
  edevlet: { simge: 'safari', ton: 'teal', yol: '/imei' },
}

/** What the shop can do until its approval has come. */
export function OnayBeklerken() {
  const git = useGit()
  const { id: isletmeId, role } = useIsletme()
  const { data: gorunum } = useIsletmeGorunumu(isletmeId)
  const bekler = gorunum?.verification === 'pending'
  const soz = useBildirimSozu(bekler && gorunum.hasTaxDocument ? ONAY_HEDEF_METNI : undefined, {
    duruyor: true,
    sozsuz: ONAY_SURESI,
  })
  if (!bekler) return null
  const sifrelemeSozu =
    role === 'owner'
      ? 'Önce şifrelemeyi kurun; sonra belge onay beklemeden kesilir.'
      : 'İşletme sahibi şifrelemeyi kurunca belge onay beklemeden kesilir.'
  return (
    <SatirGrubu
      baslik={ONAY_BEKLERKEN.baslik}
      not={[soz, ONAY_BEKLERKEN.not].filter(Boolean).join(' ')}
      satirlar={ONAY_BEKLERKEN.maddeler.map(({ id, baslik, alt }) => {
        const { yol, ...gorunus } = GORUNUS[id]
        // No document is written before the shop can seal it.
        const once = id === 'belge' && !gorunum.encryptionReady
        return {
          ...gorunus,
          alt: once ? sifrelemeSozu : alt,
          baslik,
          onPress: () => git(once ? '/sifreleme' : yol),
          testID: `beklerken-${id}`,
        }
      })}
    />
  )
}
