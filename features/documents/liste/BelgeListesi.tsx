import { useCallback, useMemo, useRef } from 'react'
import { type HostInstance, View } from 'react-native'
import { space } from '@/design'
import { BELGE_SAYFASI, fmtAdet, kisiArayan, sayfaSayisi } from '@/domain'
import { useGit } from '@/shell'
import { Bos, Grup, Metin, useSayfaKaydirmasi, Yukleniyor } from '@/ui'
import { useBelgeYolu } from '../useBelgeYolu'
import { BelgeSatiri } from './BelgeSatiri'
import { EN_COK_BELGE } from './belgeleriTopla'
import type { ListedekiBelge } from './listedekiBelge'
import { Sayfalar } from './Sayfalar'
import type { ListeSecimi } from './suzgec'

type Props = {
  belgeler: readonly ListedekiBelge[]
  /** False while older ones are still being read. */
  tamam: boolean
  secim: ListeSecimi
  sec: (yeni: Partial<ListeSecimi>) => void
}

/** A page of the documents whose person was searched for. */
export function BelgeListesi({ belgeler, tamam, secim, sec }: Props) {
  const { tur, tarih, alan } = secim
  const aranan = secim.aranan.trim()
  const bulunanlar = useMemo(() => {
    const eslesir = kisiArayan(aranan, alan)
    return belgeler.filter(({ katli }) => eslesir(katli))
  }, [belgeler, aranan, alan])
  const ac = useBelgeAc()
  const bas = useRef<HostInstance>(null)
  const { usteGetir } = useSayfaKaydirmasi()
  const sayfaSec = useCallback((sayfa: number) => sec({ sayfa }), [sec])
  const alttanSec = useCallback(
    (sayfa: number) => {
      sec({ sayfa })
      usteGetir(bas.current)
    },
    [sec, usteGetir],
  )
  const sinirda = belgeler.length >= EN_COK_BELGE

  if (!bulunanlar.length) {
    // Nobody knows yet whom the others name.
    if (!tamam) return <Yukleniyor />
    return (
      <>
        <BelgeYok suzulmus={Boolean(aranan) || tarih !== 'hepsi' || tur !== 'hepsi'} />
        {sinirda && <ListeSiniri />}
      </>
    )
  }

  const sayfalar = sayfaSayisi(bulunanlar.length)
  const sayfa = Math.min(secim.sayfa, sayfalar)
  const gorunenler = bulunanlar.slice((sayfa - 1) * BELGE_SAYFASI, sayfa * BELGE_SAYFASI)
  const cokSayfali = sayfalar > 1
  return (
    <View ref={bas} style={{ gap: space[4] }}>
      {/* Its line is there from the beginning, so that no row moves away under a finger. */}
      <Metin testID={tamam ? 'belge-sayi' : undefined} tur="dipnot">
        {tamam
          ? `${bulunanlar.length} belge${cokSayfali ? ` · sayfa ${sayfa}/${sayfalar}` : ''}`
          : ' '}
      </Metin>
      {cokSayfali && <Sayfalar onEk="ust" sayfa={sayfa} sayfalar={sayfalar} sec={sayfaSec} />}
      <Grup>
        {gorunenler.map((belge, sira) => (
          <BelgeSatiri ac={ac} belge={belge} key={belge.id} son={sira === gorunenler.length - 1} />
        ))}
      </Grup>
      {cokSayfali && <Sayfalar onEk="alt" sayfa={sayfa} sayfalar={sayfalar} sec={alttanSec} />}
      {!tamam && <Yukleniyor />}
      {sinirda && <ListeSiniri />}
    </View>
  )
}

function useBelgeAc() {
  const git = useGit()
  const belgeYolu = useBelgeYolu()
  return useCallback(
    ({ id, deviceCount }: ListedekiBelge) =>
      git({ pathname: belgeYolu(deviceCount === null ? 'belge' : 'toplu'), params: { id } }),
    [git, belgeYolu],
  )
}

function ListeSiniri() {
  return (
    <Metin testID="belge-siniri" tur="dipnot">
      {`Yalnız en yeni ${fmtAdet(EN_COK_BELGE)} belge listelenir. Daha eskiler için tarih aralığı seçin.`}
    </Metin>
  )
}

function BelgeYok({ suzulmus }: { suzulmus: boolean }) {
  return suzulmus ? (
    <Bos baslik="Eşleşen belge yok" simge="magnifyingglass" testID="belgeler-bos">
      Süzgeçleri değiştirin ya da aramayı temizleyin.
    </Bos>
  ) : (
    <Bos baslik="Henüz belge yok" simge="doc.text" testID="belgeler-bos">
      Kestiğiniz alım ve satış belgeleri burada listelenir.
    </Bos>
  )
}
