import { useState } from 'react'
import { reddedildi } from '@/session'
import {
  Dugme,
  FormHatasi,
  FormSiniri,
  KodAlani,
  kodTamam,
  Metin,
  useFormHatalari,
  useKonusuzIs,
} from '@/ui'

type Props = {
  /** Where the code went. */
  hedef: string
  etiket: string
  baslik: string
  gonder: (code: string) => Promise<unknown>
  geri: { baslik: string; onPress: () => void }
  testID: string
  dugmeID: string
}

/** Takes the code that went to a number or an address. */
export function KodFormu({ hedef, etiket, baslik, gonder, geri, testID, dugmeID }: Props) {
  const [kod, setKod] = useState('')
  const onay = useKonusuzIs(() => gonder(kod))
  const { hatasi, formHatasi, degisti } = useFormHatalari(['code'], onay.error)
  return (
    <FormSiniri>
      <Metin tur="ikincil">{hedef} gelen 6 haneli kodu girin.</Metin>
      <KodAlani
        etiket={etiket}
        hata={hatasi('code')}
        onChangeText={(yazilan) => {
          setKod(yazilan)
          degisti('code')
        }}
        onSubmitEditing={() => kodTamam(kod) && onay.mutate()}
        returnKeyType="go"
        testID={testID}
        value={kod}
      />
      <FormHatasi hata={formHatasi} />
      {reddedildi(onay.error) && (
        <Metin tur="dipnot">
          Yeni kod için “{geri.baslik}”e dokunup aynı yere yeniden isteyin.
        </Metin>
      )}
      <Dugme
        baslik={onay.isPending ? 'Doğrulanıyor' : baslik}
        devreDisi={!kodTamam(kod)}
        onPress={onay.mutate}
        testID={dugmeID}
        yazma={onay}
      />
      <Dugme {...geri} devreDisi={onay.isPending} tur="sade" />
    </FormSiniri>
  )
}
