import { useState } from 'react'
import { type LegalDocument, onayKaydi } from '@/domain'
import { useSifre } from '@/features/keys'
import { SozlesmeMetni, useOnaylar } from '@/features/user'
import { ApiHatasi } from '@/session'
import { useEkranRouter, useYarimAdi } from '@/shell'
import { Dugme, duyur, FormHatasi, Grup, HataSatiri, Metin, Onay, Sayfa } from '@/ui'
import { useKayipAc } from '../sorgular'
import { AcikKayip } from './AcikKayip'
import { BelgeAlanlari } from './BelgeAlanlari'
import { CihazAlanlari } from './CihazAlanlari'
import { MagdurAlanlari } from './MagdurAlanlari'
import { OlayAlanlari } from './OlayAlanlari'
import { useKayipFormu } from './useKayipFormu'

interface Props {
  /** By this text the reporter answers for what they report. */
  taahhut: LegalDocument
  metinleriOku: () => void
}

export function YeniKayipFormu({ taahhut, metinleriOku }: Props) {
  const router = useEkranRouter()
  const sifre = useSifre()
  const gonderim = useKayipAc()
  const kayip = useKayipFormu(gonderim.error, gonder)
  const { formHatasi, form } = kayip
  useYarimAdi('bildirim', [form.marka, form.model].join(' '), form.imei1)
  const { isaretli, isaretle } = useOnaylar()
  const [okunuyor, setOkunuyor] = useState(false)
  const onayli = isaretli(taahhut)
  // Without the newest key there is nothing to seal the victim's contact with.
  const kilitli = form.magdurAdina && !sifre.muhurler

  function gonder() {
    if (!onayli || kilitli) return
    const hazir = kayip.denetle()
    if (!hazir) return
    const { govde, magdur, kanit } = hazir
    gonderim.mutate(
      { govde: { ...govde, pledge: onayKaydi(taahhut) }, kanit, magdur },
      {
        onSuccess: (id) => {
          duyur('Bildirim gönderildi')
          router.replace({ pathname: '/imei/bildirim', params: { id } })
        },
        // A refusal may mean that the text has just been replaced by a newer one.
        onError: () => metinleriOku(),
      },
    )
  }

  return (
    <Sayfa
      alt={
        <>
          {kayip.eksik && <HataSatiri>Eksik ya da hatalı alanları düzeltin.</HataSatiri>}
          <FormHatasi hata={formHatasi} />
          {formHatasi instanceof ApiHatasi && formHatasi.durum === 409 && gonderim.variables && (
            <AcikKayip gonderilen={gonderim.variables.govde} />
          )}
          <Dugme
            baslik="Bildirimi gönder"
            devreDisi={!onayli || kilitli}
            yazma={gonderim}
            neden={kilitli ? undefined : 'Göndermek için yukarıdaki taahhüdü onaylayın.'}
            onPress={gonder}
            testID="bildirim-gonder"
          />
        </>
      }
    >
      <CihazAlanlari kayip={kayip} />
      <OlayAlanlari kayip={kayip} />
      <BelgeAlanlari kayip={kayip} />
      {form.magdurAdina && <MagdurAlanlari kayip={kayip} sifre={sifre} />}
      <Grup baslik="Taahhütname">
        <Onay
          degistir={(secili) => isaretle(taahhut, secili)}
          etiket={`${taahhut.title}'ni okudum, bilgilerin doğru olduğunu taahhüt ederim`}
          oku={() => setOkunuyor(true)}
          secili={onayli}
          testID="taahhut"
        />
      </Grup>
      <Metin tur="dipnot">
        Bildirim incelemeden sonra yayına alınır; inceleme bitene kadar sorgularda görünmez.
      </Metin>
      <SozlesmeMetni belge={okunuyor ? taahhut : null} kapat={() => setOkunuyor(false)} />
    </Sayfa>
  )
}
