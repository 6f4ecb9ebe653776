import {
  type PropsWithChildren,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { View, type ViewInstance } from 'react-native'
import { useKilitSerbest } from '@/features/keys'
import { altindakiniKapat } from '@/platform/sayfa'
import { tercih, useOturum } from '@/session'
import {
  gorenleriCoz,
  TanitimBaglamiKabi,
  type TanitimTuru,
  tanitimBitti,
  tanitimKarari,
} from '../../tanitim'
import { useHesapEkrani } from '../useHesapEkrani'
import { IsletmeSonu } from './IsletmeSonu'
import { MisafirTanitimi } from './MisafirTanitimi'
import { TanitimKatmani } from './TanitimKatmani'

interface Gorenler {
  misafirGoruldu: boolean
  isletmeGorenler: string[]
}

/** Shows the intro over the app, once to whom it is for and again when a screen asks. */
export function TanitimSaglayici({
  isletmeModu,
  children,
}: PropsWithChildren<{ isletmeModu: boolean }>) {
  const kullaniciId = useOturum().kullanici?.id ?? null
  const serbest = useKilitSerbest()
  const hesapta = useHesapEkrani()
  const [gorenler, setGorenler] = useState<Gorenler | null>(null)
  const [istenen, goster] = useState<TanitimTuru | null>(null)

  useEffect(() => {
    goreniOku().then(setGorenler)
  }, [])

  const tur = tanitimKarari({
    hazir: gorenler !== null,
    serbest: serbest && !hesapta,
    isletmeModu,
    kullaniciId,
    misafirGoruldu: gorenler?.misafirGoruldu ?? false,
    isletmeGorenler: gorenler?.isletmeGorenler ?? [],
    istenen,
  })

  function kapat() {
    if (!tur || !gorenler) return
    const isletmeGorenler = tanitimBitti(tur, kullaniciId, gorenler.isletmeGorenler)
    goster(null)
    setGorenler({ misafirGoruldu: true, isletmeGorenler })
    tercih.yaz('tanitim', '1').catch(() => {})
    tercih.yaz('isletmeTanitimi', JSON.stringify(isletmeGorenler)).catch(() => {})
  }

  const alttaki = useRef<ViewInstance>(null)
  useLayoutEffect(() => altindakiniKapat(alttaki.current, tur !== null), [tur])

  const baglam = useMemo(() => ({ goster }), [])
  return (
    <TanitimBaglamiKabi value={baglam}>
      <View aria-hidden={tur !== null} ref={alttaki} style={{ flex: 1 }}>
        {children}
      </View>
      {tur === 'misafir' && <MisafirTanitimi isletmeModu={isletmeModu} kapat={kapat} />}
      {tur === 'isletme' && (
        <TanitimKatmani kapat={kapat} tur={tur}>
          <IsletmeSonu kapat={kapat} />
        </TanitimKatmani>
      )}
    </TanitimBaglamiKabi>
  )
}

async function goreniOku(): Promise<Gorenler> {
  const [tanitim, isletmeTanitimi] = await Promise.all([
    // Over a start that has failed it would hide what to do.
    tercih.oku('tanitim').catch(() => '1'),
    tercih.oku('isletmeTanitimi').catch(() => null),
  ])
  return { misafirGoruldu: tanitim === '1', isletmeGorenler: gorenleriCoz(isletmeTanitimi) }
}
