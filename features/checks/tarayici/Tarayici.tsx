import { useRef, useState } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { type CanliOkuma, type ImeiReading, type OkutKipi, TUM_ALAN } from '@/domain'
import type { KodTuru } from '@/platform/kamera'
import { type CanliTarayici, canliTarayici, metinTanimaVar } from '@/platform/metinTanima'
import { Secim, TextInput } from '@/ui'
import { URUN_KODLARI } from './BarkodTarayici'
import { Cerceve } from './Cerceve'
import { HAKKINDA_EKRANI } from './fotograf'
import { KameraDugmeleri } from './KameraDugmeleri'
import { KameraPenceresi, KameraSayfasi } from './KameraSayfasi'
import { KameraAcilamadi } from './KameraYerine'
import { KodKamerasi } from './KodKamerasi'
import { type DigerKodlar, type Tarama, type TaramaHedefi, taramaBaslat } from './tarama'
import { useFotoOkuma } from './useFotoOkuma'

type Props = {
  acik: boolean
  kapat: () => void
  /** Hears the first phone. The screen closes the scanner then. */
  bulundu: (sonuc: ImeiReading) => void
  /** Reads on: each phone is heard once, until the screen closes the scanner. */
  surekli?: boolean
  /** Stands under the picture while the scanner has nothing to say itself. */
  mesaj?: string
  diger?: DigerKodlar
}

/** The camera that reads IMEIs from barcodes and print, and other codes for screens that want them. */
export function Tarayici({ acik, ...tarama }: Props) {
  return (
    <KameraPenceresi acik={acik} kapat={tarama.kapat}>
      <TaramaEkrani {...tarama} />
    </KameraPenceresi>
  )
}

function TaramaEkrani({ kapat, bulundu, surekli, mesaj, diger }: Omit<Props, 'acik'>) {
  const [tarama] = useState(() => taramaBaslat(surekli))
  const [kip, setKip] = useState<OkutKipi>('cihaz')
  const [uyari, setUyari] = useState<string | null>(null)
  const hedef = { bulundu, diger, uyar: setUyari }

  function kipSec(yeni: OkutKipi) {
    setKip(yeni)
    setUyari(null)
    tarama.kipDegisti()
  }

  return (
    <>
      {diger && <OkuyucuDinleyici okundu={(metin) => tarama.okuyucu(hedef, metin)} />}
      <KameraSayfasi
        kapat={kapat}
        mesaj={uyari ?? mesaj ?? yonlendirme(kip, diger)}
        okunan={diger ? 'Barkod ve karekod' : 'IMEI barkodunu ya da yazısını'}
        secim={
          diger?.urun && (
            <Secim deger={kip} etiket="Ne okutulacak" sec={kipSec} secenekler={KIPLER} sorgu />
          )
        }
        testID="tarayici"
      >
        {kip === 'urun' ? (
          <KodKamerasi kodlar={URUN_KODLARI} okundu={(metin) => tarama.kod(hedef, metin, kip)}>
            <Cerceve baslik="Ürün barkodu" />
          </KodKamerasi>
        ) : (
          <CihazKamerasi baslik={diger ? 'Okut' : 'IMEI tara'} hedef={hedef} tarama={tarama} />
        )}
      </KameraSayfasi>
    </>
  )
}

/** Hears a hand-held reader, which types into whatever has the focus. Nothing of it is seen. */
function OkuyucuDinleyici({ okundu }: { okundu: (metin: string) => void }) {
  const alan = useRef<TextInputInstance>(null)
  return (
    <TextInput
      aria-label="Barkod okuyucu"
      autoCapitalize="none"
      autoComplete="off"
      autoCorrect={false}
      autoFocus
      blurOnSubmit={false}
      onSubmitEditing={({ nativeEvent }) => {
        alan.current?.clear()
        okundu(nativeEvent.text)
      }}
      ref={alan}
      showSoftInputOnFocus={false}
      style={GORUNMEZ}
      testID="tarayici-okuyucu"
    />
  )
}

const GORUNMEZ = { height: 1, opacity: 0, position: 'absolute', width: 1 } as const

const KIPLER = [
  { id: 'cihaz', ad: 'Cihaz, fatura, fiş', testID: 'tarayici-kip-cihaz' },
  { id: 'urun', ad: 'Ürün barkodu', testID: 'tarayici-kip-urun' },
] as const

const CIHAZ_KODLARI: KodTuru[] = ['code128', 'qr', 'code39', 'datamatrix']

function yonlendirme(kip: OkutKipi, diger: DigerKodlar | undefined): string {
  if (kip === 'urun') return 'Ürünün barkodunu çerçeveye alın; kasa satışına eklenir.'
  if (diger) {
    const fis = diger.servis ? ' ya da servis fişini' : ''
    return `IMEI barkodunu ya da yazısını, fatura karekodunu${fis} çerçeveye alın.`
  }
  const ekran = metinTanimaVar ? ` ya da ${HAKKINDA_EKRANI} ekranı` : ''
  return `IMEI barkodunu ya da IMEI yazısını çerçeveye alın: kutu etiketi${ekran}.`
}

type CihazProps = { baslik: string; tarama: Tarama; hedef: TaramaHedefi }

function CihazKamerasi(props: CihazProps) {
  const [canli, setCanli] = useState(canliTarayici)
  return canli ? (
    <CanliKamera {...props} canli={canli} olmadi={() => setCanli(null)} />
  ) : (
    <FotoluKamera {...props} />
  )
}

/** Reads codes as they come, and print from still pictures. */
function FotoluKamera({ baslik, tarama, hedef }: CihazProps) {
  const [hazir, setHazir] = useState(false)
  const fotografci = useFotoOkuma(hazir && metinTanimaVar, (sonuc) => tarama.yazi(hedef, sonuc))
  return (
    <KodKamerasi
      fenerli={false}
      fotografci={fotografci}
      hazir={() => setHazir(true)}
      kodlar={CIHAZ_KODLARI}
      okundu={(metin) => tarama.kod(hedef, metin, 'cihaz')}
    >
      <Cerceve baslik={baslik} />
    </KodKamerasi>
  )
}

type CanliProps = CihazProps & {
  canli: CanliTarayici
  /** This phone can't do that. Its ordinary camera may still work. */
  olmadi: () => void
}

/** Recognition that fails so many frames in a row won't come to read one. */
const OKUNMAYAN_SINIRI = 10

/** Reads codes and print frame by frame. */
function CanliKamera({ canli, olmadi, baslik, tarama, hedef }: CanliProps) {
  const ust = useSafeAreaInsets().top + space[3]
  const [alan, setAlan] = useState(TUM_ALAN)
  const [fener, setFener] = useState(false)
  const [yakin, setYakin] = useState(false)
  const [mesgul, setMesgul] = useState(false)
  const okunmayan = useRef(0)

  function okundu(kare: CanliOkuma) {
    tarama.kare(hedef, kare, alan)
    okunmayan.current = kare.okunamadi ? okunmayan.current + 1 : 0
    if (okunmayan.current === OKUNMAYAN_SINIRI) olmadi()
  }

  return (
    <>
      <canli.Gorunum
        etkin
        fener={fener}
        onDurum={({ nativeEvent: { durum } }) => {
          if (durum === 'olmadi') olmadi()
          else setMesgul(durum === 'mesgul')
        }}
        onOkuma={({ nativeEvent }) => okundu(nativeEvent)}
        style={StyleSheet.absoluteFill}
        yakin={yakin}
      />
      <Cerceve alanDegisti={setAlan} baslik={baslik} />
      <KameraDugmeleri
        fener={canli.fener ? { acik: fener, degistir: () => setFener(!fener) } : undefined}
        ust={ust}
        yakin={canli.yakinlastirma ? { acik: yakin, degistir: () => setYakin(!yakin) } : undefined}
      />
      {mesgul && (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: '#000000' }]}>
          <KameraAcilamadi />
        </View>
      )}
    </>
  )
}
