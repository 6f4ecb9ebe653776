import { Grup, Satir } from '@/ui'

type Bilgi = readonly [deger: string | null, ad: string]

type Props = {
  baslik: string
  /** What has no value isn't shown. */
  bilgiler: readonly Bilgi[]
}

/** Values, each with its name under it. */
export function BilgiGrubu({ baslik, bilgiler }: Props) {
  const bilinenler = bilgiler.flatMap(([deger, ad]) => (deger ? [{ deger, ad }] : []))
  return (
    <Grup baslik={baslik}>
      {bilinenler.map(({ deger, ad }, sira) => (
        <Satir alt={ad} baslik={deger} key={ad} son={sira === bilinenler.length - 1} />
      ))}
    </Grup>
  )
}
