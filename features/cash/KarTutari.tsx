import { fmtTry, type TlTutar } from '@/domain'
import { Metin, paraTonu, useTema } from '@/ui'

/** The profit that a page is about. */
export function KarTutari({ tutar, testID }: { tutar: TlTutar; testID: string }) {
  const { renk } = useTema()
  return (
    <Metin
      adjustsFontSizeToFit
      numberOfLines={1}
      sayi
      style={{ color: renk[paraTonu(tutar)] }}
      testID={testID}
      tur="buyuk"
    >
      {fmtTry(tutar)}
    </Metin>
  )
}
