import { type PropsWithChildren, useState } from 'react'
import { AnahtarKapisi, useKilit, useSifre, yetkiYolu } from '@/features/keys'
import { Bos, Gizlenen, HataDurumu, Sayfa, Yukleniyor } from '@/ui'
import { SifrelemeYok } from '../SifrelemeYok'
import { useHatSifre } from '../useHatSifre'

type Props = PropsWithChildren<{
  /** What is sealed: "Müşteri adı". */
  ne: string
  testID: string
}>

/**
 * Opens the form of a new record only where this phone can seal the person in it. What is typed there outlives an
 * approval that is lost for a moment.
 */
export function KisiKapisi({ children, ...kapali }: Props) {
  const acik = useHatSifre()
  const [acildi, setAcildi] = useState(acik)
  if (acik && !acildi) setAcildi(true)
  return (
    <>
      {acildi && (
        <Gizlenen gorunur={acik} sayfa>
          <AnahtarKapisi>{children}</AnahtarKapisi>
        </Gizlenen>
      )}
      {!acik && <Kapali {...kapali} />}
    </>
  )
}

function Kapali({ ne, testID }: Omit<Props, 'children'>) {
  const { yukleniyor, durum, sahip, hata, tazele } = useSifre()
  const { hazir } = useKilit()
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
      ) : durum === 'yetkili' ? (
        <Bos baslik="Uygulama kilidi kapalı" simge="lock" testID={testID}>
          {`${ne} bu telefonda şifrelenir. Önce Ayarlar'dan uygulama kilidini açın.`}
        </Bos>
      ) : durum ? (
        <Bos baslik="Bu telefonda kasa anahtarı yok" simge="lock" testID={testID}>
          {`${ne} bu telefonda şifrelenir. ${yetkiYolu({ durum, sahip }, 'kayıt ekleyebilirsiniz')}`}
        </Bos>
      ) : (
        <HataDurumu hata={hata} yeniden={tazele} />
      )}
    </Sayfa>
  )
}
