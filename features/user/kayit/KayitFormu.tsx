/*
 * Holds everything entered before the shop exists and sends it as one registration. The step
 * components are controlled from here, so changing step unmounts a page but not its values. Each
 * change of step, trade or settled form text goes back into the draft through an effect. The last
 * step calls the kayit mutation, whose error is also spread over the earlier steps' fields.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import type { IsletmeGorunumu, IsTuruSecimi, LegalDocument } from '@/domain'
import { gorunumAnahtari, isletmelerAnahtari, useOturum } from '@/session'
import { duyur, useAdimlar, useDurulan, useFormHatalari, useKonusuzIs } from '@/ui'
import { guncelSozlesmelerAnahtari } from '../sozlesme/sozlesmeSorgulari'
import { useOnaylar } from '../sozlesme/useOnaylar'
import { KAYIT_ADIMLARI } from './adimlar'
import { BilgiAdimi } from './BilgiAdimi'
import { IsTuruAdimi } from './IsTuruAdimi'
import { KisiAdimi } from './KisiAdimi'
import { KAYIT_ALANLARI, kayitGovdesi, type Yer, yerdenForm } from './kayit'
import { SozlesmeAdimi } from './SozlesmeAdimi'
import { useIsletmeKaydi } from './useIsletmeKaydi'
import type { useYarimKayit } from './useYarimKayit'

type Props = {
  yer: Yer
  yarimKayit: ReturnType<typeof useYarimKayit>
  kaydedildi: (isletme: IsletmeGorunumu) => void
}

/** The steps before the shop exists. They can be walked back and forth, and nothing typed is lost. */
export function KayitFormu({ yer, yarimKayit, kaydedildi }: Props) {
  const { kullanici } = useOturum()
  const isletmeKaydet = useIsletmeKaydi()
  const onbellek = useQueryClient()
  // Not part of the draft: KisiAdimi saves it to the account, and a later visit starts from the
  // account's name again.
  const [kisiAdi, setKisiAdi] = useState(kullanici?.name ?? '')
  // Who has come for another place begins anew.
  const [kalan] = useState(
    yarimKayit.yarim?.yer.sahiplen === yer.sahiplen ? yarimKayit.yarim : null,
  )
  // For a draft kept for place 'y1' and an address naming 'y2', kalan is null, so trade and form
  // both start anew. Two visits without a place match, as undefined equals undefined.
  const [isTuru, setIsTuru] = useState<IsTuruSecimi>(
    kalan?.isTuru ?? { isler: [], operatorler: [] },
  )
  const [form, setForm] = useState(kalan?.form ?? yerdenForm(yer))
  const onaylar = useOnaylar()

  const kayit = useKonusuzIs(async (metinler: LegalDocument[]) => {
    try {
      const isletme = await isletmeKaydet(kayitGovdesi(form, isTuru, metinler))
      // The shop is put in the cache under its own key, while the list of shops is only marked
      // stale and read again in the background.
      onbellek.setQueryData(gorunumAnahtari(isletme.id), isletme)
      void onbellek.invalidateQueries({ queryKey: isletmelerAnahtari })
      duyur(`${isletme.name} kaydedildi`)
      kaydedildi(isletme)
    } catch (hata) {
      // A refusal may mean that a text has just been replaced by a newer one.
      void onbellek.invalidateQueries({ queryKey: guncelSozlesmelerAnahtari })
      // Thrown on so that kayit.error is set; the field errors and the agreements step both read
      // it.
      throw hata
    }
  })
  const hatalar = useFormHatalari(KAYIT_ALANLARI, kayit.error)
  const { adim, git, ileri, geri } = useAdimlar(KAYIT_ADIMLARI, {
    ilk: kalan?.adim,
    gonderiliyor: kayit.isPending,
  })
  // An effect event sees the latest props and state, so the effect below needn't list them and
  // doesn't run again when the draft itself changes.
  const sakla = useEffectEvent(() => {
    const { yarim } = yarimKayit
    // Who has only looked in may have left another registration half filled in.
    if (adim === 'ad' && yarim && yarim.yer.sahiplen !== yer.sahiplen) return
    // Writes form as it stands now, not durulanForm, so a change of step also keeps the last
    // letters typed.
    yarimKayit.sakla({ yer, adim, isTuru, form })
  })
  const durulanForm = useDurulan(form, YAZARKEN_MS)
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever changes is kept.
  useEffect(() => sakla(), [adim, isTuru, durulanForm])

  if (adim === 'ad') {
    return <KisiAdimi ad={kisiAdi} degistir={setKisiAdi} ileri={ileri} />
  }
  if (adim === 'tip') {
    return (
      <IsTuruAdimi
        degistir={setIsTuru}
        geri={geri}
        hatalar={hatalar}
        ileri={ileri}
        isTuru={isTuru}
      />
    )
  }
  if (adim === 'bilgi') {
    return <BilgiAdimi degistir={setForm} form={form} geri={geri} hatalar={hatalar} ileri={ileri} />
  }
  return <SozlesmeAdimi adimaDon={git} geri={geri} kayit={kayit} onaylar={onaylar} />
}

const YAZARKEN_MS = 500
