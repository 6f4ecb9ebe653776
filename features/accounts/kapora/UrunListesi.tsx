import { useMemo, useState } from 'react'
import { fmtAdet, fmtTry, type StokUrunu, urunDizini } from '@/domain'
import { useStokUrunleri } from '@/features/records'
import { Bekleme, Bos, ListeAramasi, Rozet, Satir, UzunGrup } from '@/ui'

/** Picks one of the products on sale. Stands in a `Sayfa`. */
export function UrunListesi({ sec }: { sec: (urun: StokUrunu) => void }) {
  const okuma = useStokUrunleri()
  const [aranan, setAranan] = useState('')
  const satistakiler = useMemo(() => okuma.data?.filter(({ active }) => active), [okuma.data])
  const dizin = useMemo(() => urunDizini(satistakiler ?? [], () => null), [satistakiler])
  const bulunanlar = dizin.ara(aranan)

  if (!satistakiler) return <Bekleme okumalar={[okuma]} />
  if (!satistakiler.length) {
    return (
      <Bos baslik="Satışta ürün yok" simge="shippingbox" testID="kapora-urun-bos">
        Stok ekranından ürün ekleyince buradan ayırabilirsiniz.
      </Bos>
    )
  }
  return (
    <>
      <ListeAramasi
        ara={setAranan}
        bulunan={bulunanlar.length}
        placeholder="Ürün adı ya da barkod"
        testID="kapora-urun-ara"
      />
      <UzunGrup
        anahtar={({ id }) => id}
        baslik="Ürünler"
        kayitlar={bulunanlar}
        satir={(urun, sira, son) => (
          <Satir
            alt={fmtTry(urun.sellTry)}
            baslik={urun.name}
            onPress={() => sec(urun)}
            sag={<Rozet>{`${fmtAdet(urun.qty)} adet`}</Rozet>}
            son={son}
            testID={`kapora-urun-${sira}`}
          />
        )}
      />
    </>
  )
}
