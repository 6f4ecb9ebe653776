import type { ComponentProps } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import type { KiyasTelefonu } from '@/domain'
import { Basilan, Metin, Pressable, Simge, useTema } from '@/ui'
import { ModelKucukFoto } from '../ModelFotosu'
import { type Duzen, type Sutunlar, YAN_YANA } from './duzen'
import { TelefonAdi } from './TelefonAdi'

type Props = Sutunlar &
  Duzen & {
    ac: (telefon: KiyasTelefonu) => void
    cikar: (catalogId: string) => void
    ekle: () => void
    onLayout: ComponentProps<typeof View>['onLayout']
  }

/** Whom the columns belong to. */
export function TabloBasligi(props: Props) {
  const { telefonlar, sonSutun, altAlta, yazi, ac, cikar, ekle, onLayout } = props
  const fotoVar = telefonlar.some(({ photo }) => photo)
  const fotoBoyu = telefonlar.length > 2 ? 44 : 56
  return (
    <View onLayout={onLayout} style={altAlta ? { gap: space[4] } : YAN_YANA}>
      {telefonlar.map((telefon) => (
        <View key={telefon.catalogId} style={!altAlta && SUTUN}>
          <TelefonAdi
            ac={ac}
            foto={
              fotoVar && (
                // A maker's mark is smaller than a photo, and the names stand in one line.
                <View style={{ height: fotoBoyu, justifyContent: 'center' }}>
                  <ModelKucukFoto
                    boyut={fotoBoyu}
                    logo={null}
                    marka={telefon.brand}
                    sha={telefon.photo}
                  />
                </View>
              )
            }
            stil={altAlta ? FOTO_YANDA : FOTO_USTTE}
            telefon={telefon}
            testID={`kiyas-model-${telefon.catalogId}`}
            yazi={yazi}
          />
          <Cikar cikar={cikar} telefon={telefon} />
        </View>
      ))}
      {sonSutun && (
        <View style={!altAlta && { flex: 1 }}>
          <EkleKarosu ekle={ekle} mesgul={sonSutun === 'bekle'}>
            {telefonlar.length < 3 ? 'Telefon ekle' : 'Ekle'}
          </EkleKarosu>
        </View>
      )}
    </View>
  )
}

const SUTUN = { flex: 1, justifyContent: 'space-between' } as const

const FOTO_USTTE = { gap: space[2] } as const

const FOTO_YANDA = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const

interface CikarProps {
  telefon: KiyasTelefonu
  cikar: (catalogId: string) => void
}

function Cikar({ telefon: { catalogId, brand, model }, cikar }: CikarProps) {
  const { renk } = useTema()
  return (
    <Pressable
      aria-label={`${brand} ${model} karşılaştırmadan çıkar`}
      hitSlop={4}
      onPress={() => cikar(catalogId)}
      role="button"
      style={{ alignSelf: 'flex-start', justifyContent: 'center', minHeight: hitTarget }}
      testID={`kiyas-cikar-${catalogId}`}
    >
      <View style={[HAP, { backgroundColor: renk.dangerSoft }]}>
        <Simge ad="xmark.circle" boyut={12} renk={renk.danger} />
        <Metin
          style={{
            color: renk.danger,
            fontSize: font.size.caption,
            fontWeight: font.weight.semibold,
          }}
          tur="dipnot"
        >
          Çıkar
        </Metin>
      </View>
    </Pressable>
  )
}

const HAP = {
  alignItems: 'center',
  borderRadius: radius.pill,
  flexDirection: 'row',
  gap: 3,
  paddingHorizontal: 6,
  paddingVertical: 4,
} as const

interface EkleProps {
  children: string
  ekle: () => void
  /** The phone that was added last is being read. */
  mesgul: boolean
}

function EkleKarosu({ children, ekle, mesgul }: EkleProps) {
  const { renk } = useTema()
  return (
    <Basilan
      aria-busy={mesgul}
      aria-label="Karşılaştırmaya telefon ekle"
      disabled={mesgul}
      onPress={ekle}
      role="button"
      stil={(basili) => [KARO, { borderColor: renk.accent, opacity: basili ? 0.6 : 1 }]}
      testID="kiyas-ekle"
    >
      {mesgul ? (
        <ActivityIndicator accessibilityLabel="Yükleniyor" color={renk.accent} />
      ) : (
        <>
          <Simge ad="plus" boyut={18} />
          <Metin style={{ color: renk.accent, textAlign: 'center' }} tur="dipnot">
            {children}
          </Metin>
        </>
      )}
    </Basilan>
  )
}

const KARO = {
  alignItems: 'center',
  borderRadius: radius.control,
  borderStyle: 'dashed',
  borderWidth: 1,
  gap: space[1],
  justifyContent: 'center',
  minHeight: 76,
  padding: space[1],
} as const
