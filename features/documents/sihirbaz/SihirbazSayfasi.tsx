import { type PropsWithChildren, type ReactNode, useEffect, useRef } from 'react'
import type { SimgeAdi } from '@/design'
import { Dugme, duyur, HataSatiri, Metin, Sayfa, YanYana } from '@/ui'
import type { BelgeAkisi } from './useBelgeAdimlari'

type Props = PropsWithChildren<{
  akis: Pick<BelgeAkisi, 'adim' | 'sira' | 'adet' | 'ad' | 'geri' | 'eksik' | 'ilerle'>
  /** What stands before the step's number, as a rule the kind of the document. */
  ust: string
  /** Stands in place of the step's own title. */
  baslik?: string
  /** Stands under the title on every step. */
  rozet?: ReactNode
  /** What came of issuing the document: its progress, or why it failed. */
  sonuc?: ReactNode
  ileri: { baslik: string; simge?: SimgeAdi }
  mesgul?: boolean
  bitir: () => void
  /** Names the counter and the buttons for tests. */
  onEk?: string
}>

/** The page of one step: where it stands, the step itself, what it lacks, and the ways back and on. */
export function SihirbazSayfasi({
  akis,
  ust,
  baslik = akis.ad,
  rozet,
  sonuc,
  ileri,
  mesgul = false,
  bitir,
  onEk = 'adim',
  children,
}: Props) {
  const { adim, sira, adet, geri, eksik, ilerle } = akis
  useYeniAdimiDuyur(adim, baslik)
  return (
    <Sayfa bolum={adim}>
      <Metin testID={`${onEk}-sayac`} tur="dipnot">
        {ust} · Adım {sira + 1} / {adet}
      </Metin>
      <Metin role="heading" testID="adim-baslik" tur="buyuk">
        {baslik}
      </Metin>
      {rozet}
      {children}
      {eksik && <HataSatiri testID="adim-eksik">{eksik}</HataSatiri>}
      {sonuc}
      <YanYana>
        {sira > 0 && (
          <Dugme
            baslik="Geri"
            devreDisi={mesgul}
            onPress={() => geri?.()}
            testID={`${onEk}-geri`}
            tur="ikincil"
          />
        )}
        <Dugme {...ileri} mesgul={mesgul} onPress={() => ilerle(bitir)} testID={`${onEk}-ileri`} />
      </YanYana>
    </Sayfa>
  )
}

/** Who can't see the page change hears it. The first step is announced as the screen is. */
function useYeniAdimiDuyur(adim: string, baslik: string) {
  const onceki = useRef(adim)
  useEffect(() => {
    if (onceki.current === adim) return
    onceki.current = adim
    duyur(baslik)
  }, [adim, baslik])
}
