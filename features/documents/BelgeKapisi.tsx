import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { AnahtarKapisi, KilitKapisi, type SifreDurumu, useSifre, yetkiYolu } from '@/features/keys'
import { SifrelemeYok } from '@/features/records'
import { useGit } from '@/shell'
import { Bos, Dugme, HataDurumu, Sayfa, Yukleniyor } from '@/ui'
import { useBelgeleriKapat } from './liste/sorgular'

const SOZLER = {
  belge: {
    icindeki: 'Belgedeki',
    yapilan: 'belge kesebilirsiniz',
    acilan: 'belgeler',
  },
  servis: {
    icindeki: 'Servis kaydındaki',
    yapilan: 'servis kaydı açabilirsiniz',
    acilan: 'servis kayıtları',
  },
} as const

type Props = PropsWithChildren<{
  /** What the screen behind is about. */
  ne?: keyof typeof SOZLER
  /** It takes a new record. */
  yeni?: boolean
  /** What was begun behind it can't be had again, and stays out of sight while it is closed. */
  kalir?: boolean
}>

/** Opens a screen of sealed records only where this phone can read them, and write those that it takes. */
export function BelgeKapisi({ ne = 'belge', yeni = false, kalir = false, children }: Props) {
  const acik = useSifre().durum === 'yetkili'
  return (
    <>
      {(acik || kalir) && (
        <View style={acik ? { flex: 1 } : { display: 'none' }}>
          <KilitKapisi>{yeni ? <AnahtarKapisi>{children}</AnahtarKapisi> : children}</KilitKapisi>
        </View>
      )}
      {!acik && <Kapali ne={ne} />}
    </>
  )
}

function Kapali({ ne }: { ne: keyof typeof SOZLER }) {
  const { yukleniyor, hata, tazele, durum } = useSifre()
  if (yukleniyor) {
    return (
      <Sayfa>
        <Yukleniyor />
      </Sayfa>
    )
  }
  if (!durum) {
    return (
      <Sayfa>
        <HataDurumu hata={hata} yeniden={tazele} />
      </Sayfa>
    )
  }
  return (
    <Sayfa>
      {durum === 'kurulmamis' ? (
        <SifrelemeYok
          kurTestID="belge-sifre-kur"
          ne={`${SOZLER[ne].icindeki} müşteri bilgileri`}
          sonra={SOZLER[ne].yapilan}
          testID="belge-sifre-yok"
        />
      ) : (
        <CihazYetkisiz durum={durum} ne={ne} />
      )}
    </Sayfa>
  )
}

type YetkisizProps = { ne: keyof typeof SOZLER; durum: SifreDurumu }

function CihazYetkisiz({ ne, durum }: YetkisizProps) {
  const git = useGit()
  const { sahip } = useSifre()
  // The phone may have lost its keys a moment ago.
  useBelgeleriKapat()
  return (
    <Bos
      baslik="Bu telefon şifreli veriyi açamıyor"
      eylem={<Dugme baslik="Şifreleme durumu" onPress={() => git('/sifreleme')} tur="ikincil" />}
      simge="iphone.slash"
      testID="belge-cihaz-yok"
    >
      {yetkiYolu({ durum, sahip }, `${SOZLER[ne].acilan} açılır`)}
    </Bos>
  )
}
