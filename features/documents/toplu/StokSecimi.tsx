/*
 * Lets the user put together the rows of a sale from the stock list, by tapping or by scanning
 * without a pause. The selection isn't kept here: a stock entry is selected when some row of the
 * batch refers to it, so adding or removing a row updates the marks by itself.
 */
import { usePreventRemove } from 'expo-router'
import type { ComponentProps } from 'react'
import {
  BATCH_KIND_LABEL,
  BATCH_MAX,
  type CihazImeileri,
  COK_CIHAZ,
  listedeVar,
  type StockDevice,
  type TopluTaslak,
  type TradeDevice,
} from '@/domain'
import { StokListesi } from '@/features/devices'
import { Dugme, Metin, Sayfa } from '@/ui'

type Props = {
  toplu: TopluTaslak
  /** Opens the camera at once. */
  hemenTara: boolean
  ekle: (stok: { s: StockDevice; c: TradeDevice }, okutuldu: boolean) => void
  kapaliEkle: NonNullable<ComponentProps<typeof StokListesi>['kapaliyaDokun']>
  stokDisiEkle: (okunan: CihazImeileri) => void
  cikar: (satirId: string) => void
  kapat: () => void
}

/** Picks many phones from stock, one after the other. What each still needs is asked for later. */
export function StokSecimi({
  toplu: { tur, satirlar },
  hemenTara,
  ekle,
  kapaliEkle,
  stokDisiEkle,
  cikar,
  kapat,
}: Props) {
  // Going back is held up and calls `kapat` instead, so it ends the selection rather than leaving
  // the form.
  usePreventRemove(true, kapat)
  const dolu = satirlar.length >= BATCH_MAX
  // Finds the row by its stock record, open or closed. `cikar` needs the row's own id, which
  // differs from the stock id.
  const satiri = (stokId: string) =>
    satirlar.find(({ t }) => (t.stok ?? t.kapaliKayit)?.id === stokId)
  return (
    <Sayfa
      alt={
        <>
          {dolu && <Metin tur="dipnot">{COK_CIHAZ}</Metin>}
          <Dugme
            baslik={`Seçimi bitir (${satirlar.length} cihaz)`}
            onPress={kapat}
            simge="checkmark"
            testID="toplu-stok-bitti"
          />
        </>
      }
    >
      <Metin tur="dipnot">
        {BATCH_KIND_LABEL[tur]} · {satirlar.length} cihaz
      </Metin>
      <Metin role="heading" testID="adim-baslik" tur="buyuk">
        Stoktan seç
      </Metin>
      <Metin tur="ikincil">
        Satılacak cihazlara dokunun ya da IMEI'lerini art arda taratın; yeniden dokununca seçim
        kalkar. Stokta olmayan IMEI stokta olmayan cihaz olarak eklenir. Her cihazın IMEI kontrolü
        ve fiyatı listede tamamlanır.
      </Metin>
      <StokListesi
        dokun={(s, c, okutuldu) => {
          const secilen = satiri(s.id)
          if (!secilen) return dolu || ekle({ s, c }, okutuldu)
          // Only a tap takes a phone out again. The camera goes on reading, so a second scan of
          // the same phone must not undo the first.
          if (!okutuldu) cikar(secilen.id)
        }}
        kapaliyaDokun={(s, ...bilinen) => {
          const secilen = satiri(s.id)
          if (secilen) cikar(secilen.id)
          else if (!dolu) kapaliEkle(s, ...bilinen)
        }}
        secili={(stokId) => satiri(stokId) !== undefined}
        tarama={{
          surekli: true,
          hemen: hemenTara,
          dolu: dolu ? COK_CIHAZ : undefined,
          bulunamadi: (okunan) => {
            // False tells the list that nothing was added, because the number is already in the
            // batch.
            if (listedeVar(satirlar, okunan)) return false
            stokDisiEkle(okunan)
            return true
          },
        }}
      />
    </Sayfa>
  )
}
