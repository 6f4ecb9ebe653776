import { useIsFocused, useRoute } from 'expo-router'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { hitTarget, space } from '@/design'
import { fmtSaat, suAn } from '@/domain'
import { useEkranYarimMi, useYarimOlanlar } from '@/session'
import { Basilan, Dugme, Metin, Simge, useTema } from '@/ui'
import { formaDon } from './gezinti'
import type { RotaKaydi } from './rotalar'
import { kalanFormlar } from './yarimEkran'

/** By the key of a form's screen, how people would name what it holds, and when they last saw it. */
const adlar = new Map<string, string>()
const gorulmeler = new Map<string, number>()

/**
 * Tells what a form of a new record holds, in a few words, for when it is left half filled in: what it is, and whose.
 * Without that the next form names its page.
 */
export function useYarimAdi(ne: string, ...neler: readonly (string | null | undefined)[]): void {
  const { key } = useRoute()
  const ozet = neler.flatMap((parca) => parca?.trim() || []).join(', ')
  const ad = ozet && `${ne}: ${ozet}`
  useEffect(() => {
    if (!ad) return
    adlar.set(key, ad)
    return () => void adlar.delete(key)
  }, [key, ad])
}

interface Props {
  kayit: RotaKaydi
  /** The phone keeps what this form holds. */
  sakli: boolean
}

/**
 * A new form is empty, whoever stands at the counter. Until something is entered there, one line above it leads back
 * to what was left of its kind last, and to what was left before.
 */
export function YarimKalanlar({ kayit, sakli }: Props) {
  const { key } = useRoute()
  const { renk } = useTema()
  const onde = useIsFocused()
  const yarim = useEkranYarimMi(key)
  const [baslandi, setBaslandi] = useState(false)
  if ((yarim || sakli) && !baslandi) setBaslandi(true)
  const [birakilanlar, setBirakilanlar] = useState(() => kalanFormlar(key, kayit.ekran))
  // One that was being saved may be done by now.
  const kalanlar = useYarimOlanlar(birakilanlar)
  useEffect(() => {
    if (!onde) return
    setBirakilanlar(kalanFormlar(key, kayit.ekran))
    return () => void gorulmeler.set(key, suAn())
  }, [onde, key, kayit])
  const [hepsi, setHepsi] = useState(false)
  const digerleri = kalanlar.length - 1
  if (baslandi || digerleri < 0) return null
  const satir = (kalan: string) => <Kalan anahtar={kalan} baslik={kayit.baslik} key={kalan} />
  return (
    <ScrollView
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
      style={[stiller.kalanlar, { backgroundColor: renk.accentSoft }]}
    >
      {hepsi || digerleri === 0 ? (
        kalanlar.map(satir)
      ) : (
        <View style={stiller.sonuncu}>
          {kalanlar.slice(0, 1).map(satir)}
          <Dugme
            baslik={`+${digerleri}`}
            etiket={`${digerleri} yarım kalan daha`}
            kucuk
            onPress={() => setHepsi(true)}
            testID="yarim-kalan-hepsi"
            tur="sade"
          />
        </View>
      )}
    </ScrollView>
  )
}

function Kalan({ anahtar, baslik }: { anahtar: string; baslik: string }) {
  const { renk } = useTema()
  const gorulme = gorulmeler.get(anahtar)
  const ad = adlar.get(anahtar)
  return (
    <Basilan
      onPress={() => void formaDon(anahtar)}
      role="button"
      stil={(basili) => [stiller.satir, basili && { opacity: 0.75 }]}
      testID="yarim-kalan"
    >
      <Simge ad="arrowshape.turn.up.left" boyut={18} renk={renk.accent} />
      <Metin style={{ color: renk.accent, flex: 1 }} tur="dipnot">
        {[ad ? `Yarım kalan ${ad}` : `Yarım kalan: ${baslik}`, gorulme && fmtSaat(gorulme)]
          .filter(Boolean)
          .join(' · ')}
      </Metin>
    </Basilan>
  )
}

const stiller = StyleSheet.create({
  // However many there are, the form has the most room.
  kalanlar: { flexGrow: 0, flexShrink: 0, maxHeight: '35%' },
  sonuncu: { alignItems: 'center', flexDirection: 'row', paddingRight: space[4] },
  satir: {
    alignItems: 'center',
    flexDirection: 'row',
    flexGrow: 1,
    flexShrink: 1,
    gap: space[2],
    minHeight: hitTarget,
    paddingHorizontal: space[4],
    paddingVertical: space[2],
  },
})
