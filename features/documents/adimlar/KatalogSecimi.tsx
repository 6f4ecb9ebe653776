/*
 * Ties the phone to a model of the catalog, or shows the one already tied and offers to drop it.
 * The choice belongs to the caller and changes through `sec`; what is kept here is the search text
 * and the measured height of a row. While nothing is chosen, the text goes deferred and trimmed
 * into the catalog query, and the answer fills a scrolling box of fixed height. A tapped row goes
 * up to the caller and empties the search.
 */
import { useDeferredValue, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { space } from '@/design'
import { type CatalogEntry, type CihazFormu, fmtGb, type ImeiLookup } from '@/domain'
import { useKatalogAra } from '@/features/market'
import { Alan, Dugme, Grup, HataSatiri, Metin, Satir, SatirGrubu, Uyari, Yukleniyor } from '@/ui'

type Props = {
  katalog: CihazFormu['katalog']
  sec: (katalog: CihazFormu['katalog']) => void
  tac: ImeiLookup['tac']
  /** It was chosen for another IMEI, and the new one tells of another model. */
  uymaz: boolean
}

/** Which model the phone is. One of the catalog has a price; others are typed by hand below. */
export function KatalogSecimi({ katalog, sec, tac, uymaz }: Props) {
  const tahmin = [tac?.brand, tac?.model].filter(Boolean).join(' ')
  // Read on mount alone: a `tac` that comes later changes the hint under the heading, but not this
  // text. A brand without a model leaves the search empty.
  const [yazilan, setYazilan] = useState(!katalog && tac?.model ? tahmin : '')
  // Stays 0 until the invisible sample row has been laid out, and the box of results has no height
  // until then.
  const [satirBoyu, setSatirBoyu] = useState(0)
  if (katalog) {
    return (
      <>
        <SatirGrubu
          baslik="Model"
          not="Katalogdan seçildi; fiyat önerisi bu modelle hesaplanır."
          satirlar={[
            {
              alt: fmtGb(katalog.storageGb),
              baslik: `${katalog.brand} ${katalog.model}`,
              simge: 'iphone',
              testID: 'katalog-secili',
            },
            { baslik: 'Seçimi kaldır', onPress: () => sec(null), simge: 'xmark.circle' },
          ]}
        />
        {uymaz && (
          <Uyari
            baslik="Model IMEI'ye uymuyor olabilir"
            simge="exclamationmark.triangle"
            testID="katalog-uymaz"
            ton="warning"
          >
            {`Düzelttiğiniz IMEI'den tahmin: ${tahmin}. Telefona bakın; gerekirse modeli yeniden seçin.`}
          </Uyari>
        )}
      </>
    )
  }
  return (
    <Grup
      baslik="Model"
      not={`${tac?.brand ? `IMEI'den tahmin: ${tahmin}. ` : ''}Katalogda varsa seçin; fiyat önerisi yalnız katalog modelinde.`}
    >
      <View style={{ padding: space[4] }}>
        <Alan
          autoCorrect={false}
          etiket="Katalogda ara"
          onChangeText={setYazilan}
          placeholder="ör. iPhone 13"
          returnKeyType="search"
          // The guess gives way to what is typed.
          selectTextOnFocus
          testID="katalog-ara"
          value={yazilan}
        />
      </View>
      {/* Text size decides how high a row is. */}
      <View
        aria-hidden
        onLayout={({ nativeEvent }) => setSatirBoyu(nativeEvent.layout.height)}
        style={OLCU}
      >
        <Satir alt={fmtGb(128)} baslik="Apple" />
      </View>
      <Bulunanlar
        aranan={yazilan}
        satirBoyu={satirBoyu}
        sec={(bulunan) => {
          // This component stays mounted when a model is chosen. Without the clearing, dropping
          // the choice would bring back the old search and its rows.
          sec(bulunan)
          setYazilan('')
        }}
      />
    </Grup>
  )
}

const EN_COK_SATIR = 8

/**
 * Out of the flow and invisible, but still laid out, so that `onLayout` reports a height;
 * `display: 'none'` would give none.
 */
const OLCU = { opacity: 0, pointerEvents: 'none', position: 'absolute' } as const

type BulunanlarProps = {
  aranan: string
  satirBoyu: number
  sec: (telefon: CatalogEntry) => void
}

function Bulunanlar({ aranan, satirBoyu, sec }: BulunanlarProps) {
  // The query follows the typing with a delay, and blanks at the ends don't make a new question.
  // The hook has to run before the early return, as hooks must run in every render.
  const soru = useDeferredValue(aranan).trim()
  const katalog = useKatalogAra(soru)
  if (soru.length < 2) return null
  return (
    // However late the answer comes and whatever it is, the fields below keep their place.
    <ScrollView
      keyboardShouldPersistTaps="handled"
      nestedScrollEnabled
      style={{ height: GORUNEN_SATIR * satirBoyu }}
    >
      <Cevap katalog={katalog} sec={sec} />
    </ScrollView>
  )
}

/** The half one shows that there are more. */
const GORUNEN_SATIR = 3.5

type CevapProps = Pick<BulunanlarProps, 'sec'> & { katalog: ReturnType<typeof useKatalogAra> }

function Cevap({ katalog, sec }: CevapProps) {
  // What the last text has found isn't what is being looked for now.
  if (katalog.isPending || katalog.isPlaceholderData) return <Yukleniyor />
  // A failed query leaves `data` undefined and so ends in the empty list too. Below,
  // `katalog.data` tells the two apart: with it nothing was found, without it the search can be
  // repeated.
  const bulunanlar = katalog.data?.items.slice(0, EN_COK_SATIR) ?? []
  if (bulunanlar.length > 0) {
    return bulunanlar.map((telefon, sira) => (
      <Satir
        alt={fmtGb(telefon.storageGb)}
        baslik={`${telefon.brand} ${telefon.model}`}
        key={telefon.id}
        onPress={() => sec(telefon)}
        son={sira === bulunanlar.length - 1}
        testID={`katalog-${telefon.id}`}
      />
    ))
  }
  return (
    <View style={{ gap: space[3], padding: space[4], paddingTop: 0 }}>
      {katalog.data ? (
        <Metin tur="ikincil">Katalogda bulunamadı. Marka ve modeli aşağıya yazın.</Metin>
      ) : (
        <>
          <HataSatiri testID="katalog-hata">
            Katalog aranamadı. Tekrar deneyin ya da marka ve modeli aşağıya yazın.
          </HataSatiri>
          <Dugme
            baslik="Tekrar dene"
            kucuk
            onPress={() => void katalog.refetch()}
            testID="katalog-yeniden"
            tur="ikincil"
          />
        </>
      )}
    </View>
  )
}
