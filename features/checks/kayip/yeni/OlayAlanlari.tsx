import { buyukHarf, INCIDENT_LABEL, olayTurleri } from '@/domain'
import { Alan, Kart, SatirGrubu, YanYana } from '@/ui'
import type { KayipTaslagi } from './useKayipFormu'

/** What happened, when and where. */
export function OlayAlanlari({ kayip }: { kayip: KayipTaslagi }) {
  const { form, alan, degistir } = kayip
  return (
    <>
      <SatirGrubu
        baslik="Olay"
        satirlar={olayTurleri(form.magdurAdina).map((olay) => ({
          baslik: cumleBasi(INCIDENT_LABEL[olay]),
          onPress: () => degistir({ olay }),
          secili: olay === form.olay,
          testID: `olay-${olay}`,
        }))}
      />
      <Kart>
        <Alan
          {...alan('tarih')}
          etiket="Olay tarihi"
          keyboardType="number-pad"
          placeholder="gg.aa.yyyy"
          testID="yeni-tarih"
        />
        <YanYana>
          <Alan
            {...alan('il')}
            autoCapitalize="words"
            etiket="İl"
            maxLength={40}
            testID="yeni-il"
          />
          <Alan
            {...alan('ilce')}
            autoCapitalize="words"
            etiket="İlçe"
            maxLength={60}
            testID="yeni-ilce"
          />
        </YanYana>
      </Kart>
    </>
  )
}

const cumleBasi = (metin: string) => buyukHarf(metin.charAt(0)) + metin.slice(1)
