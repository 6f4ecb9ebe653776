import type { PropsWithChildren } from 'react'
import { ISLETME_TURU_ADI, type IsletmeTuru } from '@/domain'
import { Bekleme, Bos, Dugme, Sayfa, Yukleniyor } from '@/ui'
import { KonumAciklamasi } from './KonumAciklamasi'
import type { KonumDurumu } from './useKonum'
import type { useYerler } from './useYerler'

interface Props {
  durum: KonumDurumu
  bulunan: Pick<ReturnType<typeof useYerler>, 'okuma' | 'tumu' | 'yerler' | 'yoldaki' | 'yore'>
  turler: readonly IsletmeTuru[]
  konumAl: () => void
  ilSec: () => void
}

/** The places, or why there are none yet. */
export function Govde({ children, ...neden }: PropsWithChildren<Props>) {
  const { okuma, yerler } = neden.bulunan
  if (okuma.data && yerler.length > 0) return children
  return (
    <Sayfa okumalar={okuma.data && [okuma]}>
      <YerYok {...neden} />
    </Sayfa>
  )
}

function YerYok({ durum, bulunan: { okuma, tumu, yoldaki, yore }, turler, konumAl, ilSec }: Props) {
  if (durum.ad === 'soruluyor' || (durum.ad === 'yok' && durum.araniyor)) return <Yukleniyor />
  if (durum.ad === 'aciklama') return <KonumAciklamasi ilSec={ilSec} konumAl={konumAl} />
  if (durum.ad === 'yok' && !yore.il) {
    return (
      <Bos baslik="İl seçin" simge="mappin.and.ellipse" testID="bul-il-sec">
        Konum izni verirseniz yakınınızdakiler kendiliğinden gelir. İzin vermeden de il ve ilçe
        seçerek bakabilirsiniz.
      </Bos>
    )
  }
  if (!okuma.data) return <Bekleme okumalar={[okuma]} />
  if (yoldaki) return <Bekleme okumalar={[yoldaki]} />
  if (tumu.length > 0) {
    const adlar = turler.map((tur) => ISLETME_TURU_ADI[tur].toLowerCase()).join(', ')
    return (
      <Bos baslik="Bu tipte dükkân yok" simge="line.3.horizontal.decrease" testID="bul-tip-bos">
        Yakında {adlar} görünmüyor. Süzgeci kaldırıp hepsine bakabilirsiniz.
      </Bos>
    )
  }
  const cevrede = durum.ad === 'var'
  return (
    <Bos
      baslik="Varnocu bulunamadı"
      eylem={cevrede && <Dugme baslik="İl seçeyim" onPress={ilSec} tur="ikincil" />}
      simge="mappin.and.ellipse"
      testID="bul-bos"
    >
      {cevrede
        ? '50 km içinde kayıtlı varnocu yok. İl seçerek de bakabilirsiniz.'
        : 'Bu bölgede kayıtlı varnocu yok.'}
    </Bos>
  )
}
