import { useState } from 'react'
import { alanHatalari, Dugme, FormHatasi, Grup, HataDurumu, Yukleniyor } from '@/ui'
import { ADIM_ADI, AdimSayfasi } from './AdimSayfasi'
import { hataliAdim, onaylanacaklar } from './kayit'
import { Onay } from './Onay'
import { SozlesmeMetni } from './SozlesmeMetni'
import { type LegalDocument, useGuncelSozlesmeler } from './sozlesmeSorgulari'
import type { useIslem } from './useIslem'
import type { useOnaylar } from './useOnaylar'

type Props = {
  onaylar: ReturnType<typeof useOnaylar>
  kayit: ReturnType<typeof useIslem<[LegalDocument[]]>>
  adimaDon: (adim: 'tip' | 'bilgi') => void
}

export function SozlesmeAdimi(props: Props) {
  const { data, error, refetch } = useGuncelSozlesmeler()
  if (data) return <OnayVeKayit {...props} metinler={onaylanacaklar(data)} />
  return (
    <AdimSayfasi adim="sozlesme">
      {error ? <HataDurumu hata={error} yeniden={refetch} /> : <Yukleniyor />}
    </AdimSayfasi>
  )
}

function OnayVeKayit({
  metinler,
  onaylar: { isaretli, isaretle },
  kayit,
  adimaDon,
}: Props & { metinler: LegalDocument[] }) {
  const [okunan, setOkunan] = useState<LegalDocument | null>(null)
  const hatali = hataliAdim(Object.keys(alanHatalari(kayit.hata)))
  return (
    <AdimSayfasi adim="sozlesme" geri={() => adimaDon('bilgi')}>
      {metinler.length > 0 && (
        <Grup baslik="Sözleşmeler">
          {metinler.map((metin) => (
            <Onay
              degistir={(secili) => isaretle(metin, secili)}
              etiket={`${metin.title} metnini okudum, onaylıyorum.`}
              key={metin.docKey}
              oku={() => setOkunan(metin)}
              secili={isaretli(metin)}
              testID={`onay-${metin.docKey}`}
            />
          ))}
        </Grup>
      )}
      <FormHatasi hata={kayit.hata} />
      {hatali && (
        <Dugme
          baslik={`${ADIM_ADI[hatali]} adımına dön`}
          onPress={() => adimaDon(hatali)}
          testID="kurulum-hataya-don"
          tur="sade"
        />
      )}
      <Dugme
        baslik={kayit.suruyor ? 'Kaydediliyor' : 'İşletmeyi kaydet'}
        devreDisi={!metinler.every(isaretli)}
        mesgul={kayit.suruyor}
        neden="Kaydetmek için bütün metinleri okuyup işaretleyin."
        onPress={() => kayit.baslat(metinler)}
        testID="kayit-gonder"
      />
      <SozlesmeMetni belge={okunan} kapat={() => setOkunan(null)} />
    </AdimSayfasi>
  )
}
