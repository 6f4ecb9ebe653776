import { useState } from 'react'
import { Alan, Dugme, FormHatasi, Kart, Metin, Uyari, useBildirimSozu } from '@/ui'
import { useItirazEt } from './sorgular'

const EN_KISA_GEREKCE = 10

interface Props {
  lookupId: string
  imei: string
}

/** Disputes the report that a lookup has met. Each lookup gets one of its own: `key={lookupId}`. */
export function Itiraz({ lookupId, imei }: Props) {
  const [acik, setAcik] = useState(false)
  const [gerekce, setGerekce] = useState('')
  const itiraz = useItirazEt(lookupId, imei)
  const reason = gerekce.trim()

  if (itiraz.isSuccess) return <ItirazAlindi />
  if (!acik) {
    return (
      <Dugme
        baslik="Bu bildirime itiraz et"
        onPress={() => setAcik(true)}
        testID="itiraz-ac"
        tur="sade"
      />
    )
  }
  return (
    <Kart>
      <Metin role="heading" tur="baslik">
        İtiraz
      </Metin>
      <Metin tur="ikincil">
        Cihazın neden bu bildirimle ilgisi olmadığını yazın (örneğin faturası sizde, cihaz yıllardır
        müşterinin). Kişisel bilgi yazmayın.
      </Metin>
      <Alan
        etiket="Gerekçe"
        ipucu="En az 10 karakter"
        maxLength={2000}
        multiline
        onChangeText={setGerekce}
        style={{ minHeight: 96 }}
        testID="itiraz-neden"
        value={gerekce}
      />
      <Dugme
        baslik="İtirazı gönder"
        devreDisi={reason.length < EN_KISA_GEREKCE}
        yazma={itiraz}
        onPress={() => itiraz.mutate(reason)}
        testID="itiraz-gonder"
      />
      <FormHatasi hata={itiraz.error} />
    </Kart>
  )
}

function ItirazAlindi() {
  const karar = 'Bildirim incelemeye alındı. Karar 48 saat içinde verilir'
  const soz = useBildirimSozu(`${karar}; sonuç bildirim olarak gelir.`, {
    duruyor: true,
    sozsuz: `${karar}; sonuç Gelen listesinde görünür.`,
  })
  return (
    <Uyari baslik="İtirazınız alındı" simge="checkmark.circle" testID="itiraz-alindi" ton="success">
      {soz}
    </Uyari>
  )
}
