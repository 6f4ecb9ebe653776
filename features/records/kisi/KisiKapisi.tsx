import type { PropsWithChildren } from 'react'
import { AnahtarKapisi, useKilit, useSifre } from '@/features/keys'
import { Bos, HataDurumu, Sayfa, Yukleniyor } from '@/ui'
import { SifrelemeYok } from '../SifrelemeYok'
import { useHatSifre } from '../useHatSifre'

type Props = PropsWithChildren<{
  /** What is sealed: "Müşteri adı". */
  ne: string
  testID: string
}>

/** Opens the form of a new record only where this phone can seal the person in it. */
export function KisiKapisi({ ne, testID, children }: Props) {
  const acik = useHatSifre()
  const { yukleniyor, durum, hata, tazele } = useSifre()
  const { hazir } = useKilit()
  if (acik) return <AnahtarKapisi>{children}</AnahtarKapisi>
  return (
    <Sayfa>
      {yukleniyor || !hazir ? (
        <Yukleniyor />
      ) : durum === 'kurulmamis' ? (
        <SifrelemeYok
          kurTestID={`${testID}-kur`}
          ne={ne}
          sonra="kayıt ekleyebilirsiniz"
          testID={testID}
        />
      ) : durum ? (
        <Bos baslik="Bu telefonda kasa anahtarı yok" simge="lock" testID={testID}>
          {`${ne} bu telefonda şifrelenir. Telefonu Ayarlar → Cihazlar'dan yetkilendirin ya da uygulama kilidini açın.`}
        </Bos>
      ) : (
        <HataDurumu hata={hata} yeniden={tazele} />
      )}
    </Sayfa>
  )
}
