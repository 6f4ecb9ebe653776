import { memo, useCallback, useMemo, useRef, useState } from 'react'
import {
  barkodMu,
  barkodTemizle,
  DURUM_TONU,
  fmtAdet,
  fmtTry,
  type StokUrunu,
  stokDegeri,
  stokDurumu,
  urunDizini,
} from '@/domain'
import { BarkodTarayici } from '@/features/checks'
import { useStokKatalog } from '@/features/records'
import { useGit } from '@/shell'
import {
  Bekleme,
  Bos,
  Dugme,
  Katlanan,
  type ListeAramaKutusu,
  ListeSayfasi,
  Okuyucu,
  Rozet,
  Satir,
  SatirGrubu,
  Uyari,
} from '@/ui'
import { Telefonlar } from './Telefonlar'
import { useRaflar } from './useRaflar'

/** Accessories and spare parts, found by name or by their barcode. */
export function Stok() {
  const git = useGit()
  const katalog = useStokKatalog()
  const { okuma: urunler, yenidenBak, tazele } = useRaflar()
  const [kamera, setKamera] = useState(false)
  const [bilinmeyen, setBilinmeyen] = useState('')
  const kutu = useRef<ListeAramaKutusu>(null)
  const ac = useCallback((id: string) => git({ pathname: '/stok/urun', params: { id } }), [git])

  const okumalar = [katalog, urunler]
  const sahip = katalog.data?.owner ?? false
  const gorunen = katalog.data && urunler.data
  const liste = gorunen ?? HIC
  const adlar = useMemo(
    () => new Map(katalog.data?.categories.map(({ id, name }) => [id, name])),
    [katalog.data],
  )
  const dizin = useMemo(() => urunDizini(liste, (id) => adlar.get(id)), [liste, adlar])

  async function barkodla(okunan: string) {
    const kod = barkodTemizle(okunan)
    setKamera(false)
    const bul = (adaylar: readonly StokUrunu[]) =>
      adaylar.find(({ barcode }) => barcode !== null && barcode === kod)
    let urun = bul(liste)
    if (!urun && !barkodMu(kod)) return
    // Somebody else may have just entered it.
    urun ??= bul((await yenidenBak()) ?? [])
    kutu.current?.yaz(urun || sahip ? '' : kod)
    setBilinmeyen(urun || sahip ? '' : kod)
    if (urun) ac(urun.id)
    else if (sahip) git({ pathname: '/stok/yeni', params: { barkod: kod } })
  }

  /** What was typed is mostly a name, which the search has looked for. */
  function girildi(yazilan: string) {
    const kod = barkodTemizle(yazilan)
    const [ilk] = dizin.ara(yazilan)
    if (ilk ? ilk.barcode === kod : /^\d+$/.test(kod)) void barkodla(kod)
  }

  const arama = {
    bul: dizin.ara,
    girildi,
    kutu,
    placeholder: 'Ürün adı, kategori ya da barkod',
    testID: 'stok-ara',
    yaziliyor() {
      setBilinmeyen('')
      tazele()
    },
  }
  return (
    <Okuyucu okundu={barkodla}>
      <ListeSayfasi
        anahtar={({ id }) => id}
        arama={liste.length ? arama : undefined}
        aramaAlti={
          liste.length > 0 && (
            <Dugme
              baslik="Barkod okut"
              onPress={() => setKamera(true)}
              simge="barcode.viewfinder"
              testID="stok-kamera"
              tur="sade"
            />
          )
        }
        baslik={(adet) => `${fmtAdet(adet)} ürün`}
        bos={
          gorunen && !bilinmeyen ? <ListeBos sahip={sahip} urunVar={liste.length > 0} /> : undefined
        }
        kayitlar={liste}
        okumalar={okumalar}
        satir={(urun, sira, son) => (
          <UrunSatiri
            ac={ac}
            kategori={adlar.get(urun.categoryId)}
            son={son}
            testID={`stok-urun-${sira}`}
            urun={urun}
          />
        )}
        uyari={bilinmeyen !== '' && <BarkodYok barkod={bilinmeyen} />}
      >
        <Telefonlar />
        {gorunen ? <Araclar sahip={sahip} urunler={liste} /> : <Bekleme okumalar={okumalar} />}
      </ListeSayfasi>
      <BarkodTarayici acik={kamera} bulundu={barkodla} kapat={() => setKamera(false)} />
    </Okuyucu>
  )
}

const HIC: StokUrunu[] = []

function SahipSatirlari() {
  const git = useGit()
  return (
    <SatirGrubu
      satirlar={[
        {
          alt: 'Kılıf, şarj aleti, ekran koruyucu, parça',
          baslik: 'Yeni ürün',
          onPress: () => git('/stok/yeni'),
          simge: 'plus.circle',
          testID: 'stok-yeni',
        },
        {
          baslik: 'Kategoriler',
          onPress: () => git('/stok/kategori'),
          simge: 'list.bullet',
          testID: 'stok-kategoriler',
        },
      ]}
    />
  )
}

type OzetProps = { urunler: readonly StokUrunu[]; sahip: boolean }

/**
 * What the shelves hold, and how they are kept. It is folded once there are products, so that those are in sight. Adds up
 * thousands of them, so not with every change of the screen.
 */
const Araclar = memo(({ urunler, sahip }: OzetProps) => {
  if (!urunler.length) return sahip && <SahipSatirlari />
  const satilanlar = urunler.filter(({ active }) => active)
  const azalan = satilanlar.filter(({ qty, minQty }) => stokDurumu(qty, minQty) !== 'var').length
  return (
    <Katlanan
      alt={`${fmtAdet(satilanlar.length)} ürün · ${fmtAdet(azalan)} az ya da yok`}
      baslik={sahip ? 'Yeni ürün, kategoriler, özet' : 'Aksesuar ve parça'}
      testID="stok-araclar"
    >
      {sahip && <SahipSatirlari />}
      <SatirGrubu
        baslik="Aksesuar ve parça"
        satirlar={[
          {
            baslik: 'Ürün',
            sag: <Rozet>{fmtAdet(satilanlar.length)}</Rozet>,
            testID: 'stok-ozet-urun',
          },
          {
            baslik: 'Az ya da yok',
            sag: <Rozet ton={azalan ? 'warning' : 'neutral'}>{fmtAdet(azalan)}</Rozet>,
            testID: 'stok-ozet-kritik',
          },
          sahip && {
            baslik: 'Stok değeri (alış)',
            sag: <Rozet>{fmtTry(stokDegeri(satilanlar))}</Rozet>,
            testID: 'stok-ozet-deger',
          },
        ]}
      />
    </Katlanan>
  )
})

type SatirProps = {
  urun: StokUrunu
  kategori: string | undefined
  son: boolean
  ac: (id: string) => void
  testID: string
}

function UrunSatiri({ urun, kategori, son, ac, testID }: SatirProps) {
  const { id, name, sellTry, qty, minQty, active } = urun
  const bilgiler = [kategori, fmtTry(sellTry), !active && 'Satıştan kaldırıldı']
  return (
    <Satir
      alt={bilgiler.filter(Boolean).join(' · ')}
      baslik={name}
      onPress={() => ac(id)}
      sag={
        <Rozet ton={active ? DURUM_TONU[stokDurumu(qty, minQty)] : 'neutral'}>
          {`${fmtAdet(qty)} adet`}
        </Rozet>
      }
      son={son}
      testID={testID}
    />
  )
}

/** Stands above the products that the search finds: their codes are longer, and only contain this one. */
function BarkodYok({ barkod }: { barkod: string }) {
  return (
    <Uyari
      baslik="Bu barkodla ürün yok"
      cevap
      simge="exclamationmark.triangle"
      testID="stok-barkod-yok"
      ton="warning"
    >
      {`${barkod} kayıtlı değil. İşletme sahibi ürünü ekleyince okutulur.`}
    </Uyari>
  )
}

function ListeBos({ sahip, urunVar }: { sahip: boolean; urunVar: boolean }) {
  const git = useGit()
  if (urunVar) {
    return (
      <Bos baslik="Eşleşen ürün yok" simge="questionmark.circle">
        Aramayı değiştirin.
      </Bos>
    )
  }
  return (
    <Bos
      baslik="Henüz ürün yok"
      eylem={sahip && <Dugme baslik="Yeni ürün" onPress={() => git('/stok/yeni')} />}
      simge="shippingbox"
      testID="stok-bos"
    >
      {sahip
        ? 'Kılıf, şarj aleti, ekran koruyucu gibi ürünleri ekleyin; adet mal girişi ve sayımla tutulur.'
        : 'İşletme sahibi ürünleri ekleyince burada görünür.'}
    </Bos>
  )
}
