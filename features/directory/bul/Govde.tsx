import type { PropsWithChildren } from 'react'
import { ISLETME_TURU_ADI, type IsletmeTuru } from '@/domain'
import { Bekleme, Bos, Dugme, Sayfa, Yukleniyor } from '@/ui'
import { IlSecimi } from './IlSecimi'
import { KonumAciklamasi } from './KonumAciklamasi'
import type { KonumDurumu } from './useKonum'
import type { useYerler } from './useYerler'
import type { Yore } from './yore'

interface Props {
  durum: KonumDurumu
  bulunan: Pick<ReturnType<typeof useYerler>, 'okuma' | 'tumu' | 'yerler' | 'yoldaki'>
  turler: readonly IsletmeTuru[]
  konumAl: () => void
  yore: Yore
  yoreSec: (yore: Yore) => void
}

/** The places, or why there are none yet. */
export function Govde({ children, ...neden }: PropsWithChildren<Props>) {
  const { okuma, yerler } = neden.bulunan
  const { durum, yore, yoreSec } = neden
  if (durum.ad === 'yok' && !durum.araniyor && !yore.il) {
    return <IlSecimi sec={(il) => yoreSec({ il, ilce: null })} />
  }
  if (okuma.data && yerler.length > 0) return children
  return (
    <Sayfa okumalar={okuma.data && [okuma]}>
      <YerYok {...neden} />
    </Sayfa>
  )
}

const IL_YOK: Yore = { il: null, ilce: null }

function YerYok({ durum, bulunan: { okuma, tumu, yoldaki }, turler, konumAl, yoreSec }: Props) {
  const ilSec = () => yoreSec(IL_YOK)
  if (durum.ad === 'soruluyor' || (durum.ad === 'yok' && durum.araniyor)) return <Yukleniyor />
  if (durum.ad === 'aciklama') return <KonumAciklamasi ilSec={ilSec} konumAl={konumAl} />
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
