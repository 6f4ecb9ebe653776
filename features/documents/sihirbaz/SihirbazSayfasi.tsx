import { type PropsWithChildren, type ReactNode, useEffect, useRef } from 'react'
import type { SimgeAdi } from '@/design'
import { EkranBaglami } from '@/session'
import { Dugme, duyur, HataSatiri, Metin, Sayfa, useHatayaGit, YanYana } from '@/ui'
import type { BelgeAkisi } from './useBelgeAdimlari'

type Props = PropsWithChildren<{
  akis: Pick<BelgeAkisi, 'adim' | 'sira' | 'adet' | 'ad' | 'geri' | 'arandi' | 'eksik' | 'ilerle'>
  /** What stands before the step's number, as a rule the kind of the document. */
  ust?: string
  /** Stands under the title on every step. */
  rozet?: ReactNode
  /** What came of issuing the document: its progress, or why it failed. */
  sonuc?: ReactNode
  ileri: { baslik: string; simge?: SimgeAdi }
  mesgul?: boolean
  bitir: () => void
  /** Names the way back from the first step, where the form stands inside another. */
  cikis?: string
  /** Ends the page on every step. */
  alt?: ReactNode
  /** Names the counter and the buttons for tests. */
  onEk?: string
  /** Names the title and what the step lacks. */
  yaziOnEki?: string
}>

/**
 * The page of one step: where it stands, the step itself, what it lacks, and the ways back and on, which
 * stay in sight however long the step is.
 */
export function SihirbazSayfasi({
  akis,
  ust,
  rozet,
  sonuc,
  ileri,
  mesgul = false,
  bitir,
  cikis,
  alt,
  onEk = 'adim',
  yaziOnEki = 'adim',
  children,
}: Props) {
  const { adim, sira, adet, ad, geri, arandi, eksik, ilerle } = akis
  const geriAdi = sira > 0 ? 'Geri' : cikis
  useYeniAdimiDuyur(adim, ad)
  useHatayaGit(arandi > 0 && `${adim} ${arandi}`)

  const ileriDugmesi = (
    <Dugme
      {...ileri}
      onPress={() => ilerle(bitir)}
      testID={`${onEk}-ileri`}
      yazma={{ isPending: mesgul, gonderiliyor: mesgul }}
    />
  )
  const ayak = (
    <>
      {eksik && <HataSatiri testID={`${yaziOnEki}-eksik`}>{eksik}</HataSatiri>}
      {sonuc}
      {geriAdi ? (
        <YanYana oranlar={[2, 3]}>
          <Dugme
            baslik={geriAdi}
            devreDisi={mesgul}
            hizli={sira > 0}
            onPress={() => geri?.()}
            testID={`${onEk}-geri`}
            tur="ikincil"
          />
          {ileriDugmesi}
        </YanYana>
      ) : (
        ileriDugmesi
      )}
    </>
  )
  return (
    <Sayfa alt={ayak} bolum={adim}>
      <Metin testID={`${onEk}-sayac`} tur="dipnot">
        {ust && `${ust} · `}Adım {sira + 1} / {adet}
      </Metin>
      <Metin role="heading" testID={`${yaziOnEki}-baslik`} tur="buyuk">
        {ad}
      </Metin>
      {rozet}
      {/* The form itself knows what would be lost with it. */}
      <EkranBaglami value={null}>{children}</EkranBaglami>
      {alt}
    </Sayfa>
  )
}

/** Who can't see the page change hears it. The first step is announced as the screen is. */
function useYeniAdimiDuyur(adim: string, ad: string) {
  const onceki = useRef(adim)
  useEffect(() => {
    if (onceki.current === adim) return
    onceki.current = adim
    duyur(ad)
  }, [adim, ad])
}
