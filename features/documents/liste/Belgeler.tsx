import { useCallback, useState } from 'react'
import { useDuzen } from '@/shell'
import { Bekleme, HataDurumu, Katlanan, Metin, Sayfa, Secim, useBugun } from '@/ui'
import { BelgeKapisi } from '../BelgeKapisi'
import { BelgeListesi } from './BelgeListesi'
import { GarantiListesi } from './GarantiListesi'
import { KisiAramasi, TarihSuzgeci } from './Suzgecler'
import { useBelgeler, useGarantiler } from './sorgular'
import { BELGE_TURLERI, ILK_SECIM, type ListeSecimi, secilenGunler } from './suzgec'
import { YeniBelge } from './YeniBelge'

/** The shop's trade documents, and the sales under its warranty. */
export function Belgeler() {
  return (
    <BelgeKapisi>
      <Liste />
    </BelgeKapisi>
  )
}

function Liste() {
  const eskiDuzen = useDuzen() !== 'yeni'
  const [secim, setSecim] = useState(ILK_SECIM)
  const sec = useCallback(
    (yeni: Partial<ListeSecimi>) => setSecim((once) => ({ ...once, sayfa: 1, ...yeni })),
    [],
  )
  const turSec = useCallback((tur: ListeSecimi['tur']) => sec({ tur }), [sec])
  const { tur } = secim
  const garantide = tur === 'garanti'
  const kind = tur === 'purchase' || tur === 'sale' ? tur : null
  const { hata, from, to } = secilenGunler(secim, useBugun())
  const listelenir = !garantide && !hata
  const { okuma, dokum, sayfaOkumasi } = useBelgeler({ kind, from, to }, listelenir)
  const garantiler = useGarantiler(garantide)

  return (
    <Sayfa sorgu okumalar={garantide ? [garantiler] : listelenir ? [sayfaOkumasi] : []}>
      {eskiDuzen && (
        <Katlanan baslik="Yeni belge" simge="plus.circle" testID="yeni-belge">
          <YeniBelge />
        </Katlanan>
      )}
      <Secim deger={tur} etiket="Belge türü" sec={turSec} secenekler={BELGE_TURLERI} />
      {garantide ? (
        <GarantiListesi garantiler={garantiler} />
      ) : (
        <>
          <TarihSuzgeci hata={hata} sec={sec} secim={secim} />
          <KisiAramasi sec={sec} secim={secim} />
          {listelenir &&
            (okuma.isError && !dokum?.tamam ? (
              <HataDurumu hata={okuma.error} yeniden={okuma.refetch} />
            ) : dokum ? (
              <BelgeListesi {...dokum} sec={sec} secim={secim} />
            ) : (
              <Bekleme okumalar={[okuma]} />
            ))}
          <Metin tur="dipnot">
            Kesilen belge değiştirilemez; düzeltmek için iptal edip yenisini kesin.
          </Metin>
        </>
      )}
    </Sayfa>
  )
}
