import { BUYER_DECLARATION_LABEL, SELLER_DECLARATION_LABEL } from '@/domain'
import { Grup, Onay } from '@/ui'
import type { AdimProps, YasalMetinler } from '../adimlar'
import { ImzaAlani } from '../imza'
import { PersonelAlanlari, type usePersonelAdi } from './PersonelAlanlari'

type Props = AdimProps &
  YasalMetinler & {
    /** What the same customer takes in a trade-in. */
    alinan?: AdimProps
    personel: ReturnType<typeof usePersonelAdi>
  }

/** What the customer agrees to and signs, and who stands behind it in the shop. */
export function BeyanVeImza({ t, set, alinan, personel, ...yasal }: Props) {
  return (
    <>
      <Grup baslik="Beyan">
        {alinan ? (
          <>
            <Beyan {...yasal} cihaz="Verilen cihaz" set={set} t={t} testID="beyan-alim" />
            <Beyan {...yasal} {...alinan} cihaz="Alınan cihaz" testID="beyan-satis" />
          </>
        ) : (
          <Beyan {...yasal} set={set} t={t} testID="beyan" />
        )}
      </Grup>
      <ImzaAlani
        degisti={(imza) => set((eski) => ({ ...eski, imza }))}
        eksik={!t.imza}
        imza={t.imza}
        kim={alinan ? 'Müşteri' : t.tur === 'purchase' ? 'Satıcı' : 'Alıcı'}
      />
      <PersonelAlanlari
        {...personel}
        ipucu={`${alinan ? 'Belgelerde' : 'Belgede'} görünür; bu telefonda hatırlanır.`}
        onay={t.personel}
        onayla={(onay) => set((eski) => ({ ...eski, personel: onay }))}
      />
    </>
  )
}

type BeyanProps = AdimProps & YasalMetinler & { cihaz?: string; testID: string }

function Beyan({ t, set, legal, oku, cihaz, testID }: BeyanProps) {
  const alim = t.tur === 'purchase'
  const metin = legal[alim ? 'seller_declaration' : 'buyer_declaration']
  const etiket = alim ? SELLER_DECLARATION_LABEL : BUYER_DECLARATION_LABEL
  return (
    <Onay
      degistir={(beyan) => set((eski) => ({ ...eski, beyan }))}
      eksik={!t.beyan}
      etiket={cihaz ? `${cihaz}: ${etiket}` : etiket}
      oku={metin && (() => oku(metin))}
      secili={t.beyan}
      testID={testID}
    />
  )
}
