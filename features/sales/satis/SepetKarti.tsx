/*
 * Draws one cart line as a card: its name, or a field for typing one where no product stands
 * behind it, then the unit price, discount, quantity, stock and a button to take it out. The card
 * keeps no copy of the line. Each edit goes up through `degistir` as a partial line under the
 * line's key, and the changed line has to come back as a prop to be seen.
 */
import { memo } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { fmtTry, type SepetSatiri, satirToplami, tlYaz } from '@/domain'
import { TutarAlani } from '@/features/records'
import {
  Alan,
  Dugme,
  HataSatiri,
  Kart,
  Metin,
  useBuyukYazi,
  useDuyuru,
  useEnYeni,
  YanYana,
} from '@/ui'

type Props = {
  satir: SepetSatiri
  /**
   * Only goes into the test ids. A line is known by its `anahtar`, so edits don't depend on its
   * position.
   */
  sira: number
  /** What keeps the receipt from being cut. */
  hata?: string
  /**
   * `memo` compares props shallowly, so this and `cikar` have to keep their identity between draws
   * of the parent, or every card is drawn again.
   */
  degistir: (anahtar: string, fark: Partial<SepetSatiri>) => void
  cikar: (anahtar: string) => void
}

/** A line of the cart. Drawn again only when it changes. */
export const SepetKarti = memo(({ satir, sira, hata, degistir, cikar }: Props) => {
  const { anahtar, urunId, ad, birim, indirim, stok, liste, eskiListe } = satir
  const toplam = satirToplami(satir)
  const altAlta = useBuyukYazi()
  // The unit price doesn't go through this, as it has to take the `liste` on show along. Say the
  // shop went from 250.00 to 300.00 and the seller types 250,00 again: next to a stored `liste` of
  // 250.00, `guncelSatirlar` would take that for the untouched price and raise it to 300,00.
  const yaz = (alan: 'ad' | 'indirim') => (metin: string) => degistir(anahtar, { [alan]: metin })
  const fiyatNotu = eskiListe && `Fiyatı değişti; ${fmtTry(eskiListe)} idi.`
  // The name goes in front because the note alone doesn't say which line it is about.
  useDuyuru(fiyatNotu ? `${ad}: ${fiyatNotu}` : '')
  return (
    <Kart style={DAR} testID={`satis-satir-${sira}`}>
      <View style={altAlta ? { gap: space[1] } : SIRA}>
        <View style={!altAlta && { flex: 1 }}>
          {urunId ? (
            <Metin tur="baslik">{ad}</Metin>
          ) : (
            <Alan
              autoFocus={!ad}
              etiket="Kalem adı"
              maxLength={80}
              onChangeText={yaz('ad')}
              placeholder="ör. Ekran koruyucu takma"
              testID={`satis-serbest-ad-${sira}`}
              value={ad}
            />
          )}
        </View>
        <Metin sayi testID={`satis-satir-toplam-${sira}`} tur="baslik">
          {toplam ? fmtTry(tlYaz(toplam)) : '—'}
        </Metin>
      </View>
      <YanYana>
        <TutarAlani
          etiket="Birim (₺)"
          ipucu={fiyatNotu}
          onChangeText={(yeni) => degistir(anahtar, { birim: yeni, liste })}
          testID={`satis-birim-${sira}`}
          value={birim}
        />
        <TutarAlani
          etiket="İndirim (₺)"
          onChangeText={yaz('indirim')}
          placeholder="0"
          testID={`satis-indirim-${sira}`}
          value={indirim}
        />
      </YanYana>
      <View style={[SIRA, { flexWrap: 'wrap' }]}>
        <Adet degistir={degistir} satir={satir} sira={sira} />
        <View style={{ flexGrow: 1 }}>
          {typeof stok === 'number' && <Metin tur="dipnot">{`Stokta ${stok}`}</Metin>}
        </View>
        <Dugme
          baslik="Çıkar"
          etiket={`Çıkar, ${ad || 'serbest kalem'}`}
          onPress={() => cikar(anahtar)}
          simge="trash"
          testID={`satis-cikar-${sira}`}
          tur="sade"
        />
      </View>
      {hata && <HataSatiri>{hata}</HataSatiri>}
    </Kart>
  )
})

function Adet({ satir, sira, degistir }: Pick<Props, 'satir' | 'sira' | 'degistir'>) {
  const { anahtar, ad, adet } = satir
  const adetDegistir = useEnYeni(adet, (yeni) => degistir(anahtar, { adet: yeni }))
  // Never goes below 1; a line leaves the cart through its own button. From 2, one step down gives
  // 1 and another gives Math.max(1, 0), which is 1 again. `devreDisi` goes by the number last
  // drawn, so it can't replace this bound.
  const ekle = (fark: number) => adetDegistir((onceki) => Math.max(1, onceki + fark))
  return (
    <View style={ADET}>
      <Dugme
        baslik="−"
        devreDisi={adet <= 1}
        etiket={`Bir azalt, ${ad}`}
        hizli
        onPress={() => ekle(-1)}
        testID={`satis-azalt-${sira}`}
        tur="sade"
      />
      <Metin sayi style={ADET_METNI} testID={`satis-adet-${sira}`} tur="baslik">
        {adet}
      </Metin>
      <Dugme
        baslik="+"
        etiket={`Bir artır, ${ad}`}
        hizli
        onPress={() => ekle(1)}
        testID={`satis-artir-${sira}`}
        tur="sade"
      />
    </View>
  )
}

const DAR = { gap: space[2], paddingVertical: space[3] }
/**
 * `as const` keeps 'row' and 'center' as literal types, which the style types ask for.
 */
const SIRA = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const
const ADET = { alignItems: 'center', flexDirection: 'row', marginLeft: -space[3] } as const
/**
 * The least width keeps the buttons from shifting when 9 becomes 10.
 */
const ADET_METNI = { minWidth: 28, textAlign: 'center' } as const
