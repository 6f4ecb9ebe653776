import { useMemo } from 'react'
import { View } from 'react-native'
import { aramaDizini, type IsletmeTuru, type Konum, type Place, taninan } from '@/domain'
import { Bekleme, Bos, ListeSayfasi, Metin, SatirGrubu, useDuyuru } from '@/ui'
import { useArama, useIller } from '../sorgular'
import { DukkanSatiri } from './yer/DukkanSatiri'

type Props = {
  metin: string
  /** Those that are known already, of the chosen types. */
  yerler: readonly Place[]
  turler: readonly IsletmeTuru[]
  konum: Konum | null
  il: string | null
  ilSec: (il: string) => void
  sec: (yer: Place) => void
}

/** What is known is found at once; the server adds what lies further away. */
export function AramaSonuclari({ metin, yerler, turler, konum, il, ilSec, sec }: Props) {
  const arama = useArama(metin, konum, il)
  const bulunan = arama.okuma.data
  const dizin = useMemo(() => {
    const bilinenler = new Set(yerler.map(({ id }) => id))
    const yeniler = (bulunan ?? []).filter(({ id }) => !bilinenler.has(id))
    return aramaDizini([...yerler, ...yeniler], ({ name, category }) => [name, category])
  }, [bulunan, yerler])
  const bulunanlar = useMemo(
    () =>
      dizin
        .ara(metin)
        .filter(({ satir }) => turler.length === 0 || taninan(turler, satir.type))
        .sort((a, b) => a.puan - b.puan || yakinlik(a.satir, b.satir))
        .map(({ satir }) => satir),
    [dizin, metin, turler],
  )
  const iller = useAdlariyla(metin)
  useDuyuru(arama.araniyor ? null : `${bulunanlar.length} sonuç`, true)
  return (
    <View style={{ flex: 1 }} testID="bul-arama-sonuclari">
      <ListeSayfasi
        anahtar={({ id }) => id}
        bos={iller.length ? undefined : <Bulunamadi arama={arama} metin={metin} />}
        kayitlar={bulunanlar}
        okumalar={[]}
        satir={(yer, _, son) => <DukkanSatiri onPress={() => sec(yer)} p={yer} son={son} />}
      >
        <SatirGrubu
          baslik="İller"
          satirlar={iller.map((ad) => ({
            alt: 'Bu ildeki varnocular',
            baslik: ad,
            onPress: () => ilSec(ad),
            simge: 'mappin.and.ellipse',
            testID: `bul-il-${ad}`,
          }))}
        />
        <Metin tur="dipnot">{arama.araniyor ? 'Aranıyor…' : `${bulunanlar.length} sonuç`}</Metin>
      </ListeSayfasi>
    </View>
  )
}

/** The provinces of that name. */
function useAdlariyla(metin: string): readonly string[] {
  const { data } = useIller(metin.length >= EN_AZ_HARF)
  const dizin = useMemo(() => aramaDizini(data ?? [], ({ il }) => [il]), [data])
  return metin.length < EN_AZ_HARF ? [] : dizin.suz(metin).map(({ il }) => il)
}

/** Members first, then the nearer ones. */
const yakinlik = (a: Place, b: Place) =>
  Number(b.member) - Number(a.member) || (a.km ?? UZAK) - (b.km ?? UZAK)

const UZAK = 100_000

const EN_AZ_HARF = 2

type BosProps = { arama: ReturnType<typeof useArama>; metin: string }

function Bulunamadi({ arama: { okuma, araniyor }, metin }: BosProps) {
  if (araniyor || metin.length < EN_AZ_HARF) return null
  if (okuma.isLoadingError) return <Bekleme okumalar={[okuma]} />
  return (
    <Bos baslik="Bulunamadı" simge="magnifyingglass" testID="bul-arama-bos">
      "{metin}" adında varnocu yok. Yazımı değiştirip deneyin.
    </Bos>
  )
}
