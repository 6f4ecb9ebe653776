import { useState } from 'react'
import { deviceLabel } from '@/domain'
import { StokListesi } from '@/features/devices'
import { useIsletmeBaglami } from '@/session'
import { Sayfa, Secim } from '@/ui'
import { UrunListesi } from './UrunListesi'

/** What a deposit is taken for. */
export interface Hedef {
  tur: 'cihaz' | 'urun'
  id: string
  ad: string
}

/** Picks a phone on hand, or a product where the shop keeps some. */
export function HedefSecimi({ sec }: { sec: (hedef: Hedef) => void }) {
  const { ui } = useIsletmeBaglami()
  const urunlu = ui?.modules.some(({ id }) => id === 'stock') ?? false
  const [tur, setTur] = useState<Hedef['tur']>('cihaz')
  return (
    <Sayfa bolum={tur}>
      {urunlu && (
        <Secim
          sorgu
          deger={tur}
          etiket="Ne ayrılacak"
          sec={setTur}
          secenekler={[
            { id: 'cihaz', ad: 'Cihaz', testID: 'kapora-sec-cihaz' },
            { id: 'urun', ad: 'Aksesuar / parça', testID: 'kapora-sec-urun' },
          ]}
        />
      )}
      {tur === 'cihaz' ? (
        <StokListesi
          dokun={({ id }, cihaz) => sec({ tur, id, ad: deviceLabel(cihaz) })}
          secili={() => false}
        />
      ) : (
        <UrunListesi sec={({ id, name }) => sec({ tur, id, ad: name })} />
      )}
    </Sayfa>
  )
}
