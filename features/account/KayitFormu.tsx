import { useQueryClient } from '@tanstack/react-query'
import { usePreventRemove } from 'expo-router'
import { useState } from 'react'
import type { IsTuruSecimi } from '@/domain'
import { isletmelerAnahtari, useOturum } from '@/session'
import { alanHatalari, useYazma } from '@/ui'
import { ADIMLAR } from './AdimSayfasi'
import { BilgiAdimi } from './BilgiAdimi'
import { IsTuruAdimi } from './IsTuruAdimi'
import { KisiAdimi } from './KisiAdimi'
import { type IsletmeFormu, kayitGovdesi } from './kayit'
import { SozlesmeAdimi } from './SozlesmeAdimi'
import { guncelSozlesmelerAnahtari, type LegalDocument } from './sozlesmeSorgulari'
import { useOnaylar } from './useOnaylar'

export type YeniIsletme = { id: string; name: string }

type Props = { ilkForm: IsletmeFormu; kaydedildi: (isletme: YeniIsletme) => void }

/** The steps before the shop exists. They can be walked back and forth, and nothing typed is lost. */
export function KayitFormu({ ilkForm, kaydedildi }: Props) {
  const { api, kullanici } = useOturum()
  const onbellek = useQueryClient()
  const [adim, setAdim] = useState<'ad' | 'tip' | 'bilgi' | 'sozlesme'>('ad')
  const [kisiAdi, setKisiAdi] = useState(kullanici?.name ?? '')
  const [isTuru, setIsTuru] = useState<IsTuruSecimi>({ isler: [], operatorler: [] })
  const [form, setForm] = useState(ilkForm)
  const onaylar = useOnaylar()

  const kayit = useYazma(async (metinler: LegalDocument[]) => {
    try {
      const isletme = await api.post<YeniIsletme>('/shops', kayitGovdesi(form, isTuru, metinler))
      void onbellek.invalidateQueries({ queryKey: isletmelerAnahtari })
      kaydedildi(isletme)
    } catch (hata) {
      // A refusal may mean that a text has just been replaced by a newer one.
      void onbellek.invalidateQueries({ queryKey: guncelSozlesmelerAnahtari })
      throw hata
    }
  })
  const sunucuHatalari = alanHatalari(kayit.error)

  // Leaving by mistake would cost everything that has been typed.
  const geri = () => setAdim(ADIMLAR[ADIMLAR.indexOf(adim) - 1] as typeof adim)
  usePreventRemove(adim !== 'ad', geri)

  if (adim === 'ad') {
    return <KisiAdimi ad={kisiAdi} degistir={setKisiAdi} ileri={() => setAdim('tip')} />
  }
  if (adim === 'tip') {
    return (
      <IsTuruAdimi
        degistir={setIsTuru}
        geri={geri}
        ileri={() => setAdim('bilgi')}
        isTuru={isTuru}
        sunucuHatalari={sunucuHatalari}
      />
    )
  }
  if (adim === 'bilgi') {
    return (
      <BilgiAdimi
        degistir={setForm}
        form={form}
        geri={geri}
        ileri={() => setAdim('sozlesme')}
        sunucuHatalari={sunucuHatalari}
      />
    )
  }
  return <SozlesmeAdimi adimaDon={setAdim} kayit={kayit} onaylar={onaylar} />
}
