import { StatusBar } from 'expo-status-bar'
import { type PropsWithChildren, useEffect, useState } from 'react'
import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { acilisEkraniniGizle } from '@/platform/acilis'
import { disariAc } from '@/platform/tarayici'
import { sistem } from '@/platform/uygulama'
import { AYAR, tercih } from '@/session'
import { Dugme, Metin, Simge, useTema } from '@/ui'
import { guncellemeAdresi, type SurumPolitikasi, surumDurumu } from './surum'
import { UstBant, UstBantlar } from './UstBant'

const KURULU = AYAR.derleme ? Number(AYAR.derleme) : null
const SURE_SINIRI_MS = 6000

/** Closes builds that the server no longer supports, and offers newer ones. Never delays the start. */
export function SurumKapisi({ children }: PropsWithChildren) {
  const politika = useSurumPolitikasi()
  const [ertelenen, ertele] = useErteleme()
  const durum = politika ? surumDurumu(KURULU, politika) : 'guncel'

  if (politika && durum === 'zorunlu') return <GuncellemeGerekli politika={politika} />
  const bildirilir =
    politika && durum === 'var' && ertelenen !== null && ertelenen < politika.latestBuild
  return (
    <UstBantlar
      bant={
        bildirilir && <YeniSurum politika={politika} sonra={() => ertele(politika.latestBuild)} />
      }
    >
      {children}
    </UstBantlar>
  )
}

/** Asked once per run. Any failure counts as up to date. */
function useSurumPolitikasi(): SurumPolitikasi | null {
  const [politika, setPolitika] = useState<SurumPolitikasi | null>(null)
  useEffect(() => {
    // The policy counts the builds of Android. iPhones get theirs from their store.
    if (sistem !== 'android') return
    const iptal = new AbortController()
    const sure = setTimeout(() => iptal.abort(), SURE_SINIRI_MS)
    fetch(`${AYAR.apiUrl}/surum/android`, { signal: iptal.signal })
      .then(async (cevap) => {
        if (cevap.ok) setPolitika((await cevap.json()) || null)
      })
      .catch(() => {})
      .finally(() => clearTimeout(sure))
    return () => iptal.abort()
  }, [])
  return politika
}

/** The build whose notice was put off, 0 where nobody can tell; null until it has been looked for. */
function useErteleme(): [number | null, (derleme: number) => void] {
  const [ertelenen, setErtelenen] = useState<number | null>(null)
  useEffect(() => {
    tercih
      .oku('surumErtele')
      .then((kayitli) => setErtelenen(Number(kayitli) || 0))
      .catch(() => setErtelenen(0))
  }, [])
  return [
    ertelenen,
    (derleme) => {
      setErtelenen(derleme)
      tercih.yaz('surumErtele', String(derleme)).catch(() => {})
    },
  ]
}

function indir(politika: SurumPolitikasi) {
  const adres = guncellemeAdresi(politika.updateUrl)
  if (adres) disariAc(adres).catch(() => {})
}

function GuncellemeGerekli({ politika }: { politika: SurumPolitikasi }) {
  const { renk, koyu } = useTema()
  const { minBuild, latestVersion, message, updateUrl } = politika
  const { top, bottom } = useSafeAreaInsets()
  // Navigation hides the splash screen otherwise, and it isn't there now.
  useEffect(() => acilisEkraniniGizle(), [])
  return (
    <ScrollView
      contentContainerStyle={{
        alignItems: 'center',
        flexGrow: 1,
        gap: space[4],
        justifyContent: 'center',
        paddingBottom: bottom + space[6],
        paddingHorizontal: space[6],
        paddingTop: top + space[6],
      }}
      style={{ backgroundColor: renk.bg }}
      testID="surum-zorunlu"
    >
      <StatusBar style={koyu ? 'light' : 'dark'} />
      <Simge ad="arrow.down.circle" boyut={56} />
      <Metin role="heading" style={ORTALI} tur="buyuk">
        Güncelleme gerekli
      </Metin>
      <Metin style={ORTALI} tur="ikincil">
        Bu sürüm artık desteklenmiyor. Yeni sürümü kurun; hesabınız ve işletme verileriniz yerinde
        kalır.
      </Metin>
      {message && (
        <Metin style={ORTALI} tur="dipnot">
          {message}
        </Metin>
      )}
      <Dugme
        baslik="Yeni sürümü indir"
        devreDisi={!guncellemeAdresi(updateUrl)}
        neden="İndirme adresi alınamadı; uygulamayı mağazadan güncelleyin."
        onPress={() => indir(politika)}
        simge="arrow.down.circle"
        testID="surum-guncelle"
      />
      <Metin sayi style={ORTALI} tur="dipnot">
        {`Yüklü: derleme ${KURULU} · gereken: ${minBuild}`}
        {latestVersion && ` · son sürüm ${latestVersion}`}
      </Metin>
    </ScrollView>
  )
}

const ORTALI = { textAlign: 'center' } as const

function YeniSurum({ politika, sonra }: { politika: SurumPolitikasi; sonra: () => void }) {
  const { latestVersion, message } = politika
  return (
    <UstBant
      baslik={`Yeni sürüm var${latestVersion ? ` (${latestVersion})` : ''}`}
      metin={message || 'Yeni özellikler ve düzeltmeler için güncelleyin.'}
      simge="arrow.down.circle"
      testID="surum-var"
    >
      <Dugme baslik="Sonra" onPress={sonra} testID="surum-sonra" tur="sade" />
      <Dugme
        baslik="Güncelle"
        devreDisi={!guncellemeAdresi(politika.updateUrl)}
        onPress={() => indir(politika)}
      />
    </UstBant>
  )
}
