import { useState } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'
import { radius, space } from '@/design'
import { type Kimlik, SERVIS_FOTO_SINIRI, type ServisKaydi, servisAcik } from '@/domain'
import { fotoSil, useFotoAl } from '@/features/documents'
import { useKanal } from '@/features/records'
import { eminMi } from '@/platform/soru'
import { cevapsiz } from '@/session'
import {
  Basilan,
  Bekleme,
  Dugme,
  FormHatasi,
  Grup,
  HataSatiri,
  Kart,
  Pencere,
  Pressable,
  useOnde,
  useTema,
  useYazma,
  YanYana,
} from '@/ui'
import { kayitAnahtari, useYazilaniGoster } from '../sorgular'
import { useFotoGonderici, useGidenFotolar, useGirisFotolari } from './ekler'

/** How the phone looked as it came in. Nobody can take such a photo back later. */
export function GirisFotolari({ kayit }: { kayit: ServisKaydi }) {
  const { id, status, photos } = kayit
  const { adresler, okuma } = useGirisFotolari(id, photos)
  const { gidenler } = useGidenFotolar(id)
  const kapali = !servisAcik(status)
  const adet = photos.length + gidenler.length
  if (kapali && !adet) return null
  return (
    <Grup
      baslik={`Giriş fotoğrafları (${photos.length}/${SERVIS_FOTO_SINIRI})`}
      not={
        kapali
          ? undefined
          : 'Cihazın alındığı andaki hâli; telefonda şifrelenir, sonradan silinmez.'
      }
    >
      <Kart testID="servis-fotolar">
        {adet > 0 && (
          <Fotolar adresler={adresler} gelir={!okuma.isLoadingError} gidenler={gidenler} />
        )}
        {okuma.isLoadingError && <Bekleme okumalar={[okuma]} />}
        <FotoEkle dolu={kapali || adet >= SERVIS_FOTO_SINIRI} kayitId={id} />
      </Kart>
    </Grup>
  )
}

const GITMEDI = {
  baslik: 'Giriş fotoğrafı yüklenemedi',
  metin: 'Servis kaydına çektiğiniz fotoğraf gönderilemedi. Vazgeçerseniz silinir.',
  eylem: 'Yeniden dene',
  zararsiz: true,
}

/** While its repair is in front, a photo goes up by itself once the line is back. */
const HAT_ARASI_MS = 5000

const bekle = (ms: number) => new Promise((gec) => setTimeout(gec, ms))

function FotoEkle({ kayitId, dolu }: { kayitId: string; dolu: boolean }) {
  const { isletmeId } = useKanal()
  const fotoGonder = useFotoGonderici(kayitId)
  const { gidenler, gidiyor, gitti } = useGidenFotolar(kayitId)
  const goster = useYazilaniGoster(kayitId)
  const onde = useOnde()
  // The phone may be opened by the time that it could be taken again.
  const gonder = async (adres: string): Promise<Kimlik> => {
    try {
      return await fotoGonder(adres)
    } catch (hata) {
      // A server that fails over this photo does so again.
      if (onde.current && cevapsiz(hata) && hata.durum !== 500) await bekle(HAT_ARASI_MS)
      // Whoever does something else sees no error here.
      else if (onde.current || !(await eminMi(GITMEDI))) throw hata
      return gonder(adres)
    }
  }
  const ekleme = useYazma(
    async (adres: string) => {
      try {
        const foto = await gonder(adres)
        goster(({ photos }) =>
          photos.some(({ id }) => id === foto.id) ? {} : { photos: [...photos, foto] },
        )
      } finally {
        gitti(adres)
        fotoSil(adres)
      }
    },
    kayitAnahtari(isletmeId, kayitId),
    { gosterir: true, konu: null },
  )
  const { fotoAl, hata } = useFotoAl(`servis ${kayitId}`, (adres) => {
    gidiyor(adres)
    ekleme.mutate(adres)
  })
  // Cheap phones close the app behind the camera, and what is still going up would be lost.
  const mesgul = gidenler.length > 0
  return (
    <>
      {!dolu && (
        <YanYana oranlar={[3, 2]}>
          <Dugme
            baslik={mesgul ? 'Yükleniyor' : 'Fotoğraf çek'}
            mesgul={mesgul}
            onPress={() => fotoAl('kamera')}
            simge="camera"
            testID="servis-foto-cek"
            tur="ikincil"
          />
          <Dugme
            baslik="Seç"
            devreDisi={mesgul}
            onPress={() => fotoAl('galeri')}
            simge="photo.on.rectangle"
            testID="servis-foto-sec"
            tur="ikincil"
          />
        </YanYana>
      )}
      {hata && <HataSatiri>{hata}</HataSatiri>}
      <FormHatasi hata={ekleme.error} />
    </>
  )
}

interface FotolarProps {
  /** Those that aren't here yet are undefined. */
  adresler: readonly (string | undefined)[]
  gelir: boolean
  gidenler: readonly string[]
}

function Fotolar({ adresler, gelir, gidenler }: FotolarProps) {
  const { renk } = useTema()
  const [buyuk, setBuyuk] = useState<string>()
  const kapat = () => setBuyuk(undefined)
  const zemin = { backgroundColor: renk.surfaceAlt }
  return (
    <View style={SIRA}>
      {adresler.map((adres, sira) =>
        adres ? (
          <Basilan
            aria-label={`Giriş fotoğrafı ${sira + 1}, büyüt`}
            // biome-ignore lint/suspicious/noArrayIndexKey: photos only ever join at the end.
            key={sira}
            onPress={() => setBuyuk(adres)}
            role="button"
            stil={() => [KUCUK_RESIM, zemin]}
            testID={`servis-foto-${sira}`}
          >
            <Resim adres={adres} />
          </Basilan>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: photos only ever join at the end.
          <View key={sira} style={[KUCUK_RESIM, ORTADA, zemin]}>
            {gelir && (
              <ActivityIndicator accessibilityLabel={`Giriş fotoğrafı ${sira + 1} geliyor`} />
            )}
          </View>
        ),
      )}
      {gidenler.map((adres) => (
        <View key={adres} style={[KUCUK_RESIM, zemin]} testID="servis-foto-gidiyor">
          <Resim adres={adres} soluk />
          <View style={[StyleSheet.absoluteFill, ORTADA]}>
            <ActivityIndicator accessibilityLabel="Fotoğraf yükleniyor" />
          </View>
        </View>
      ))}
      <Pencere acik={buyuk !== undefined} kapat={kapat} tur="perde">
        <Pressable
          aria-label="Kapat"
          onPress={kapat}
          role="button"
          style={PERDE}
          testID="servis-foto-kapat"
        >
          <Image
            resizeMode="contain"
            source={{ uri: buyuk }}
            style={{ height: '80%', width: '100%' }}
          />
        </Pressable>
      </Pencere>
    </View>
  )
}

const Resim = ({ adres, soluk }: { adres: string; soluk?: boolean }) => (
  <Image
    fadeDuration={0}
    resizeMethod="resize"
    source={{ uri: adres }}
    style={{ height: '100%', opacity: soluk ? 0.4 : 1, width: '100%' }}
  />
)

const ORTADA = { alignItems: 'center', justifyContent: 'center' } as const

/** Four of them fit on a line of most phones. */
const SIRA = { flexDirection: 'row', flexWrap: 'wrap', gap: space[1] } as const

const KUCUK_RESIM = {
  borderRadius: radius.tile,
  height: 76,
  overflow: 'hidden',
  width: 76,
} as const

const PERDE = {
  backgroundColor: 'rgba(0, 0, 0, 0.92)',
  flex: 1,
  justifyContent: 'center',
} as const
