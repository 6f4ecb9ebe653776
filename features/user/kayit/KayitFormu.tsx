import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import type { IsTuruSecimi, LegalDocument } from '@/domain'
import { isletmelerAnahtari, useOturum } from '@/session'
import { alanHatalari, useAdimlar, useYazma } from '@/ui'
import { guncelSozlesmelerAnahtari } from '../sozlesme/sozlesmeSorgulari'
import { useOnaylar } from '../sozlesme/useOnaylar'
import { KAYIT_ADIMLARI } from './adimlar'
import { BilgiAdimi } from './BilgiAdimi'
import { IsTuruAdimi } from './IsTuruAdimi'
import { KisiAdimi } from './KisiAdimi'
import { type IsletmeFormu, kayitGovdesi } from './kayit'
import { SozlesmeAdimi } from './SozlesmeAdimi'

export type YeniIsletme = { id: string; name: string }

type Props = { ilkForm: IsletmeFormu; kaydedildi: (isletme: YeniIsletme) => void }

/** The steps before the shop exists. They can be walked back and forth, and nothing typed is lost. */
export function KayitFormu({ ilkForm, kaydedildi }: Props) {
  const { api, kullanici } = useOturum()
  const onbellek = useQueryClient()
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
  const { adim, git, ileri, geri } = useAdimlar(KAYIT_ADIMLARI, { gonderiliyor: kayit.isPending })

  if (adim === 'ad') {
    return <KisiAdimi ad={kisiAdi} degistir={setKisiAdi} ileri={ileri} />
  }
  if (adim === 'tip') {
    return (
      <IsTuruAdimi
        degistir={setIsTuru}
        geri={geri}
        ileri={ileri}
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
        ileri={ileri}
        sunucuHatalari={sunucuHatalari}
      />
    )
  }
  return <SozlesmeAdimi adimaDon={git} geri={geri} kayit={kayit} onaylar={onaylar} />
}
