import { type ComponentProps, memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import { KADEME_EN_COK, type Kademe, type PrimGirisi, yeniKademe } from '@/domain'
import { TutarAlani } from '@/features/records'
import { Alan, Dugme, HataSatiri, Metin, useTema, YanYana } from '@/ui'

interface Props {
  anahtar: string
  operator: string
  tur: string
  kayitli: PrimGirisi
  /** The cells that were typed in. */
  yazilan?: Partial<PrimGirisi>
  hata?: string
  degistir: (anahtar: string, degisen: Partial<PrimGirisi>) => void
  son: boolean
  /** Its place in the table: "0-2". */
  yer: string
}

/** One kind of sale of an operator. Drawn again only when it changes, so that typing stays quick. */
export const PrimKarti = memo(
  ({ anahtar, operator, tur, kayitli, yazilan, hata, degistir, son, yer }: Props) => {
    const { renk } = useTema()
    const { dukkan, personel, kademeler } = { ...kayitli, ...yazilan }
    const yaz = (degisen: Partial<PrimGirisi>) => degistir(anahtar, degisen)
    const kademeYaz = (sira: number, degisen: Partial<Kademe>) =>
      yaz({ kademeler: kademeler.map((k, i) => (i === sira ? { ...k, ...degisen } : k)) })
    const konu = `${operator}, ${tur}`
    return (
      <View
        style={[KART, !son && { borderBottomWidth: CIZGI, borderColor: renk.separator }]}
        testID={`hat-tablo-${yer}`}
      >
        <Metin tur="baslik">{tur}</Metin>
        <PrimAlanlari
          deger={{ dukkan, personel }}
          degistir={yaz}
          kayitli={kayitli}
          konu={konu}
          primID={`hat-prim-${yer}`}
          payID={`hat-pay-${yer}`}
        />
        {kademeler.map((kademe, sira) => (
          <KademeAlanlari
            degistir={(degisen) => kademeYaz(sira, degisen)}
            kademe={kademe}
            kayitli={kayitli.kademeler[sira]}
            // biome-ignore lint/suspicious/noArrayIndexKey: a step is what stands at its place.
            key={sira}
            konu={`${konu}, ${sira + 1}. kademe`}
            sil={() => yaz({ kademeler: kademeler.filter((_, i) => i !== sira) })}
            testID={`hat-kad-${yer}-${sira}`}
          />
        ))}
        {kademeler.length < KADEME_EN_COK && (
          <Dugme
            baslik="Kademe ekle"
            etiket={`Kademe ekle, ${konu}`}
            onPress={() => yaz({ kademeler: [...kademeler, yeniKademe(kademeler)] })}
            simge="plus.circle"
            testID={`hat-kad-ekle-${yer}`}
            tur="sade"
          />
        )}
        {hata && <HataSatiri testID={`hat-tablo-hata-${yer}`}>{hata}</HataSatiri>}
      </View>
    )
  },
)

interface KademeProps {
  kademe: Kademe
  kayitli?: Kademe
  degistir: (degisen: Partial<Kademe>) => void
  sil: () => void
  konu: string
  testID: string
}

function KademeAlanlari({ kademe, kayitli, degistir, sil, konu, testID }: KademeProps) {
  return (
    <View style={KADEME} testID={testID}>
      <View style={ESIK}>
        <View style={{ flex: 1 }}>
          <Alan
            aria-label={`Kaç adetten sonra, ${konu}`}
            etiket="Kaç adetten sonra"
            kayitli={kayitli?.sonra}
            keyboardType="number-pad"
            maxLength={5}
            onChangeText={(sonra) => degistir({ sonra })}
            testID={`${testID}-esik`}
            value={kademe.sonra}
          />
        </View>
        <Dugme
          baslik="Sil"
          etiket={`Sil, ${konu}`}
          onPress={sil}
          simge="minus.circle"
          testID={`${testID}-sil`}
          tur="sade"
        />
      </View>
      <PrimAlanlari
        deger={kademe}
        degistir={degistir}
        kayitli={kayitli}
        konu={konu}
        primID={`${testID}-prim`}
        payID={`${testID}-pay`}
      />
    </View>
  )
}

type Tutarlar = Pick<Kademe, 'dukkan' | 'personel'>

interface AlanProps {
  deger: Tutarlar
  kayitli?: Tutarlar
  degistir: (degisen: Partial<Tutarlar>) => void
  konu: string
  primID: string
  payID: string
}

function PrimAlanlari({ deger, kayitli, degistir, konu, primID, payID }: AlanProps) {
  const alan = (etiket: string): ComponentProps<typeof TutarAlani> => ({
    'aria-label': `${etiket}, ${konu}`,
    etiket,
    placeholder: '0',
  })
  return (
    <YanYana>
      <TutarAlani
        {...alan('Prim (TL)')}
        kayitli={kayitli?.dukkan}
        onChangeText={(dukkan) => degistir({ dukkan })}
        testID={primID}
        value={deger.dukkan}
      />
      <TutarAlani
        {...alan('Personel payı (TL)')}
        kayitli={kayitli?.personel}
        onChangeText={(personel) => degistir({ personel })}
        testID={payID}
        value={deger.personel}
      />
    </YanYana>
  )
}

const CIZGI = StyleSheet.hairlineWidth
const KART = { gap: space[3], padding: space[4] } as const
const KADEME = { gap: space[2] } as const
const ESIK = { alignItems: 'flex-end', flexDirection: 'row', gap: space[2] } as const
