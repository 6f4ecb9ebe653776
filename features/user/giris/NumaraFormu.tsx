import type { ReactNode } from 'react'
import { Dugme, FormHatasi, FormSiniri, useFormHatalari, useKonusuzIs } from '@/ui'
import { TelefonAlani } from '../alanlar'
import { telefonOku } from './iletisim'

type Props = {
  numara: string
  setNumara: (numara: string) => void
  ipucu: string
  autoFocus?: boolean
  /** Gets the number in its stored form. */
  gonder: (phone: string) => Promise<unknown>
  testID: string
  dugmeID: string
  /** The way to leave the form. */
  children?: (suruyor: boolean) => ReactNode
}

/** Asks for a mobile number, to which a code then goes. */
export function NumaraFormu(props: Props) {
  const { numara, setNumara, gonder, dugmeID, children, ...alan } = props
  const gonderim = useKonusuzIs(async () => {
    const { phone, hata } = telefonOku(numara)
    goster({ phone: hata })
    if (phone) await gonder(phone)
  })
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari(['phone'], gonderim.error)
  return (
    <FormSiniri>
      <TelefonAlani
        {...alan}
        hata={hatasi('phone')}
        onChangeText={(yazilan) => {
          setNumara(yazilan)
          degisti('phone')
        }}
        onSubmitEditing={() => gonderim.mutate()}
        returnKeyType="go"
        value={numara}
      />
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik={gonderim.isPending ? 'Gönderiliyor' : 'Kod gönder'}
        devreDisi={!numara.trim()}
        onPress={gonderim.mutate}
        testID={dugmeID}
        yazma={gonderim}
      />
      {children?.(gonderim.isPending)}
    </FormSiniri>
  )
}
