import { ActivityIndicator, Image, View } from 'react-native'
import { PLACE_PHOTO_MAX_BYTES } from '@/contract/metinler'
import { font, radius, space } from '@/design'
import type { SahipGorunumu } from '@/domain'
import { Disari } from '@/features/keys'
import { dosyaOku, secimiSil } from '@/platform/dosya'
import { resmiKucult } from '@/platform/resim'
import { eminMi } from '@/platform/soru'
import {
  Basilan,
  Dugme,
  FormHatasi,
  Grup,
  HataSatiri,
  Metin,
  Satir,
  Simge,
  useKonusuzIs,
  useTema,
} from '@/ui'
import { fotoAdresi } from '../fotoAdresi'
import { useSahipIslemleri } from './sorgular'

export function Fotograflar({ yer }: { yer: SahipGorunumu }) {
  const { id, photos, photoLimit } = yer
  const { fotoSil } = useSahipIslemleri(id)
  const ekleme = useFotoEkle(id)

  async function sil(fotoId: string) {
    const emin = await eminMi({
      baslik: 'Fotoğraf silinsin mi?',
      metin: 'Dükkân sayfasından hemen kalkar.',
      eylem: 'Sil',
    })
    if (emin) fotoSil.mutate(fotoId)
  }
  return (
    <>
      <Grup
        baslik="Fotoğraflar"
        not={`En çok ${photoLimit} fotoğraf, tanesi 5 MB. İlki dükkân sayfasında en başta görünür.`}
      >
        {photos.length === 0 && (
          <Satir
            alt="Vitrin ya da dükkân içi fotoğrafı müşteriye güven verir"
            baslik="Henüz fotoğraf yok"
            simge="photo"
          />
        )}
        <View style={SIRA}>
          {photos.map((foto, sira) => (
            <Foto
              adres={fotoAdresi(id, foto.id)}
              key={foto.id}
              sil={() => sil(foto.id)}
              siliniyor={fotoSil.isPending}
              sira={sira + 1}
            />
          ))}
          {photos.length < photoLimit && (
            <EkleKarosu ekle={ekleme.ekle} yukleniyor={ekleme.yukleniyor} />
          )}
        </View>
      </Grup>
      {ekleme.buyuk ? (
        <HataSatiri>Fotoğraf 5 MB'tan büyük olamaz.</HataSatiri>
      ) : (
        <FormHatasi hata={ekleme.hata ?? fotoSil.error} />
      )}
    </>
  )
}

interface FotoProps {
  adres: string
  /** From 1. */
  sira: number
  sil: () => void
  siliniyor: boolean
}

function Foto({ adres, sira, sil, siliniyor }: FotoProps) {
  const { renk } = useTema()
  return (
    <View style={{ gap: space[1] }}>
      <Image
        accessible
        aria-label={`Dükkân fotoğrafı ${sira}`}
        source={{ uri: adres }}
        style={[KARO, { backgroundColor: renk.surfaceAlt }]}
        testID="duzenle-foto"
      />
      {/* Its own box, so that the small button stands in the middle. */}
      <View style={{ alignSelf: 'center' }}>
        <Dugme
          baslik="Sil"
          devreDisi={siliniyor}
          etiket={`Fotoğraf ${sira} sil`}
          kucuk
          onPress={sil}
          testID={`duzenle-foto-sil-${sira}`}
          tur="yikici"
        />
      </View>
    </View>
  )
}

function EkleKarosu({ ekle, yukleniyor }: { ekle: () => void; yukleniyor: boolean }) {
  const { renk } = useTema()
  return (
    <Basilan
      aria-busy={yukleniyor}
      aria-label="Fotoğraf ekle"
      disabled={yukleniyor}
      onPress={ekle}
      role="button"
      stil={() => [KARO, EKLE, { borderColor: renk.accent }]}
      testID="duzenle-foto-ekle"
    >
      {yukleniyor ? (
        <ActivityIndicator color={renk.accent} />
      ) : (
        <>
          <Simge ad="plus" />
          <Metin style={{ color: renk.accent, fontWeight: font.weight.semibold }} tur="dipnot">
            Ekle
          </Metin>
        </>
      )}
    </Basilan>
  )
}

/** As large as the widest phone shows it. */
const BOY = { enUzun: 1600, kalite: 0.7 }

function useFotoEkle(yerId: string) {
  const { fotoEkle } = useSahipIslemleri(yerId)
  const yukleme = useKonusuzIs(async (secilen: string) => {
    // What can't be read here is for the server to judge.
    const kucuk = await resmiKucult(secilen, BOY).catch(() => secilen)
    try {
      const bayt = await dosyaOku(kucuk)
      if (bayt.length > PLACE_PHOTO_MAX_BYTES) return 'buyuk'
      await fotoEkle.mutateAsync(bayt)
    } finally {
      // The copies have served their purpose, and whoever tries again picks anew.
      for (const adres of new Set([secilen, kucuk])) void secimiSil(adres).catch(() => {})
    }
  })
  const secim = useKonusuzIs(async () => {
    const foto = (await Disari.galeri(BOY)).assets?.[0]
    if (foto) yukleme.mutate(foto.uri)
  })
  return {
    ekle: () => secim.mutate(),
    yukleniyor: yukleme.isPending,
    buyuk: yukleme.data === 'buyuk',
    hata: yukleme.error ?? secim.error,
  }
}

const KARO = { borderRadius: radius.control, height: 96, width: 96 } as const

const EKLE = {
  alignItems: 'center',
  borderStyle: 'dashed',
  borderWidth: 1.5,
  gap: 4,
  justifyContent: 'center',
} as const

const SIRA = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[3],
  padding: space[4],
} as const
