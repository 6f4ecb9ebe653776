/*
 * Shows the search field and, below the caller's `children`, the products that match. The text is
 * held here and the matches are worked out from it on each draw. A product goes up through `sec`,
 * and a submitted text without a match through `girildi`.
 */
import { type PropsWithChildren, type RefObject, useState } from 'react'
import { fmtAdet, fmtTry, type StokUrunu, type UrunDizini } from '@/domain'
import { Grup, type ListeAramaKutusu, ListeAramasi, Metin, Rozet, Satir } from '@/ui'

type Props = PropsWithChildren<{
  /**
   * Matters only while nothing matches: it puts a waiting note where the advice to add a free line
   * would stand.
   */
  bakiliyor: boolean
  kutu: RefObject<ListeAramaKutusu | null>
  dizin: UrunDizini<StokUrunu>
  yaziliyor: () => void
  /** Enter after a text that finds nothing. */
  girildi: (metin: string) => void
  sec: (urun: StokUrunu) => void
}>

/**
 * `bulunan` gets the length after this cut, so it is 8 at most.
 */
const EN_COK_SONUC = 8

/** The counter's search box with what it finds. */
export function UrunAramasi({ bakiliyor, kutu, dizin, yaziliyor, girildi, sec, children }: Props) {
  const [aranan, setAranan] = useState('')
  // A blank text gives no results and doesn't reach the index.
  const bul = (sorgu: string) => (sorgu.trim() ? dizin.ara(sorgu).slice(0, EN_COK_SONUC) : [])
  const bulunanlar = bul(aranan)
  return (
    <>
      <ListeAramasi
        ara={(sorgu) => {
          setAranan(sorgu)
          yaziliyor()
        }}
        bulunan={bulunanlar.length}
        girildi={(metin) => {
          // Searches with the submitted text, as `bulunanlar` belongs to the text last drawn. One
          // match is chosen at once; with two or more nothing happens, and the seller has to tap
          // one.
          const [ilk, ikinci] = bul(metin)
          if (!ilk) girildi(metin)
          else if (!ikinci) sec(ilk)
        }}
        placeholder="Ürün adı ya da barkod"
        ref={kutu}
        testID="satis-ara"
      />
      {children}
      {aranan.trim() !== '' &&
        (bulunanlar.length ? (
          <Grup baslik="Ürünler">
            {bulunanlar.map((urun, sira) => (
              <Satir
                alt={urun.qty < 1 ? 'Stokta yok' : `Stokta ${fmtAdet(urun.qty)}`}
                baslik={urun.name}
                key={urun.id}
                onPress={urun.qty < 1 ? undefined : () => sec(urun)}
                sag={<Rozet>{fmtTry(urun.sellTry)}</Rozet>}
                son={sira === bulunanlar.length - 1}
                testID={`satis-urun-${sira}`}
              />
            ))}
          </Grup>
        ) : bakiliyor ? (
          <Metin tur="ikincil">Stoğa yeniden bakılıyor…</Metin>
        ) : (
          <Metin tur="ikincil">
            {'Eşleşen ürün yok. Stokta olmayan bir şey satıyorsanız "Serbest kalem" ekleyin.'}
          </Metin>
        ))}
    </>
  )
}
