import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { anaAra } from '@/domain'
import { useServisTakvimEtiketi } from '@/features/service'
import { useIsletme, useIsletmeGorunumu } from '@/session'
import { useGit } from '@/shell'
import {
  AramaKutusu,
  Bos,
  Dugme,
  Grup,
  Kisayol,
  KisayolIzgara,
  Metin,
  Rozet,
  Satir,
  SatirGrubu,
  useDuyuru,
  Yukleniyor,
} from '@/ui'
import { useYenilik } from '../ana/yenilik'
import { type AnaIs, grupAdi, LOGO_ISI } from './isListesi'
import { useAnaIsler } from './useAnaIsler'

/** The shop's jobs: the most used ones at hand, the others in groups, and all of them by search. */
export function AnaIsler() {
  const { hazir, isler, tercih, duzen, ac } = useAnaIsler()
  const [sorgu, setSorgu] = useState('')
  const [tumuAcik, setTumuAcik] = useState(false)
  const gorunus = useIsGorunusu(ac)
  if (!hazir) return <Yukleniyor />
  if (!isler.length) return null

  const digerSayisi = isler.length - duzen.ust.length
  return (
    <>
      {digerSayisi > 0 && (
        <AramaKutusu
          aria-label="İş ara"
          degisti={setSorgu}
          deger={sorgu}
          placeholder="İş ara: servis, kasa, IMEI"
          testID="ana-ara"
        />
      )}
      {digerSayisi > 0 && sorgu.trim() ? (
        <AramaSonucu gorunus={gorunus} isler={isler} sorgu={sorgu} />
      ) : (
        <>
          <UstIsler gorunus={gorunus} sabit={tercih.sabit !== null} ust={duzen.ust} />
          {digerSayisi > 0 && (
            <Grup>
              <Satir
                acilir={tumuAcik}
                alt={`${digerSayisi} iş daha`}
                baslik="Tümü"
                onPress={() => setTumuAcik(!tumuAcik)}
                simge="square.grid.2x2.fill"
                son
                testID={tumuAcik ? 'ana-tumu-kapat' : 'ana-tumu'}
                ton="gray"
              />
            </Grup>
          )}
          {tumuAcik &&
            duzen.gruplar.map(({ grup, isler }) => (
              <SatirGrubu baslik={grupAdi(grup)} key={grup} satirlar={isler.map(gorunus)} />
            ))}
        </>
      )}
    </>
  )
}

type Gorunus = ReturnType<typeof useIsGorunusu>

/** How a job looks, be it a tile or a row. */
function useIsGorunusu(ac: (is: AnaIs) => void) {
  const { data: gorunum } = useIsletmeGorunumu(useIsletme().id)
  const { yeni } = useYenilik()
  const takvim = useServisTakvimEtiketi()
  const logoMetni = gorunum?.hasLogo
    ? 'Logonuz belgelerde görünüyor'
    : 'Logonuzu yükleyin; PDF belgelere basılır'

  return (is: AnaIs) => ({
    alt: is.id === LOGO_ISI.id ? logoMetni : is.alt,
    baslik: is.baslik,
    onPress: () => ac(is),
    sag:
      is.id === 'service.list' && takvim ? (
        <Rozet testID="ana-servis-takvim" ton={takvim.ton}>
          {takvim.metin}
        </Rozet>
      ) : (
        is.modul &&
        yeni(is.modul) && (
          <Rozet testID={`yeni-${is.modul}`} ton="accent">
            Yeni
          </Rozet>
        )
      ),
    simge: is.simge,
    testID: is.testID,
    ton: is.ton,
  })
}

type UstProps = { ust: AnaIs[]; sabit: boolean; gorunus: Gorunus }

function UstIsler({ ust, sabit, gorunus }: UstProps) {
  const git = useGit()
  return (
    <View style={{ gap: space[2] }}>
      <View style={BASLIK}>
        <Metin role="heading" tur="baslik">
          {sabit ? 'İşleriniz' : 'En çok kullandıklarınız'}
        </Metin>
        <Dugme
          baslik="Düzenle"
          kucuk
          onPress={() => git('/ana-duzenle')}
          simge="slider.horizontal.3"
          testID="ana-duzenle"
          tur="sade"
        />
      </View>
      <View testID="ana-ust">
        <KisayolIzgara>
          {ust.map((is) => (
            <Kisayol {...gorunus(is)} key={is.id} sik />
          ))}
        </KisayolIzgara>
      </View>
    </View>
  )
}

// In large text the button moves under the heading.
const BASLIK = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
} as const

type AramaProps = { isler: AnaIs[]; sorgu: string; gorunus: Gorunus }

function AramaSonucu({ isler, sorgu, gorunus }: AramaProps) {
  const bulunan = anaAra(
    isler,
    sorgu,
    ({ baslik }) => baslik,
    (is) => [gorunus(is).alt, grupAdi(is.grup)].filter(Boolean).join(' '),
  )
  useDuyuru(`${bulunan.length} sonuç`, true)
  if (!bulunan.length) {
    return (
      <Bos baslik="Bu adla iş yok" simge="magnifyingglass" testID="ana-ara-bos">
        Başka bir kelime deneyin ya da aramayı temizleyip Tümü altına bakın.
      </Bos>
    )
  }
  return (
    <View testID="ana-ara-sonuc">
      <SatirGrubu satirlar={bulunan.map(gorunus)} />
    </View>
  )
}
