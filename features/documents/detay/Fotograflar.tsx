import { useState } from 'react'
import { Image, View } from 'react-native'
import { space } from '@/design'
import { FormHatasi, SatirGrubu, useKonusuzIs, useTema, Yukleniyor } from '@/ui'
import { type Kagit, topluMu } from '../kagitlar'
import { KimlikFotosuSilme } from './KimlikFotosuSilme'
import { onEk } from './kagit'
import { useGorselOku } from './sorgular'

type Props = {
  kagit: Kagit
  /** This phone can read the paper. */
  acik: boolean
}

/** The photos of a paper, opened when asked for and gone with the screen. */
export function Fotograflar({ kagit, acik }: Props) {
  const cihazinkiler = topluMu(kagit) ? [] : kagit.files.photos
  const { gorseller, ac } = useGorseller(kagit, cihazinkiler)
  return (
    <>
      {acik && (
        <SatirGrubu
          baslik={topluMu(kagit) ? 'Kimlik' : 'Fotoğraflar'}
          not="Her açılış kayda geçer."
          satirlar={[
            cihazinkiler.length > 0 && {
              baslik: `Cihaz fotoğrafları (${cihazinkiler.length})`,
              onPress: () => ac.mutate('foto'),
              simge: 'photo.stack',
              testID: `${onEk(kagit)}-fotolar`,
            },
            Boolean(kagit.files.idPhoto) && {
              alt: 'Müşterinin açık rızasıyla',
              baslik: 'Kimlik fotoğrafı',
              onPress: () => ac.mutate('kimlik'),
              simge: 'person.text.rectangle',
              testID: `${onEk(kagit)}-kimlik`,
            },
          ]}
        />
      )}
      <KimlikFotosuSilme kagit={kagit} />
      <Gorseller gorseller={gorseller} toplu={topluMu(kagit)} />
      {ac.isPending && <Yukleniyor />}
      <FormHatasi hata={ac.error} />
    </>
  )
}

interface Gorsel {
  ad: string
  adres: string
}

function useGorseller(kagit: Kagit, cihazinkiler: readonly string[]) {
  const { idPhoto } = kagit.files
  const [gelenler, setGelenler] = useState<Readonly<Record<string, string>>>({})
  const oku = useGorselOku(kagit, (dosya, adres) =>
    setGelenler((simdi) => ({ ...simdi, [dosya]: adres })),
  )
  const ac = useKonusuzIs((ne: 'foto' | 'kimlik') => {
    const istenenler = ne === 'foto' ? cihazinkiler : idPhoto ? [idPhoto] : []
    return oku(
      ne,
      istenenler.filter((dosya) => !gelenler[dosya]),
    )
  })
  const gorsel = (ad: string, dosya: string | null): Gorsel[] => {
    const adres = dosya && gelenler[dosya]
    return adres ? [{ ad, adres }] : []
  }
  return {
    gorseller: [
      ...cihazinkiler.flatMap((dosya, sira) => gorsel(`Cihaz fotoğrafı ${sira + 1}`, dosya)),
      // Once it is deleted, on whatever phone, nobody goes on looking at it.
      ...gorsel('Kimlik fotoğrafı', idPhoto),
    ],
    ac,
  }
}

function Gorseller({ gorseller, toplu }: { gorseller: readonly Gorsel[]; toplu: boolean }) {
  const { renk } = useTema()
  if (!gorseller.length) return null
  return (
    <View style={GORSELLER}>
      {gorseller.map(({ ad, adres }, sira) => (
        <Image
          accessible
          aria-label={ad}
          key={ad}
          // An ID card lies across, and all of it has to be read.
          resizeMode="contain"
          source={{ uri: adres }}
          style={{
            aspectRatio: 0.75,
            backgroundColor: renk.surfaceAlt,
            borderRadius: 10,
            width: toplu ? '60%' : '48%',
          }}
          testID={toplu ? 'toplu-kimlik-gorsel' : `detay-gorsel-${sira}`}
        />
      ))}
    </View>
  )
}

const GORSELLER = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
  rowGap: space[3],
} as const
