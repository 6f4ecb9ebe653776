import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  DOC_STATUS_LABEL,
  DURUMU_BILINMIYOR,
  fmtDate,
  type KesilmisBelge,
  tablodan,
} from '@/domain'
import { Kart, Metin, Rozet, Uyari } from '@/ui'

type Props = PropsWithChildren<{
  baslik: string
  belge: Pick<KesilmisBelge, 'docNo' | 'status'> & {
    retainUntil?: string
    /** An earlier attempt has made it, and the draft has changed since. */
    eskiHali: boolean
  }
}>

/** The number of the document that now stands. */
export function KesildiKarti({
  baslik,
  belge: { docNo, retainUntil, status, eskiHali },
  children,
}: Props) {
  const { label, tone } = tablodan(DOC_STATUS_LABEL, status, DURUMU_BILINMIYOR)
  return (
    <>
      <Kart style={{ alignItems: 'center', gap: space[1] }}>
        <Metin style={ORTALI} tur="dipnot">
          {baslik}
        </Metin>
        <Metin sayi style={ORTALI} testID="bitti-no" tur="buyuk">
          {docNo}
        </Metin>
        {children}
        {retainUntil && (
          <Metin style={ORTALI} tur="dipnot">
            Saklama sonu: {fmtDate(retainUntil)}
          </Metin>
        )}
        {status !== 'issued' && (
          // A badge alone would stand at the edge.
          <View>
            <Rozet ton={tone}>{label}</Rozet>
          </View>
        )}
      </Kart>
      {eskiHali && (
        <Uyari
          baslik="İlk gönderdiğiniz bilgilerle kesildi"
          simge="exclamationmark.triangle"
          testID="bitti-eski-hali"
          ton="warning"
        >
          Sonradan değiştirdikleriniz belgede yok. Belge yanlışsa iptal edip yerine yenisini kesin.
        </Uyari>
      )}
    </>
  )
}

const ORTALI = { textAlign: 'center' } as const
