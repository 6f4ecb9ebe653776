import { useState } from 'react'
import { Dugme, FormHatasi, KodAlani, kodTamam, Metin, useFormHatalari, useKonusuzIs } from '@/ui'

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
    <>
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
      <Dugme
        baslik={onay.isPending ? 'Doğrulanıyor' : baslik}
        devreDisi={!kodTamam(kod)}
        mesgul={onay.isPending}
        onPress={onay.mutate}
        testID={dugmeID}
      />
      <Dugme {...geri} devreDisi={onay.isPending} tur="sade" />
    </>
  )
}
