import {
  DarkTheme,
  DefaultTheme,
  type Href,
  ThemeProvider,
  useGlobalSearchParams,
  usePathname,
  useRouter,
} from 'expo-router'
import { StatusBar } from 'expo-status-bar'
import { useEffect, useMemo, useState } from 'react'
import { hazirla } from '@/crypto'
import { useBelgeleriKapat } from '@/features/documents'
import { acilisEkraniniGizle } from '@/platform/acilis'
import { baglantiDinle, ilkBaglanti } from '@/platform/baglanti'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { useIsletmeBaglami, useOturum } from '@/session'
import { HataSiniri, OkuyucuAlani, useTema } from '@/ui'
import { acilisBitti } from '../acilis'
import { AcikYol } from '../gezinti'
import { AyrilikBandi } from './AyrilikBandi'
import { type Bolum, useBolum, YUVA } from './bolum'
import { KapananOturum } from './KapananOturum'
import { baglantidanKaynak, magazadanKaynak, olcumYap } from './kaynakOlcumu'
import { KURULMA_MS } from './kurulma'
import { PushDinleyici } from './PushDinleyici'
import { TanitimSaglayici } from './tanitim/TanitimSaglayici'
import { YarimKod } from './YarimKod'
import { useKurulum, Yigin, Zemin } from './Yigin'

const OLCUM_MS = 500

/** Waits until it is known who uses the app, and for what, and then shows them their part of it. */
export function Gezinme() {
  const { durum, sorulabilir } = useOturum()
  const baglam = useIsletmeBaglami()
  const kriptoHazir = useKripto(sorulabilir)
  // Lives here, for each new try to reach the server takes down what is below.
  const acilamayan = useState<Href | null>(null)
  // No navigator exists before that, so that none has to be corrected.
  if (durum === 'aciliyor' || baglam.yukleniyor || !kriptoHazir) return <Zemin />
  return <HazirGezinme acilamayan={acilamayan} />
}

/** Whether the sealing library is there. Guests have nothing to seal, so they don't wait for it. */
function useKripto(gerekli: boolean): boolean {
  const [hazir, setHazir] = useState(false)
  useEffect(() => {
    if (gerekli) hazirla().then(() => setHazir(true))
  }, [gerekli])
  return hazir || !gerekli
}

interface Props {
  /** What a link should have opened while there was no line. */
  acilamayan: [Href | null, (yol: Href | null) => void]
}

function HazirGezinme({ acilamayan }: Props) {
  const bolum = useBolum()
  const { koyu } = useTema()
  const isletmeModu = bolum === 'isletme'
  const { kurulu, yenilenir } = useKurulum(bolum)
  useEffect(() => {
    acilisEkraniniGizle()
    acilisBitti()
  }, [])
  useKaynakOlcumu()
  useSonrakiYol(bolum, kurulu)
  useAcilamayanBaglanti(bolum, kurulu, acilamayan)
  useBelgeleriKapat()

  return (
    <ThemeProvider value={useGezinmeTemasi()}>
      <StatusBar style={koyu ? 'light' : 'dark'} />
      <AcikYol />
      <TanitimSaglayici isletmeModu={isletmeModu}>
        {yenilenir ? (
          <Zemin />
        ) : (
          <HataSiniri tam>
            <Yigin bolum={bolum} />
          </HataSiniri>
        )}
      </TanitimSaglayici>
      <PushDinleyici bolum={bolum} kurulu={kurulu} />
      <OkuyucuAlani />
      <YarimKod />
      <AyrilikBandi />
      <KapananOturum />
    </ThemeProvider>
  )
}

function useGezinmeTemasi() {
  const { renk, koyu } = useTema()
  return useMemo(() => {
    const temel = koyu ? DarkTheme : DefaultTheme
    const colors = {
      primary: renk.accent,
      background: renk.bg,
      card: renk.surface,
      text: renk.text,
      border: renk.separator,
      notification: renk.danger,
    }
    return { ...temel, colors: { ...temel.colors, ...colors } }
  }, [renk, koyu])
}

function useKaynakOlcumu() {
  const { api, kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? null

  useEffect(() => {
    // Nobody waits for it, so the first screen comes first.
    const bekle = setTimeout(() => olcumYap(api, kullaniciId), OLCUM_MS)
    const birak = durumDinle((durum) => {
      if (durum === 'active') olcumYap(api, kullaniciId)
    })
    return () => {
      clearTimeout(bekle)
      birak()
    }
  }, [api, kullaniciId])

  useEffect(() => {
    baglantidanKaynak(api, ilkBaglanti())
      .then(() => magazadanKaynak(api))
      .catch(() => {})
    return baglantiDinle((adres) => baglantidanKaynak(api, adres))
  }, [api])
}

/** A link that was opened without a line leads to its screen once the line is back. */
function useAcilamayanBaglanti(
  bolum: Bolum,
  kurulu: boolean,
  [acilamayan, sec]: Props['acilamayan'],
) {
  const router = useRouter()
  const yol = usePathname()
  const sorgu = useGlobalSearchParams()
  const baglantisiz = bolum === 'baglantisiz'

  // biome-ignore lint/correctness/useExhaustiveDependencies: the first path is the link's own.
  useEffect(() => {
    const evde = yol === YUVA.isletme || yol === YUVA.baglantisiz
    if (baglantisiz && !evde) sec({ pathname: yol, params: sorgu } as Href)
  }, [])

  // Until the shops are known, an owner may pass for a customer.
  const { isletmeler } = useIsletmeBaglami()
  const belli = useOturum().durum === 'girisYok' || isletmeler !== undefined
  const yerinde = belli && kurulu && (bolum === 'isletme' || bolum === 'misafir')
  const acilir = acilamayan !== null && yerinde
  useEffect(() => {
    if (!acilir) return
    const bekle = setTimeout(() => {
      sec(null)
      router.navigate(acilamayan, { withAnchor: true })
    }, KURULMA_MS)
    return () => clearTimeout(bekle)
  }, [acilir, acilamayan, sec, router])
}

/** Opens what a guest wanted before signing in, unless they turn out to be at work in their shop. */
function useSonrakiYol(bolum: Bolum, kurulu: boolean) {
  const { durum, sonrakiYol, sonrakiYolSec } = useOturum()
  const router = useRouter()
  useEffect(() => {
    // Without a connection nobody knows yet what they are.
    if (durum !== 'acik' || !sonrakiYol || bolum === 'baglantisiz') return
    if (bolum !== 'misafir') return sonrakiYolSec(null)
    if (!kurulu) return
    const bekle = setTimeout(() => {
      sonrakiYolSec(null)
      router.navigate(sonrakiYol, { withAnchor: true })
    }, KURULMA_MS)
    return () => clearTimeout(bekle)
  }, [durum, sonrakiYol, sonrakiYolSec, bolum, kurulu, router])
}
