import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  type AlinanParca,
  fmtAdet,
  fmtTry,
  parcaDizini,
  type ServisKalemi,
  type StokKatalogu,
  type StokUrunu,
  stokDurumu,
} from '@/domain'
import type { useKur } from '@/features/market'
import { useStokKatalog, useStokUrunleri } from '@/features/records'
import { useIsletmeBaglami } from '@/session'
import { Dugme, FormHatasi, ListeAramasi, Metin } from '@/ui'
import { Okunamadi } from '../../Okunamadi'
import type { useStoktanEkle } from './sorgular'

type Props = {
  kur: ReturnType<typeof useKur>
  alma: ReturnType<typeof useStoktanEkle>
  /** Something is on its way to the bill. */
  mesgul: boolean
  /** The part is on the bill; the note says how many are left. */
  alindi: (not: string) => void
  /** Called instead when an earlier attempt had already put another part on the bill. */
  eklendi: (onceki: ServisKalemi) => void
}

/** Offers the shop's spare parts. Where it keeps none, there is nothing to offer. */
export function Stoktan(props: Props) {
  const stokAcik = useIsletmeBaglami().ui?.modules.some(({ id }) => id === 'stock') ?? false
  const katalog = useStokKatalog(stokAcik)
  const urunler = useStokUrunleri(stokAcik)
  if (!katalog.data || !urunler.data) {
    return (
      <Okunamadi
        metin="Stok okunamadı; elle yazılan parça stoktan düşmez."
        okumalar={[katalog, urunler]}
        testID="kalem-stok-okunamadi"
      />
    )
  }
  if (!urunler.data.some(({ active }) => active)) return null
  return <Parcalar {...props} katalog={katalog.data} urunler={urunler.data} />
}

const EN_COK_ADAY = 6

type ParcaProps = Props & { katalog: StokKatalogu; urunler: readonly StokUrunu[] }

function Parcalar({ kur, alma, mesgul, alindi, eklendi, katalog, urunler }: ParcaProps) {
  const [aranan, setAranan] = useState('')
  const dizin = useMemo(() => parcaDizini(urunler, katalog.categories), [urunler, katalog])
  const adaylar = useMemo(() => dizin.ara(aranan).slice(0, EN_COK_ADAY), [dizin, aranan])

  const al = (urun: StokUrunu) =>
    alma.mutateAsync(urun).then(
      ({ onceki, alinan }) => {
        if (onceki) eklendi(onceki)
        else alindi(alinan ? kalanMetni(alinan) : `${urun.name} eklendi`)
      },
      () => {},
    )
  return (
    <View style={{ gap: space[3] }} testID="kalem-stok">
      <Metin tur="dipnot">{`Stoktan · ${baslikNotu(kur)}`}</Metin>
      <ListeAramasi
        ara={setAranan}
        bulunan={adaylar.length}
        placeholder="ekran, batarya, barkod"
        testID="kalem-stok-ara"
      />
      {adaylar.map((urun, sira) => (
        <Dugme
          // In one line it fits no phone, and a dot would be left at the end of the first.
          baslik={`${urun.name}\n${fmtTry(urun.sellTry)} · ${adetMetni(urun)}`}
          devreDisi={!kur.data || mesgul}
          key={urun.id}
          onPress={() => al(urun)}
          simge="plus.circle"
          testID={`kalem-stok-${sira}`}
          tur="ikincil"
        />
      ))}
      {!adaylar.length && (
        <Metin tur="ikincil">
          {aranan.trim()
            ? 'Stokta eşleşen ürün yok; aşağıya elle yazın.'
            : 'Yedek parça kategorisinde ürün yok; adını yazıp arayın.'}
        </Metin>
      )}
      <FormHatasi hata={alma.error} />
    </View>
  )
}

function baslikNotu({ data, isPending }: ReturnType<typeof useKur>): string {
  if (data) return 'dokununca 1 adet eklenir, stoktan düşer'
  return isPending ? 'Kur alınıyor' : 'Döviz kuru alınamadı; stoktan şimdilik eklenemez.'
}

function adetMetni({ qty, minQty }: StokUrunu): string {
  const durum = stokDurumu(qty, minQty)
  if (durum === 'yok') return 'stokta yok'
  return `${fmtAdet(qty)} adet${durum === 'az' ? ', az kaldı' : ''}`
}

function kalanMetni({ label, stockQty, minQty }: AlinanParca): string {
  const durum = stokDurumu(stockQty, minQty)
  const kalan = durum === 'yok' ? 'stokta kalmadı' : `stokta ${fmtAdet(stockQty)} kaldı`
  return `${label} eklendi · ${kalan}${durum === 'az' ? ' (az kaldı)' : ''}`
}
