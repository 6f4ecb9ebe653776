import { Disari } from '@/features/keys'
import { Dugme, FormHatasi, useKonusuzIs } from '@/ui'

/** Hands a text to the app that the user then picks. */
export function MetinPaylas({ metin, testID }: { metin: string; testID: string }) {
  const paylasim = useKonusuzIs(() => Disari.paylas(metin))
  return (
    <>
      <Dugme
        baslik="Paylaş (WhatsApp, Mesajlar)"
        onPress={() => paylasim.mutate()}
        simge="square.and.arrow.up"
        testID={testID}
        tur="ikincil"
      />
      <FormHatasi hata={paylasim.error} />
    </>
  )
}
