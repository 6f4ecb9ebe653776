import { useSifre } from '@/features/keys'
import { useGit } from '@/shell'
import { Bos, Dugme } from '@/ui'

type Props = {
  /** What will be sealed: "Müşteri adı". */
  ne: string
  /** What the members can do from then on: "belge kesebilirsiniz". */
  sonra: string
  testID: string
  kurTestID: string
}

/** Stands in the place of a form that would seal something, in a shop that can't do so yet. */
export function SifrelemeYok({ ne, sonra, testID, kurTestID }: Props) {
  const { sahip } = useSifre()
  const git = useGit()
  return (
    <Bos
      baslik={sahip ? 'Önce şifrelemeyi kurun' : 'Şifreleme henüz kurulmadı'}
      eylem={
        sahip && (
          <Dugme
            baslik="Şifrelemeyi kur"
            onPress={() => git('/sifreleme/kurulum')}
            simge="lock.shield"
            testID={kurTestID}
          />
        )
      }
      simge="lock.doc"
      testID={testID}
    >
      {sahip
        ? `${ne} telefonda şifrelenir. Bunun için 12 kelimelik kasa anahtarınızı bir kez oluşturacaksınız.`
        : `İşletme sahibi şifrelemeyi kurunca ${sonra}.`}
    </Bos>
  )
}
