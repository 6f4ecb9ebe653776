import { useIsMutating } from '@tanstack/react-query'
import { useCallback, useEffect, useMemo, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { font, space } from '@/design'
import { useKilitSerbest } from '@/features/keys'
import { ilkBaglantiyiUnut } from '@/platform/baglanti'
import { dokunusuSakla } from '@/platform/bekleyenDokunus'
import { guncellemeAcik, useGuncelleme, yenidenBaslat } from '@/platform/guncelleme'
import { useYarimIsVar } from '@/session'
import { Dugme, Metin, okuyucuyuGetir, useDuyuru, useTema } from '@/ui'
import { acilisiTut, otaBildir } from '../acilis'
import { arkaPlanSecenegi, ilerlemeMetni, otaAsamasi } from './ota'
import { UstBant, useUstBant } from './UstBant'

const SAAT_ADIMI_MS = 500
const YENIDEN_BASLATMA_MS = 800
const GERI_SAYIM_SN = 10

const BASLANGIC = Date.now()
acilisiTut(guncellemeAcik)

/** Brings a newer bundle of the app in: under a curtain at the start, later with a countdown. */
export function OtaYenile() {
  return guncellemeAcik ? <OtaPerdesi /> : null
}

function OtaPerdesi() {
  const { renk } = useTema()
  const servis = useGuncelleme()
  const [perdeKalkti, setPerdeKalkti] = useState(false)
  const [basarisiz, setBasarisiz] = useState(false)
  const gecenMs = useGecenSure(!perdeKalkti)
  const asama = basarisiz
    ? 'yok'
    : otaAsamasi({
        baslangic: servis.baslangicSuruyor || servis.denetliyor,
        indiriyor: servis.iniyor || (servis.bulundu && !servis.indirmeHatasi),
        bekliyor: servis.bekliyor,
        gecenMs,
        perdeKalkti,
      })
  const { ilerleme: oran } = servis
  const ilerleme = oran !== undefined && oran > 0 && oran < 1 ? oran : null
  const arkaPlanaAlinir = asama === 'iniyor' && arkaPlanSecenegi(gecenMs)

  useEffect(() => {
    if (asama === 'yok') setPerdeKalkti(true)
  }, [asama])

  useEffect(() => {
    if (perdeKalkti) acilisiTut(false)
  }, [perdeKalkti])

  // The lock screen covers the curtain, so it shows the same and offers the same way out.
  useEffect(() => {
    const suruyor = asama === 'iniyor' || asama === 'yeniden'
    const arkaPlanaAl = arkaPlanaAlinir ? () => setPerdeKalkti(true) : undefined
    otaBildir(suruyor ? { asama, ilerleme, arkaPlanaAl } : null)
  }, [asama, ilerleme, arkaPlanaAlinir])

  const baslat = useCallback(async () => {
    try {
      // What opened the app hasn't been seen under the curtain, and is old news afterwards.
      if (perdeKalkti) ilkBaglantiyiUnut()
      else await dokunusuSakla().catch(() => {})
      await yenidenBaslat()
    } catch {
      setBasarisiz(true)
    }
  }, [perdeKalkti])

  useEffect(() => {
    if (asama !== 'yeniden') return
    const bekle = setTimeout(baslat, YENIDEN_BASLATMA_MS)
    return () => clearTimeout(bekle)
  }, [asama, baslat])

  if (asama === 'yok') return null
  if (asama === 'geriSay') return <GeriSayim baslat={baslat} />
  return (
    <View style={[stiller.perde, { backgroundColor: renk.bg }]} testID="ota-perde">
      <ActivityIndicator size="large" />
      {asama !== 'kontrol' && (
        <>
          <Metin sayi style={{ fontWeight: font.weight.semibold, textAlign: 'center' }}>
            {`Yeni sürüm yükleniyor${ilerlemeMetni(ilerleme)}`}
          </Metin>
          <Metin style={{ textAlign: 'center' }} tur="dipnot">
            Birkaç saniye sürer, uygulama kendiliğinden açılır.
          </Metin>
        </>
      )}
      {arkaPlanaAlinir && (
        <Dugme
          baslik="Arka plana al"
          onPress={() => setPerdeKalkti(true)}
          testID="ota-arka-plan"
          tur="sade"
        />
      )}
    </View>
  )
}

function useGecenSure(suruyor: boolean): number {
  const [simdi, setSimdi] = useState(Date.now)
  useEffect(() => {
    if (!suruyor) return
    const saat = setInterval(() => setSimdi(Date.now()), SAAT_ADIMI_MS)
    return () => clearInterval(saat)
  }, [suruyor])
  return simdi - BASLANGIC
}

const DUYURU = `Yeni sürüm hazır. Uygulama ${GERI_SAYIM_SN} saniye içinde yeniden başlatılacak.`

/** The app restarts by itself soon, but never while the lock screen is up, or at the cost of somebody's work. */
function GeriSayim({ baslat }: { baslat: () => void }) {
  const serbest = useKilitSerbest()
  const [iptal, setIptal] = useState(false)
  const [kalan, setKalan] = useState(GERI_SAYIM_SN)
  const yarimIs = useYarimIsVar()
  const gonderiliyor = useIsMutating() > 0
  const suruyor = serbest && !iptal && !yarimIs && !gonderiliyor
  useDuyuru(suruyor ? DUYURU : null, true)

  useEffect(() => {
    if (!suruyor) return
    const saat = setInterval(() => setKalan((sn) => Math.max(sn - 1, 0)), 1000)
    return () => clearInterval(saat)
  }, [suruyor])

  useEffect(() => {
    if (kalan === 0) baslat()
  }, [kalan, baslat])

  const bant = useMemo(
    () =>
      suruyor && (
        <UstBant
          baslik="Yeni sürüm hazır"
          metin={`${kalan} sn sonra yeniden başlatılacak`}
          metinID="ota-sayac"
          simge="arrow.clockwise"
          testID="ota-yeni"
        >
          <Dugme
            baslik="İptal"
            onPress={() => setIptal(true)}
            ref={okuyucuyuGetir}
            testID="ota-iptal"
            tur="sade"
          />
          <Dugme baslik="Şimdi başlat" onPress={baslat} testID="ota-baslat" />
        </UstBant>
      ),
    [suruyor, kalan, baslat],
  )
  useUstBant(bant)
  return null
}

const stiller = StyleSheet.create({
  perde: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    gap: space[3],
    justifyContent: 'center',
    padding: space[6],
  },
})
