import { View } from 'react-native'
import { space } from '@/design'
import { fmtDate, type VadeSecimi as Secilen, VADELER, vadeAdi, vadeGunu } from '@/domain'
import { AdliSecim, HataSatiri, Metin, useBildirimSozu } from '@/ui'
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
  const vade = deger.gun && `Vade ${fmtDate(deger.gun)}`
  const soz = useBildirimSozu(vade ? `${vade}; ${vadeBildirimi}` : undefined, {
    sozsuz: `${vade}.`,
  })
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
        <Metin tur="dipnot">{soz ?? 'Vadesiz borç gecikmiş sayılmaz.'}</Metin>
      )}
    </View>
  )
}
