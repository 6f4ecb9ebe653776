import { memo } from 'react'
import type { IllerYaniti } from '@/domain'
import { Dugme, FormHatasi } from '@/ui'
import { useIller } from '../sorgular'
import { Hap } from './Hap'
import { KayanSira } from './KayanSira'
import type { Yore } from './yore'

type Props = {
  yore: Yore
  sec: (yore: Yore) => void
  konumAl: () => void
  /** The phone is looking for its position. */
  araniyor: boolean | undefined
}

/** Where to look without a position: one line, so that the places below have room. */
export function BolgeSecimi({ yore, sec, konumAl, araniyor }: Props) {
  const iller = useIller(true)
  return (
    <>
      <KayanSira>
        <Dugme
          // The districts stand beside it.
          baslik={yore.il ? 'Konumum' : 'Konumumu kullan'}
          etiket="Konumumu kullan"
          kucuk
          mesgul={araniyor}
          onPress={konumAl}
          simge="location.fill"
          testID="bul-konum"
          tur="ikincil"
        />
        <YoreSecimi iller={iller.data} sec={sec} yore={yore} />
      </KayanSira>
      {iller.isLoadingError && (
        <>
          <FormHatasi hata={iller.error} />
          <Dugme
            baslik="İlleri yeniden yükle"
            onPress={iller.refetch}
            testID="bul-iller-yeniden"
            tur="sade"
          />
        </>
      )}
    </>
  )
}

type YoreProps = Pick<Props, 'yore' | 'sec'> & { iller: IllerYaniti['cities'] | undefined }

/** So many buttons aren't drawn anew with the page, which each answer for the map changes. */
const YoreSecimi = memo(({ iller = [], yore: { il, ilce }, sec }: YoreProps) => {
  if (!il) return null
  const ilceler = iller.find((kayit) => kayit.il === il)?.ilceler ?? []
  return (
    <>
      <Hap
        ad={`${il} ×`}
        etiket={`${il}, ili değiştir`}
        onPress={() => sec({ il: null, ilce: null })}
        secili
        testID="bul-il-degistir"
      />
      {ilceler.length > 1 &&
        [null, ...ilceler].map((biri) => (
          <Hap
            ad={biri ?? 'Bütün ilçeler'}
            key={biri}
            onPress={() => sec({ il, ilce: biri })}
            secili={biri === ilce}
          />
        ))}
    </>
  )
})
