import { useState } from 'react'
import { alanHatalari, Bekleme, Dugme, FormHatasi, Grup, type Yazma } from '@/ui'
import { ADIM_ADI, AdimSayfasi } from './AdimSayfasi'
import { hataliAdim, onaylanacaklar } from './kayit'
import { Onay } from './Onay'
import { SozlesmeMetni } from './SozlesmeMetni'
import { type LegalDocument, useGuncelSozlesmeler } from './sozlesmeSorgulari'
import type { useOnaylar } from './useOnaylar'

type Props = {
  onaylar: ReturnType<typeof useOnaylar>
  kayit: Yazma<LegalDocument[]>
  adimaDon: (adim: 'tip' | 'bilgi') => void
}

export function SozlesmeAdimi(props: Props) {
  const guncel = useGuncelSozlesmeler()
  if (guncel.data) return <OnayVeKayit {...props} metinler={onaylanacaklar(guncel.data)} />
  return (
    <AdimSayfasi adim="sozlesme">
      <Bekleme okumalar={[guncel]} />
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
  const hatali = hataliAdim(Object.keys(alanHatalari(kayit.error)))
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
      <FormHatasi hata={kayit.error} />
      {hatali && (
        <Dugme
          baslik={`${ADIM_ADI[hatali]} adımına dön`}
          onPress={() => adimaDon(hatali)}
          testID="kurulum-hataya-don"
          tur="sade"
        />
      )}
      <Dugme
        baslik={kayit.isPending ? 'Kaydediliyor' : 'İşletmeyi kaydet'}
        devreDisi={!metinler.every(isaretli)}
        mesgul={kayit.isPending}
        neden="Kaydetmek için bütün metinleri okuyup işaretleyin."
        onPress={() => kayit.mutate(metinler)}
        testID="kayit-gonder"
      />
      <SozlesmeMetni belge={okunan} kapat={() => setOkunan(null)} />
    </AdimSayfasi>
  )
}
