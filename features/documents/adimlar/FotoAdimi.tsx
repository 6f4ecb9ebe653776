import { useContext } from 'react'
import { Image, View } from 'react-native'
import { hitTarget, radius, type SimgeAdi, space } from '@/design'
import { FOTO_ACILARI } from '@/domain'
import { Basilan, Dugme, Grup, HataSatiri, Metin, Simge, useTema } from '@/ui'
import type { AdimProps } from './adim'
import { cihazFotolari, FotoSahibi, fotoSil, useFotoAl } from './foto'

/** Photos of the phone from its four sides. */
export function FotoAdimi({ t, set }: AdimProps) {
  const { fotolar } = t
  const koy = (adres: string | null, yer: number) =>
    set((eski) => ({
      ...eski,
      fotolar: eski.fotolar.map((foto, sira) => (sira === yer ? adres : foto)),
    }))
  const { fotoAl, hata } = useFotoAl(cihazFotolari(useContext(FotoSahibi), t), koy)
  return (
    <>
      <Grup
        baslik="Cihaz fotoğrafları (isteğe bağlı)"
        not="Fotoğraflar telefonda şifrelenir; belgeye bağlanır."
      >
        {FOTO_ACILARI.map((aci, yer) => (
          <FotoSatiri
            aci={aci}
            al={(kaynak) => fotoAl(kaynak, yer)}
            foto={fotolar[yer] ?? null}
            kaldir={() => {
              fotoSil(fotolar[yer])
              koy(null, yer)
            }}
            key={aci}
            testID={`foto-${yer}`}
          />
        ))}
      </Grup>
      {hata && <HataSatiri>{hata}</HataSatiri>}
    </>
  )
}

type SatirProps = {
  aci: string
  foto: string | null
  al: (kaynak: 'kamera' | 'galeri') => void
  kaldir: () => void
  testID: string
}

function FotoSatiri({ aci, foto, al, kaldir, testID }: SatirProps) {
  const { renk } = useTema()
  return (
    <View style={SATIR} testID={testID}>
      <View style={[RESIM, { backgroundColor: renk.surfaceAlt }]}>
        {foto ? (
          <Image
            accessible
            aria-label={`${aci} fotoğrafı`}
            // Android would decode the whole photo first, and then fade it in.
            fadeDuration={0}
            resizeMethod="resize"
            source={{ uri: foto }}
            style={{ height: '100%', width: '100%' }}
          />
        ) : (
          <Simge ad="iphone" boyut={22} renk={renk.textTertiary} />
        )}
      </View>
      <Metin style={{ flex: 1 }}>{aci}</Metin>
      {foto ? (
        // Its own box, so that the small button stands in the middle.
        <View>
          <Dugme
            baslik="Kaldır"
            etiket={`${aci}: kaldır`}
            kucuk
            onPress={kaldir}
            testID={`${testID}-kaldir`}
            tur="yikici"
          />
        </View>
      ) : (
        <>
          <SimgeDugmesi
            ad="camera"
            etiket={`${aci}: kamerayla çek`}
            onPress={() => al('kamera')}
            testID={`${testID}-kamera`}
          />
          <SimgeDugmesi
            ad="photo.on.rectangle"
            etiket={`${aci}: fotoğraflardan seç`}
            onPress={() => al('galeri')}
            testID={`${testID}-galeri`}
          />
        </>
      )}
    </View>
  )
}

type DugmeProps = { ad: SimgeAdi; etiket: string; onPress: () => void; testID: string }

function SimgeDugmesi({ ad, etiket, onPress, testID }: DugmeProps) {
  const { renk } = useTema()
  return (
    <Basilan
      aria-label={etiket}
      onPress={onPress}
      role="button"
      stil={(basili) => [
        SIMGE_DUGMESI,
        { backgroundColor: renk.accentSoft, opacity: basili ? 0.75 : 1 },
      ]}
      testID={testID}
    >
      <Simge ad={ad} renk={renk.accent} />
    </Basilan>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  paddingHorizontal: space[4],
  paddingVertical: space[2],
} as const

const RESIM = {
  alignItems: 'center',
  borderRadius: radius.tile,
  height: 64,
  justifyContent: 'center',
  overflow: 'hidden',
  width: 48,
} as const

const SIMGE_DUGMESI = {
  alignItems: 'center',
  borderRadius: radius.control,
  height: hitTarget,
  justifyContent: 'center',
  width: hitTarget,
} as const
