import type { PropsWithChildren } from 'react'
import { KilitKapisi, type SifreDurumu, useSifre } from '@/features/keys'
import { useGit } from '@/shell'
import { Bos, Dugme, HataDurumu, Sayfa, Yukleniyor } from '@/ui'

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
}>

/** Opens a screen of sealed records only where this phone can read and write them. */
export function BelgeKapisi({ ne = 'belge', children }: Props) {
  const { yukleniyor, hata, tazele, durum, sahip } = useSifre()
  if (durum === 'yetkili') return <KilitKapisi>{children}</KilitKapisi>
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
        <SifrelemeYok ne={ne} sahip={sahip} />
      ) : (
        <CihazYetkisiz durum={durum} ne={ne} />
      )}
    </Sayfa>
  )
}

type Ne = { ne: keyof typeof SOZLER }

function SifrelemeYok({ ne, sahip }: Ne & { sahip: boolean }) {
  const git = useGit()
  const { icindeki, yapilan } = SOZLER[ne]
  return (
    <Bos
      baslik="Önce şifrelemeyi kurun"
      eylem={
        sahip && (
          <Dugme
            baslik="Şifrelemeyi kur"
            onPress={() => git('/sifreleme/kurulum')}
            simge="lock.shield"
            testID="belge-sifre-kur"
          />
        )
      }
      simge="lock.doc"
      testID="belge-sifre-yok"
    >
      {sahip
        ? `${icindeki} müşteri bilgileri telefonda şifrelenir. Bunun için 12 kelimelik kasa anahtarınızı bir kez oluşturacaksınız.`
        : `İşletme sahibi şifrelemeyi kurunca ${yapilan}.`}
    </Bos>
  )
}

function CihazYetkisiz({ ne, durum }: Ne & { durum: SifreDurumu }) {
  const git = useGit()
  return (
    <Bos
      baslik="Bu telefon şifreli veriyi açamıyor"
      eylem={<Dugme baslik="Şifreleme durumu" onPress={() => git('/sifreleme')} tur="ikincil" />}
      simge="iphone.slash"
      testID="belge-cihaz-yok"
    >
      {durum === 'bekliyor'
        ? 'Telefonunuz işletme sahibinin onayını bekliyor.'
        : `Bu telefonu işletmeye ekleyin; sahip onaylayınca ${SOZLER[ne].acilan} açılır.`}
    </Bos>
  )
}
