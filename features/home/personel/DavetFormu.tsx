import { useState } from 'react'
import { type DavetSmsi, normalizeTrMobile, tablodan, type VerilenRol } from '@/domain'
import { Alan, Dugme, FormHatasi, FormSiniri, Kart, useFormHatalari } from '@/ui'
import { useDavetEt } from './sorgular'
import { BildirimYetkisi, RolSecimi } from './YetkiSecimi'

const DAVET_SMS_SONUCU: Readonly<Record<DavetSmsi, string>> = {
  gonderildi: 'Davet gönderildi, numaraya SMS gitti',
  kapali: 'Davet gönderildi. Personel bu numarayla girince görür',
  gonderilemedi: 'Davet açıldı ama SMS gönderilemedi; personele haber verin',
  sinir: 'Davet açıldı; bu numaraya bugün yeterince SMS gitti',
}

const GONDERILDI = 'Davet gönderildi'

type Props = {
  /** The invitation has gone out; the text tells whether its message has too. */
  gonderildi: (mesaj: string) => void
  vazgec: () => void
}

/** Invites someone to work in the shop by their mobile number. */
export function DavetFormu({ gonderildi, vazgec }: Props) {
  const [numara, setNumara] = useState('')
  const [role, setRole] = useState<VerilenRol>('staff')
  const [canReport, setCanReport] = useState(false)
  const davet = useDavetEt()
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari(['phone'], davet.error)

  function gonder() {
    const okunan = normalizeTrMobile(numara)
    goster({ phone: okunan.ok ? undefined : 'Cep telefonu numarası girin.' })
    if (!okunan.ok) return
    davet.mutate(
      { phone: okunan.phone, role, canReport },
      {
        onSuccess: (cevap) =>
          gonderildi(cevap ? tablodan(DAVET_SMS_SONUCU, cevap.sms, GONDERILDI) : GONDERILDI),
      },
    )
  }

  return (
    <FormSiniri>
      <Kart>
        <Alan
          autoComplete="off"
          autoFocus
          etiket="Cep telefonu"
          hata={hatasi('phone')}
          ipucu="Numaraya SMS gider; personel bu numarayla giriş yapınca daveti görür. Davet 7 gün geçerli."
          keyboardType="phone-pad"
          onChangeText={(yazilan) => {
            setNumara(yazilan)
            degisti('phone')
          }}
          placeholder="05xx xxx xx xx"
          testID="davet-telefon"
          value={numara}
        />
      </Kart>
      <RolSecimi deger={role} degistir={setRole} />
      <BildirimYetkisi acik={canReport} degistir={setCanReport} />
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik={davet.isPending ? 'Gönderiliyor' : 'Davet gönder'}
        devreDisi={!numara.trim()}
        yazma={davet}
        onPress={gonder}
        testID="davet-gonder"
      />
      <Dugme baslik="Vazgeç" devreDisi={davet.isPending} onPress={vazgec} tur="sade" />
    </FormSiniri>
  )
}
