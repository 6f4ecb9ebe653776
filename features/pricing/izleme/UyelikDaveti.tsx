import { useRouter } from 'expo-router'
import type { SimgeAdi } from '@/design'
import { useOturum } from '@/session'
import type { Hedef } from '@/shell'
import { Bos, Dugme, Sayfa } from '@/ui'

type Props = {
  simge: SimgeAdi
  baslik: string
  /** What members get here. */
  neden: string
  /** Where they come back to. */
  donus: Hedef
  testID?: string
}

/** Stands in place of a screen that needs an account, and leads through the sign-in back to it. */
export function UyelikDaveti({ neden, donus, testID, ...davet }: Props) {
  const router = useRouter()
  const { sonrakiYolSec } = useOturum()
  return (
    <Sayfa>
      <Bos
        {...davet}
        eylem={
          <Dugme
            baslik="Giriş yap veya üye ol"
            onPress={() => {
              sonrakiYolSec(donus)
              router.push('/giris')
            }}
            testID={testID}
          />
        }
      >
        {neden}
      </Bos>
    </Sayfa>
  )
}
