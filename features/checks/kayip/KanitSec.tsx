import { Disari } from '@/features/keys'
import { SAYFA_FOTOSU } from '@/platform/fotoBoyu'
import { FormHatasi, HataSatiri, Metin, SatirGrubu, useKonusuzIs } from '@/ui'
import { fotografSec } from '../tarayici/fotograf'
import { type Kanit, KanitBuyuk, kanitAcik, kanitAl } from './kanit'

const BOY = { ...SAYFA_FOTOSU, kalite: 0.6 }

interface Props {
  kanit: Kanit | undefined
  degisti: (kanit: Kanit | undefined) => void
  /** Said where the photo is missing. */
  hata?: string
}

/** Takes the photo of an official paper. Only its being there is shown. */
export function KanitSec({ kanit, degisti, hata }: Props) {
  const secim = useKonusuzIs(async (kaynak: 'kamera' | 'galeri') => {
    if (kaynak === 'kamera' && !(await Disari.cekimIzni())) return 'izinYok'
    const uri = await (kaynak === 'kamera' ? fotografCek() : fotografSec(BOY))
    if (uri) degisti(await kanitAl(uri))
  })
  if (!kanitAcik) {
    return (
      <>
        <Metin tur="dipnot">Belge fotoğrafı yükleme şu an kapalı.</Metin>
        {hata && <HataSatiri>{hata}</HataSatiri>}
      </>
    )
  }
  return (
    <>
      <SatirGrubu
        baslik="Tutanak fotoğrafı"
        hata={
          secim.data === 'izinYok' ? 'Kamera izni verilmedi. Fotoğraflardan seçebilirsiniz.' : hata
        }
        not="Fotoğraf telefonda şifrelenir; yalnız platform inceleme ekibi açabilir, karardan 30 gün sonra silinir."
        satirlar={
          kanit
            ? [
                { baslik: 'Fotoğraf eklendi', simge: 'checkmark.circle.fill', testID: 'kanit-var' },
                {
                  baslik: 'Kaldır',
                  onPress: () => degisti(undefined),
                  simge: 'trash',
                  testID: 'kanit-kaldir',
                  yikici: true,
                },
              ]
            : [
                {
                  baslik: 'Fotoğrafını çek',
                  onPress: () => secim.mutate('kamera'),
                  simge: 'camera',
                  testID: 'kanit-kamera',
                },
                {
                  baslik: 'Fotoğraflardan seç',
                  onPress: () => secim.mutate('galeri'),
                  simge: 'photo.on.rectangle',
                  testID: 'kanit-galeri',
                },
              ]
        }
      />
      {secim.error instanceof KanitBuyuk ? (
        <HataSatiri>{secim.error.message}</HataSatiri>
      ) : (
        <FormHatasi hata={secim.error} />
      )}
    </>
  )
}

async function fotografCek(): Promise<string | undefined> {
  return (await Disari.kamera(BOY)).assets?.[0]?.uri
}
