import { ayAdi, ayKaydir, fmtAdet } from '@/domain'
import { Dugme, FormHatasi, Metin } from '@/ui'
import { useAyKopyala, useHatAyi } from './sorgular'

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
      {ne === 'tablo' && <DolacakSatislar ay={ay} />}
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

/** Sales without a price get theirs with the month's first table, for good. */
function DolacakSatislar({ ay }: { ay: string }) {
  const primsiz = useHatAyi(ay).data?.summary.unpriced
  if (!primsiz) return null
  return (
    <Metin testID="hat-dolacak" tur="dipnot">
      {`Bu ay primsiz girilmiş ${fmtAdet(primsiz)} satış var: kopyalanan primler onlara da yazılır ve sonradan değişmez. Primler değiştiyse tabloyu elle doldurun.`}
    </Metin>
  )
}
