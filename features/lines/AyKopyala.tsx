import { ayAdi, ayKaydir } from '@/domain'
import { Dugme, FormHatasi } from '@/ui'
import { useAyKopyala } from './sorgular'

const METINLER = {
  tablo: {
    dugme: 'tablosunu kopyala',
    bitti: (satir: number) => `tablosu kopyalandı (${satir} satır)`,
    bos: 'tablosu boş',
  },
  hedef: {
    dugme: 'hedeflerini kopyala',
    bitti: (hedef: number) => `hedefleri kopyalandı (${hedef})`,
    bos: 'hedefi yok',
  },
} as const

interface Props {
  ne: keyof typeof METINLER
  ay: string
  /** The month has nothing yet, so another one can be copied. Draw this in any case: it also tells how a copy went. */
  bos: boolean
  soyle: (mesaj: string) => void
}

/** Takes over what the month before had. */
export function AyKopyala({ ne, ay, bos, soyle }: Props) {
  const kopya = useAyKopyala(ne, ay)
  const onceki = ayKaydir(ay, -1)
  const metin = METINLER[ne]
  const kopyala = () =>
    kopya.mutate(onceki, {
      onSuccess: ({ rows }) => soyle(`${ayAdi(onceki)} ${rows ? metin.bitti(rows) : metin.bos}`),
    })
  if (!bos) return null
  return (
    <>
      <Dugme
        baslik={`${ayAdi(onceki)} ${metin.dugme}`}
        mesgul={kopya.isPending}
        onPress={kopyala}
        simge="doc.on.doc"
        testID={`hat-${ne}-kopyala`}
        tur="ikincil"
      />
      <FormHatasi hata={kopya.error} />
    </>
  )
}
