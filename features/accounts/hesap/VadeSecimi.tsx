import { View } from 'react-native'
import { space } from '@/design'
import { fmtDate, type VadeSecimi as Secilen, VADELER, vadeAdi, vadeGunu } from '@/domain'
import { AdliSecim, HataSatiri, Metin } from '@/ui'
import { useDefter } from './defter'

/** The day belongs to the moment of the choice: midnight may pass before the form is saved. */
interface Vade {
  secim: Secilen
  /** Empty for a debt that is never overdue. */
  gun: string
}

export const VADESIZ: Vade = { secim: 'yok', gun: '' }

type Props = { deger: Vade; sec: (vade: Vade) => void; hata?: string; testID: string }

export function VadeSecimi({ deger, sec, hata, testID }: Props) {
  const { vadeBildirimi } = useDefter().hareket
  return (
    <View style={{ gap: space[1] }}>
      <AdliSecim
        deger={deger.secim}
        etiket="Vade"
        sec={(secim) => sec({ secim, gun: vadeGunu(secim) })}
        secenekler={VADELER.map((id) => ({ id, ad: vadeAdi(id), testID: `${testID}-${id}` }))}
      />
      {hata ? (
        <HataSatiri>{hata}</HataSatiri>
      ) : (
        <Metin tur="dipnot">
          {deger.gun
            ? `Vade ${fmtDate(deger.gun)}; ${vadeBildirimi}`
            : 'Vadesiz borç gecikmiş sayılmaz.'}
        </Metin>
      )}
    </View>
  )
}
