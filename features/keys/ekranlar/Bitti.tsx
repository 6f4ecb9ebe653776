import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { Bos, Dugme, Sayfa, useDuyuru } from '@/ui'

type Props = {
  baslik: string
  metin: string
  /** Stands below the card. */
  alt?: ReactNode
  testID: string
}

/** The last step: what has been reached, and the way back. */
export function Bitti({ baslik, metin, alt, testID }: Props) {
  const router = useRouter()
  useDuyuru(`${baslik}. ${metin}`, true)
  return (
    <Sayfa>
      <Bos
        baslik={baslik}
        eylem={<Dugme baslik="Tamam" onPress={() => router.back()} testID={testID} />}
        simge="checkmark.shield.fill"
      >
        {metin}
      </Bos>
      {alt}
    </Sayfa>
  )
}
