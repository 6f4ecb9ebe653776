import type { ComponentProps } from 'react'
import { BUYER_DECLARATION_LABEL, type LegalDocument, SELLER_DECLARATION_LABEL } from '@/domain'
import { Grup, Onay } from '@/ui'
import type { AdimProps } from '../adimlar'
import { ImzaAlani } from '../imza'
import { PersonelAlanlari } from './PersonelAlanlari'

type Props = AdimProps & {
  /** The current legal texts by their keys. */
  legal: Readonly<Partial<Record<string, LegalDocument>>>
  /** Opens a legal text in the reader. */
  oku: (belge: LegalDocument) => void
  personel: Pick<ComponentProps<typeof PersonelAlanlari>, 'ad' | 'adYaz'>
}

/** What the customer agrees to and signs, and who stands behind it in the shop. */
export function BeyanVeImza({ t, set, legal, oku, personel }: Props) {
  const alim = t.tur === 'purchase'
  const metin = legal[alim ? 'seller_declaration' : 'buyer_declaration']
  return (
    <>
      <Grup baslik="Beyan">
        <Onay
          degistir={(beyan) => set((eski) => ({ ...eski, beyan }))}
          etiket={alim ? SELLER_DECLARATION_LABEL : BUYER_DECLARATION_LABEL}
          oku={metin && (() => oku(metin))}
          secili={t.beyan}
          testID="beyan"
        />
      </Grup>
      <ImzaAlani
        degisti={(imza) => set((eski) => ({ ...eski, imza }))}
        imza={t.imza}
        kim={alim ? 'Satıcı' : 'Alıcı'}
      />
      <PersonelAlanlari
        {...personel}
        ipucu="Belgede görünür; bu telefonda hatırlanır."
        onay={t.personel}
        onayla={(onay) => set((eski) => ({ ...eski, personel: onay }))}
      />
    </>
  )
}
