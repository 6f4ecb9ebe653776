import { useQueryClient } from '@tanstack/react-query'
import { Component, type PropsWithChildren, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { enCok } from '@/session'
import { Dugme } from '../dugme/Dugme'
import { useTema } from '../tema/Tema'
import { HataDurumu } from '../veri/HataDurumu'
import { Yukleniyor } from '../veri/Yukleniyor'
import { Sayfa } from './Sayfa'

interface Cevre {
  /** It fills the window: no header stands above it. */
  tam?: boolean
  /** The way out, where nothing around it offers one. */
  kapat?: () => void
}

interface Durum {
  ariza?: { hata: unknown }
}

/** What can't be drawn in here says so and can be tried again, and everything around it goes on. */
export class HataSiniri extends Component<PropsWithChildren<Cevre>, Durum> {
  override state: Durum = {}

  static getDerivedStateFromError = (hata: unknown): Durum => ({ ariza: { hata } })

  override render() {
    const { children, ...cevre } = this.props
    const { ariza } = this.state
    if (!ariza) return children
    return <Ariza {...ariza} {...cevre} yeniden={() => this.setState({ ariza: undefined })} />
  }
}

const OKUMA_SINIRI_MS = 10_000

function Ariza({ hata, tam, kapat, yeniden }: Cevre & { hata: unknown; yeniden: () => void }) {
  const { renk } = useTema()
  const ust = useSafeAreaInsets().top
  const onbellek = useQueryClient()
  const [okunuyor, setOkunuyor] = useState(false)

  /** What was read may be the reason, so it is read anew first. */
  async function bastanDene() {
    setOkunuyor(true)
    onbellek.removeQueries({ type: 'inactive' })
    await enCok(OKUMA_SINIRI_MS, onbellek.invalidateQueries()).catch(() => {})
    yeniden()
  }

  return (
    <View style={{ backgroundColor: renk.bg, flex: 1, paddingTop: tam ? ust : 0 }}>
      <Sayfa
        alt={kapat && <Dugme baslik="Kapat" onPress={kapat} testID="ariza-kapat" tur="ikincil" />}
      >
        {okunuyor ? <Yukleniyor /> : <HataDurumu hata={hata} yeniden={bastanDene} />}
      </Sayfa>
    </View>
  )
}
