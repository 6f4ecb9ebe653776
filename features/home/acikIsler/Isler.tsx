import { type ComponentType, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { anaIsTusu } from '@/domain'
import { Istek, Kapora } from '@/features/accounts'
import { Belgeler } from '@/features/documents'
import { Hat } from '@/features/lines'
import { Servis } from '@/features/service'
import { useIsletme, useIsletmeBaglami, useIsletmeGorunumu } from '@/session'
import { type EkranYolu, useAcikYol } from '@/shell'
import { Bos, Grup, Satir, Sayfa, Secim, useBuyukYazi } from '@/ui'
import { AcikIsler } from './AcikIsler'

type TurKimligi = 'acik' | 'servis' | 'belge' | 'ayrilan' | 'istek' | 'hat'

interface Tur {
  id: TurKimligi
  ad: string
  /** Whoever may open one of these screens gets this list. */
  yollar: readonly EkranYolu[]
  Ekran: ComponentType
}

const TURLER: readonly Tur[] = [
  { id: 'acik', ad: 'Açık', yollar: ['/servis', '/kapora', '/istek'], Ekran: AcikIsler },
  { id: 'servis', ad: 'Servis', yollar: ['/servis'], Ekran: Servis },
  { id: 'belge', ad: 'Belgeler', yollar: ['/belgeler'], Ekran: Belgeler },
  { id: 'ayrilan', ad: 'Ayrılan', yollar: ['/kapora'], Ekran: Kapora },
  { id: 'istek', ad: 'İstek', yollar: ['/istek'], Ekran: Istek },
  { id: 'hat', ad: 'Hat', yollar: ['/hat'], Ekran: Hat },
]

/** The shop's lists of work under one roof. */
export function Isler() {
  const acikYol = useAcikYol()
  const onde = useOndekiTur()
  const [secilen, setSecilen] = useState<TurKimligi>()
  const turler = TURLER.filter(({ yollar }) => yollar.some(acikYol))
  const istenen = secilen ?? (turler[0]?.id === 'acik' ? 'acik' : onde)
  const tur = turler.find(({ id }) => id === istenen) ?? turler[0]

  if (!tur) {
    return (
      <Sayfa>
        <Bos baslik="Henüz iş türü açık değil" simge="tray">
          Belge, servis ya da kapora modülünü Dükkân sekmesinden açın.
        </Bos>
      </Sayfa>
    )
  }
  return (
    <View style={{ flex: 1 }}>
      {turler.length > 1 && <TurSecimi sec={setSecilen} tur={tur} turler={turler} />}
      <View key={tur.id} style={{ flex: 1 }}>
        <tur.Ekran />
      </View>
    </View>
  )
}

/** The list that the shop's main activity is about, where there are no open jobs to begin with. */
function useOndekiTur(): TurKimligi {
  const { ui } = useIsletmeBaglami()
  const { data } = useIsletmeGorunumu(useIsletme().id)
  const moduller = ui?.modules.map(({ id }) => id) ?? []
  return anaIsTusu(data?.mainActivity, moduller) === 'hat' ? 'hat' : 'belge'
}

type SecimProps = { turler: readonly Tur[]; tur: Tur; sec: (id: TurKimligi) => void }

/** In large text the choice would take half the screen, so it opens and closes. */
function TurSecimi({ turler, tur, sec }: SecimProps) {
  const acilir = useBuyukYazi()
  const [acik, setAcik] = useState(false)
  const secim = (
    <Secim
      sorgu
      deger={tur.id}
      etiket="İş türü"
      sec={(id) => {
        setAcik(false)
        sec(id)
      }}
      secenekler={turler.map(({ id, ad }) => ({ id, ad, testID: `isler-${id}` }))}
    />
  )
  return (
    <View style={{ gap: space[2], paddingHorizontal: space[4], paddingTop: space[2] }}>
      {acilir && (
        <Grup>
          <Satir
            acilir={acik}
            baslik={tur.ad}
            onPress={() => setAcik(!acik)}
            son
            testID="isler-turler"
          />
        </Grup>
      )}
      {(!acilir || acik) && secim}
    </View>
  )
}
