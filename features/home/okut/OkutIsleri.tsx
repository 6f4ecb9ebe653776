import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { anaAra, anaIsTusu, GRUP_AD } from '@/domain'
import { useIsletme, useIsletmeBaglami } from '@/session'
import { type Hedef, useAcikYol } from '@/shell'
import { AramaKutusu, Bos, Kisayol, KisayolIzgara, Metin, SatirGrubu, useDuyuru } from '@/ui'
import type { AnaIs } from '../anaIsler/isListesi'
import { useAnaIsler } from '../anaIsler/useAnaIsler'
import { OKUT_KISAYOLLARI, OKUT_ONE_CIKAN } from './kisayollar'

type Props = { ac: (hedef: Hedef) => void; ayril: () => void }

/** Jobs that begin without a scan: the usual ones as tiles, all others by search. */
export function OkutIsleri({ ac, ayril }: Props) {
  const acikYol = useAcikYol()
  const { mainActivity } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const { isler, ac: isAc } = useAnaIsler()
  const [aranan, setAranan] = useState('')

  const moduller = ui?.modules.map(({ id }) => id) ?? []
  const ilk = OKUT_ONE_CIKAN[anaIsTusu(mainActivity, moduller)]
  const kisayollar = OKUT_KISAYOLLARI.filter(({ yol }) => acikYol(yol)).sort(
    (a, b) => Number(b.id === ilk) - Number(a.id === ilk),
  )

  /** A home job counts how often it is opened. */
  function isiAc(is: AnaIs) {
    ayril()
    isAc(is)
  }
  return (
    <>
      {kisayollar.length > 0 && (
        <View style={{ gap: space[2] }}>
          <Metin role="heading" tur="baslik">
            Okutmadan başla
          </Metin>
          <KisayolIzgara>
            {kisayollar.map(({ id, yol, ...gorunus }) => (
              <Kisayol
                {...gorunus}
                key={id}
                onPress={() => {
                  const is = isler.find((aday) => aday.yol === yol)
                  if (is) isiAc(is)
                  else ac({ pathname: yol })
                }}
                sik
                testID={`okut-${id}`}
              />
            ))}
          </KisayolIzgara>
        </View>
      )}
      <AramaKutusu
        aria-label="İş ara"
        deger={aranan}
        degisti={setAranan}
        placeholder="İş ara: fiyat, stok, veresiye"
        testID="okut-ara"
      />
      {aranan.trim() !== '' && <BulunanIsler ac={isiAc} aranan={aranan} isler={isler} />}
    </>
  )
}

type BulunanProps = { isler: readonly AnaIs[]; aranan: string; ac: (is: AnaIs) => void }

function BulunanIsler({ isler, aranan, ac }: BulunanProps) {
  const bulunanlar = anaAra(
    isler,
    aranan,
    ({ baslik }) => baslik,
    ({ alt, grup }) => [alt, GRUP_AD[grup] ?? grup].filter(Boolean).join(' '),
  )
  useDuyuru(`${bulunanlar.length} sonuç`, true)
  if (!bulunanlar.length) {
    return (
      <Bos baslik="Bu adla iş yok" simge="magnifyingglass">
        Başka bir kelime deneyin.
      </Bos>
    )
  }
  return (
    <SatirGrubu
      satirlar={bulunanlar.map((is) => ({
        alt: is.alt,
        baslik: is.baslik,
        onPress: () => ac(is),
        simge: is.simge,
        testID: `okut-is-${is.id}`,
        ton: is.ton,
      }))}
    />
  )
}
