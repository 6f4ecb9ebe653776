import { Alan, Kart, SatirGrubu, YanYana } from '@/ui'
import { IMEI_YAZISI } from '../../imeiYazisi'
import type { KayipTaslagi } from './useKayipFormu'

const KIMIN = [
  {
    magdurAdina: false,
    olay: 'shop_theft',
    baslik: 'İşletmemin cihazı',
    alt: 'İşletmeden kaybolan, alınan ya da dolandırıcılıkla elden çıkan',
    testID: 'tur-kendi',
  },
  {
    magdurAdina: true,
    olay: 'customer_theft',
    baslik: 'Mağdur adına',
    alt: 'Telefonu kaybolan kişi tutanakla geldi',
    testID: 'tur-magdur',
  },
] as const

/** Whose phone it is, and which. */
export function CihazAlanlari({ kayip }: { kayip: KayipTaslagi }) {
  const { form, alan, degistir } = kayip
  return (
    <>
      <SatirGrubu
        baslik="Kimin cihazı"
        satirlar={KIMIN.map(({ magdurAdina, olay, ...satir }) => {
          const secili = magdurAdina === form.magdurAdina
          // The incident goes with the kind of report, so a second tap must not choose it anew.
          return { ...satir, onPress: () => secili || degistir({ magdurAdina, olay }), secili }
        })}
      />
      <Kart>
        <Alan {...alan('imei1')} {...IMEI} etiket="IMEI" testID="yeni-imei-1" />
        <Alan
          {...alan('imei2')}
          {...IMEI}
          etiket="IMEI 2 (çift SIM, isteğe bağlı)"
          testID="yeni-imei-2"
        />
        <YanYana>
          <Alan
            {...alan('marka')}
            autoCapitalize="words"
            etiket="Marka"
            maxLength={40}
            testID="yeni-marka"
          />
          <Alan {...alan('model')} etiket="Model" maxLength={80} testID="yeni-model" />
        </YanYana>
        <Alan {...alan('renk')} etiket="Renk" maxLength={30} testID="yeni-renk" />
      </Kart>
    </>
  )
}

const IMEI = { ...IMEI_YAZISI, keyboardType: 'number-pad' } as const
