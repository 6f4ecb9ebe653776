import type { ComponentProps } from 'react'
import {
  BUYER_DECLARATION_LABEL,
  type LegalDocument,
  SELLER_DECLARATION_LABEL,
  type Taslak,
} from '@/domain'
import { Grup, Onay } from '@/ui'
import type { TaslakYaz } from '../adimlar'
import { ImzaAlani } from '../imza'
import { PersonelAlanlari } from '../sihirbaz'

type Props = {
  alim: Taslak
  satis: Taslak
  alimYaz: TaslakYaz
  satisYaz: TaslakYaz
  /** The current legal texts by their keys. */
  legal: Readonly<Partial<Record<string, LegalDocument>>>
  oku: (metin: LegalDocument) => void
  personel: Pick<ComponentProps<typeof PersonelAlanlari>, 'ad' | 'adYaz'>
}

/** The customer sells and buys at once, and signs for both. */
export function TakasImzasi({ alim, satis, alimYaz, satisYaz, legal, oku, personel }: Props) {
  const beyan = (t: Taslak, yaz: TaslakYaz, metin: LegalDocument | undefined) => ({
    degistir: (secili: boolean) => yaz((eski) => ({ ...eski, beyan: secili })),
    oku: metin && (() => oku(metin)),
    secili: t.beyan,
  })
  return (
    <>
      <Grup baslik="Beyan">
        <Onay
          {...beyan(alim, alimYaz, legal.seller_declaration)}
          etiket={`Verilen cihaz: ${SELLER_DECLARATION_LABEL}`}
          testID="beyan-alim"
        />
        <Onay
          {...beyan(satis, satisYaz, legal.buyer_declaration)}
          etiket={`Alınan cihaz: ${BUYER_DECLARATION_LABEL}`}
          testID="beyan-satis"
        />
      </Grup>
      <ImzaAlani
        degisti={(imza) => alimYaz((eski) => ({ ...eski, imza }))}
        imza={alim.imza}
        kim="Müşteri"
      />
      <PersonelAlanlari
        {...personel}
        ipucu="Belgelerde görünür; bu telefonda hatırlanır."
        onay={alim.personel}
        onayla={(onay) => alimYaz((eski) => ({ ...eski, personel: onay }))}
      />
    </>
  )
}
