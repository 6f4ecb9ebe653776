/*
 * Last step before the shop exists: shows the agreements to accept and sends the registration. The
 * texts come from the query, the ticks and the mutation from KayitFormu, so both outlast a step
 * back. The texts shown are the very ones passed to the mutation.
 */
import { useState } from 'react'
import type { LegalDocument } from '@/domain'
import { AdimHatasi, Bekleme, Dugme, Grup, Onay, type Yazma } from '@/ui'
import { SozlesmeMetni } from '../sozlesme/SozlesmeMetni'
import { useGuncelSozlesmeler } from '../sozlesme/sozlesmeSorgulari'
import type { useOnaylar } from '../sozlesme/useOnaylar'
import { KAYIT_ADIMLARI, type KayitAdimi, KayitSayfasi } from './adimlar'
import { onaylanacaklar } from './kayit'

type Props = {
  onaylar: ReturnType<typeof useOnaylar>
  kayit: Yazma<LegalDocument[]>
  adimaDon: (adim: KayitAdimi) => void
  geri?: () => void
}

export function SozlesmeAdimi(props: Props) {
  const guncel = useGuncelSozlesmeler()
  // An empty list counts as loaded, too. Then no group is drawn, every() is true for no texts, and
  // the shop can be registered with no acceptances.
  if (guncel.data) return <OnayVeKayit {...props} metinler={onaylanacaklar(guncel.data)} />
  return (
    <KayitSayfasi adim="sozlesme" geri={props.geri}>
      <Bekleme okumalar={[guncel]} />
    </KayitSayfasi>
  )
}

/**
 * Mounted only once the texts are there, so metinler needs no loading state of its own.
 */
function OnayVeKayit({
  metinler,
  onaylar: { isaretli, isaretle },
  kayit,
  adimaDon,
  geri,
}: Props & { metinler: LegalDocument[] }) {
  // The text open in the reader, or null when it is closed. Reading and ticking are separate:
  // opening a text doesn't mark it.
  const [okunan, setOkunan] = useState<LegalDocument | null>(null)
  return (
    <KayitSayfasi adim="sozlesme" geri={geri}>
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
      <AdimHatasi adimlar={KAYIT_ADIMLARI} git={adimaDon} hata={kayit.error} testID="kurulum" />
      <Dugme
        baslik={kayit.isPending ? 'Kaydediliyor' : 'İşletmeyi kaydet'}
        devreDisi={!metinler.every(isaretli)}
        yazma={kayit}
        neden="Kaydetmek için bütün metinleri okuyup işaretleyin."
        onPress={() => kayit.mutate(metinler)}
        testID="kayit-gonder"
      />
      <SozlesmeMetni belge={okunan} kapat={() => setOkunan(null)} />
    </KayitSayfasi>
  )
}
