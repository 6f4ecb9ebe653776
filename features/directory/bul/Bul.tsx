import { useNavigation, useRouter } from 'expo-router'
import { useCallback, useEffect, useLayoutEffect, useState } from 'react'
import { AccessibilityInfo, Platform } from 'react-native'
import { bolgeAdi, type IsletmeTuru, type Place } from '@/domain'
import { YarimKayit } from '@/features/user'
import { Secim } from '@/ui'
import { useHaritaKoku } from '../useHaritaKoku'
import { AramaliSayfa } from './AramaliSayfa'
import { BolgeSecimi } from './BolgeSecimi'
import { Govde } from './Govde'
import { Harita, type Odak } from './harita/Harita'
import { Liste } from './Liste'
import { TurSuzgeci } from './TurSuzgeci'
import { useKonum } from './useKonum'
import { useYerler } from './useYerler'
import type { Yore } from './yore'

/** The finder: phone shops around the user or in a province, on a map or in a list. */
export function Bul() {
  useBasliksiz()
  const router = useRouter()
  const kok = useHaritaKoku()
  const { durum, yore, konumAl, yoreSec } = useKonum()
  const [gorunum, setGorunum] = useGorunum()
  const [turler, setTurler] = useState<IsletmeTuru[]>([])
  const [secilen, setSecili] = useState<Place | null>(null)
  const [odak, setOdak] = useState<Odak | null>(null)
  const bulunan = useYerler(durum, yore, turler)
  const { okuma, yerler } = bulunan
  // It may have changed since it was chosen.
  const secili = yerler.find(({ id }) => id === secilen?.id) ?? secilen

  const konum = durum.ad === 'var' ? durum.konum : null
  const ad = bolgeAdi(turler)
  const haritada = gorunum === 'harita' && okuma.data !== undefined && yerler.length > 0
  const sec = useCallback((yer: Place | null) => {
    setSecili(yer)
    // A map that is opened again would fly there once more.
    setOdak(null)
  }, [])
  const yoreyeBak = useCallback(
    (yeni: Yore) => {
      sec(null)
      yoreSec(yeni)
    },
    [sec, yoreSec],
  )
  const ac = ({ id }: Place) => router.push({ pathname: `${kok}/dukkan`, params: { id } })

  return (
    <AramaliSayfa
      il={durum.ad === 'yok' ? yore.il : null}
      ilSec={(il) => yoreyeBak({ il, ilce: null })}
      konum={konum}
      sec={(yer) => {
        if (!haritada) return ac(yer)
        sec(yer)
        setOdak({ yer, an: Date.now() })
      }}
      turler={turler}
      ust={
        <>
          <YarimKayit />
          <Secim
            sorgu
            deger={gorunum}
            etiket="Görünüm"
            sec={setGorunum}
            secenekler={[
              { id: 'harita', ad: 'Harita', testID: 'bul-harita' },
              { id: 'liste', ad: 'Liste', testID: 'bul-liste' },
            ]}
          />
          <TurSuzgeci sec={setTurler} secilenler={turler} />
          {durum.ad === 'yok' && (
            <BolgeSecimi
              araniyor={durum.araniyor}
              konumAl={() => {
                sec(null)
                konumAl()
              }}
              sec={yoreyeBak}
              yore={yore}
            />
          )}
        </>
      }
      yerler={yerler}
    >
      <Govde
        bulunan={bulunan}
        durum={durum}
        konumAl={konumAl}
        turler={turler}
        yore={yore}
        yoreSec={yoreyeBak}
      >
        {gorunum === 'harita' ? (
          <Harita
            ac={ac}
            bolgeAd={ad}
            bolgeDegisti={bulunan.bolgeDegisti}
            bolgede={bulunan.bolgede}
            ekstra={secili && !yerler.includes(secili) ? secili : null}
            merkez={konum}
            odak={odak}
            sec={sec}
            secili={secili}
            sigdir={okuma.data ?? []}
            tumu={() => setGorunum('liste')}
            yerler={yerler}
          />
        ) : (
          <Liste {...bulunan} ac={ac} ad={ad} />
        )}
      </Govde>
    </AramaliSayfa>
  )
}

/** The finder has a title of its own, above its search box. */
function useBasliksiz() {
  const navigation = useNavigation()
  useLayoutEffect(() => navigation.setOptions({ headerShown: false }), [navigation])
}

/** Who has the screen read out begins with the list: a map says nothing. */
function useGorunum() {
  const [gorunum, setGorunum] = useState<'harita' | 'liste'>('harita')
  useEffect(() => {
    // Browsers don't tell, and always say yes.
    if (Platform.OS === 'web') return
    void AccessibilityInfo.isScreenReaderEnabled().then((acik) => acik && setGorunum('liste'))
  }, [])
  return [gorunum, setGorunum] as const
}
