import type { ReactNode } from 'react'
import { Bos, KayitKapisi } from '@/ui'

/** Opens a screen about the place that its path names. */
export function DukkanKapisi({ children }: { children: (yerId: string) => ReactNode }) {
  return (
    <KayitKapisi
      yok={
        <Bos baslik="Dükkân bulunamadı" simge="map">
          Bağlantı eksik; dükkânı haritadan yeniden seçin.
        </Bos>
      }
    >
      {children}
    </KayitKapisi>
  )
}
