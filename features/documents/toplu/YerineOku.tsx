import { useEffect, useEffectEvent } from 'react'
import { yeniKimlik } from '@/crypto'
import { type IslemYonu, topluYerine, yerineKesilir } from '@/domain'
import { useStokCihazlari } from '@/features/devices'
import { Bekleme, Sayfa } from '@/ui'
import { useToplu } from '../detay'
import type { TopluBaslangici } from './formBaslangici'

type Props = {
  /** The cancelled batch. */
  id: string
  tur: IslemYonu
  /** Gets nothing where that batch can't be replaced by one of this kind. */
  okundu: (baslangic: Pick<TopluBaslangici, 'toplu' | 'yerine'> | null) => void
}

/** Reads what a new batch takes over from the cancelled one that it replaces. */
export function YerineOku({ id, tur, okundu }: Props) {
  const eski = useToplu(id)
  const stok = useStokCihazlari(tur === 'sale')
  // Another phone may have replaced the batch or sold its phones since they were last read.
  const hazir =
    eski.data !== undefined &&
    eski.isFetchedAfterMount &&
    (tur === 'purchase' || (stok.data !== undefined && stok.isFetchedAfterMount))

  const basla = useEffectEvent(() => {
    const { kagit, icerik } = eski.data ?? {}
    okundu(
      kagit && icerik && yerineKesilir(kagit, tur)
        ? {
            toplu: topluYerine(icerik, stok.data ?? [], yeniKimlik),
            yerine: { id: kagit.id, docNo: kagit.docNo },
          }
        : null,
    )
  })
  useEffect(() => {
    if (hazir) basla()
  }, [hazir])

  return (
    <Sayfa>
      <Bekleme okumalar={tur === 'sale' ? [eski, stok] : [eski]} />
    </Sayfa>
  )
}
