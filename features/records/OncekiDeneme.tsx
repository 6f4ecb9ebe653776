import { Bos, Dugme, Sayfa } from '@/ui'

interface Props {
  /** What was saved, and what to do if it is wrong. */
  metin: string
  dugme: string
  ac: () => void
  testID: string
}

/** Takes a form's place when the answer to an earlier press was lost, and the form has changed since. */
export function OncekiDeneme({ metin, dugme, ac, testID }: Props) {
  return (
    <Sayfa>
      <Bos
        baslik="İlk denemeniz kaydedilmiş"
        eylem={<Dugme baslik={dugme} onPress={ac} testID={`${testID}-ac`} />}
        simge="checkmark.circle"
        testID={testID}
      >
        {metin}
      </Bos>
    </Sayfa>
  )
}
