import type { SimgeAdi } from '@/design'
import { Bos, Dugme, Sayfa } from '@/ui'
import { useGirisYap } from './giris'
import type { EkranYolu, Hedef } from './rotalar'

type Props = {
  simge: SimgeAdi
  baslik: string
  /** What members get here. */
  neden: string
  /** Where they come back to. */
  donus: EkranYolu | Hedef
  testID?: string
}

/** Stands in place of a screen that needs an account, and leads through the sign-in back to it. */
export function UyelikDaveti({ neden, donus, testID, ...davet }: Props) {
  const girisYap = useGirisYap()
  return (
    <Sayfa>
      <Bos
        {...davet}
        eylem={
          <Dugme baslik="Giriş yap veya üye ol" onPress={() => girisYap(donus)} testID={testID} />
        }
      >
        {neden}
      </Bos>
    </Sayfa>
  )
}
