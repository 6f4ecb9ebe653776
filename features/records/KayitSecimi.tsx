import { type ComponentProps, useEffect, useRef } from 'react'
import { type HostInstance, View } from 'react-native'
import { Grup, Satir, useSayfaKaydirmasi } from '@/ui'

interface Props<Kayit> extends Pick<ComponentProps<typeof Grup>, 'baslik' | 'not' | 'hata'> {
  kayitlar: readonly Kayit[]
  /** The id of the chosen record, or nothing yet. */
  deger: string
  sec: (id: string) => void
  /** The page comes to this choice whenever there is another one. */
  getir?: object | false
  testID: (kayit: Kayit, sira: number) => string
}

/** Chooses one of the shop's own names: a category, an operator. */
export function KayitSecimi<Kayit extends { id: string; name: string }>({
  kayitlar,
  deger,
  sec,
  getir,
  testID,
  ...grup
}: Props<Kayit>) {
  const { usteGetir } = useSayfaKaydirmasi()
  const yer = useRef<HostInstance>(null)
  useEffect(() => {
    if (getir) usteGetir(yer.current)
  }, [getir, usteGetir])
  return (
    <View ref={yer}>
      <Grup {...grup}>
        {kayitlar.map((kayit, sira) => (
          <Satir
            baslik={kayit.name}
            key={kayit.id}
            onPress={() => sec(kayit.id)}
            secili={kayit.id === deger}
            son={sira === kayitlar.length - 1}
            testID={testID(kayit, sira)}
          />
        ))}
      </Grup>
    </View>
  )
}
