import type { ComponentProps } from 'react'
import type { KasaKategorisi } from '@/domain'
import { Grup, Satir } from '@/ui'

interface KategoriSecimiProps extends Pick<ComponentProps<typeof Grup>, 'baslik' | 'not' | 'hata'> {
  kategoriler: readonly KasaKategorisi[]
  /** The id of the chosen category, or nothing yet. */
  deger: string
  sec: (id: string) => void
  testID: (kategori: KasaKategorisi, sira: number) => string
}

export function KategoriSecimi({ kategoriler, deger, sec, testID, ...grup }: KategoriSecimiProps) {
  return (
    <Grup {...grup}>
      {kategoriler.map((kategori, sira) => (
        <Satir
          baslik={kategori.name}
          key={kategori.id}
          onPress={() => sec(kategori.id)}
          secili={kategori.id === deger}
          son={sira === kategoriler.length - 1}
          testID={testID(kategori, sira)}
        />
      ))}
    </Grup>
  )
}
