import { useLocalSearchParams } from 'expo-router'
import { use, useState } from 'react'
import {
  birimKar,
  birimKarMetni,
  DURUM_TONU,
  fmtAdet,
  fmtAn,
  fmtPhone,
  fmtTry,
  type StokHareketi,
  type StokKatalogu,
  type StokUrunu,
  stokDurumu,
  stokHareketiAdi,
  type UrunAyrintisi,
} from '@/domain'
import { UrunKaporalari, useStokKatalog } from '@/features/records'
import * as titresim from '@/platform/titresim'
import { EkranBaglami, ekranlarBirakilir } from '@/session'
import { useAcikYol, useEkranRouter, useGit } from '@/shell'
import {
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  Grup,
  KayitKapisi,
  Okuyucu,
  Rozet,
  Satir,
  SatirGrubu,
  Sayfa,
  Uyari,
  UzunGrup,
} from '@/ui'
import { StokIslemi } from './StokIslemi'
import { useUrun, useUrunDegistir } from './sorgular'

/** One product: how many there are, for how much, and what became of the others. */
export function StokUrun() {
  return (
    <KayitKapisi yok={<Bos baslik="Ürün bulunamadı" simge="questionmark.circle" />}>
      {(id) => <Urun id={id} />}
    </KayitKapisi>
  )
}

function Urun({ id }: { id: string }) {
  const katalog = useStokKatalog()
  const ayrinti = useUrun(id)
  const sonraki = useSonrakiUrun()
  /** The product as it was when a code was read that belongs elsewhere. */
  const [okundugunda, setOkundugunda] = useState<unknown>()
  const okumalar = [ayrinti, katalog]
  const sahip = katalog.data?.owner ?? false

  function okundu(barkod: string) {
    if (sonraki) return sonraki(barkod)
    titresim.hata()
    setOkundugunda(ayrinti.data)
  }
  return (
    <Okuyucu okundu={okundu}>
      <Sayfa
        alt={
          okundugunda !== undefined && okundugunda === ayrinti.data && <Okunmadi sahip={sahip} />
        }
        okumalar={okumalar}
      >
        {sonraki && <Kaydedildi sonraki={sonraki} />}
        {katalog.data && ayrinti.data ? (
          <UrunBilgileri ayrinti={ayrinti.data} katalog={katalog.data} />
        ) : (
          <Bekleme okumalar={okumalar} />
        )}
      </Sayfa>
    </Okuyucu>
  )
}

/** For a product that was entered just now: whoever fills the shelves goes on with the next one. */
function useSonrakiUrun() {
  const router = useEkranRouter()
  const ekran = use(EkranBaglami)
  const { sonraki: kategori } = useLocalSearchParams<{ sonraki?: string }>()
  if (!kategori) return undefined
  return async (barkod?: string) => {
    if (!(await ekranlarBirakilir((anahtar) => anahtar === ekran?.anahtar))) return
    router.replace({ pathname: '/stok/yeni', params: { kategori, barkod } })
  }
}

function Kaydedildi({ sonraki }: { sonraki: () => void }) {
  return (
    <Uyari
      baslik="Ürün kaydedildi"
      eylem={
        <Dugme baslik="Sonraki ürün" onPress={() => sonraki()} simge="plus" testID="stok-sonraki" />
      }
      simge="checkmark.circle"
      testID="stok-kaydedildi"
      ton="success"
    >
      Sıradakinin barkodunu okutabilirsiniz.
    </Uyari>
  )
}

function Okunmadi({ sahip }: { sahip: boolean }) {
  return (
    <Uyari cevap simge="barcode.viewfinder" testID="stok-okunmadi" ton="warning">
      {sahip
        ? 'Adet yazdıysanız önce kaydedin; bu kodu stok listesinde okutun.'
        : 'Bu kodu stok listesinde okutun.'}
    </Uyari>
  )
}

type BilgiProps = { ayrinti: UrunAyrintisi; katalog: StokKatalogu }

function UrunBilgileri({ ayrinti: { product, moves }, katalog }: BilgiProps) {
  return (
    <>
      <Kunye katalog={katalog} urun={product} />
      {!product.active && (
        <Uyari baslik="Satıştan kaldırıldı" simge="exclamationmark.triangle" ton="warning">
          Ürün listede sonda durur; geçmişi silinmez.
        </Uyari>
      )}
      <UrunKaporalari ad={product.name} urunId={product.id} />
      {katalog.owner && <StokIslemi urun={product} />}
      {katalog.owner && <SahipSatirlari urun={product} />}
      <Hareketler hareketler={moves} />
    </>
  )
}

function Kunye({ urun, katalog }: { urun: StokUrunu; katalog: StokKatalogu }) {
  const { name, qty, minQty, sellTry, buyTry, categoryId, barcode } = urun
  const kar = birimKar(sellTry, buyTry)
  const kategori = katalog.categories.find(({ id }) => id === categoryId)
  return (
    <SatirGrubu
      baslik={name}
      ozelAd
      satirlar={[
        {
          alt: `Uyarı eşiği ${fmtAdet(minQty)}`,
          baslik: 'Eldeki adet',
          sag: <Rozet ton={DURUM_TONU[stokDurumu(qty, minQty)]}>{`${fmtAdet(qty)} adet`}</Rozet>,
          testID: 'stok-adet',
        },
        { baslik: 'Satış fiyatı', sag: <Rozet>{fmtTry(sellTry)}</Rozet> },
        katalog.owner && {
          alt: kar ? birimKarMetni(kar) : undefined,
          baslik: 'Alış fiyatı',
          sag: <Rozet>{buyTry ? fmtTry(buyTry) : '—'}</Rozet>,
        },
        { baslik: 'Kategori', sag: <Rozet>{kategori?.name ?? '—'}</Rozet> },
        barcode !== null && { baslik: 'Barkod', sag: <Rozet>{barcode}</Rozet> },
      ]}
    />
  )
}

function SahipSatirlari({ urun }: { urun: StokUrunu }) {
  const git = useGit()
  const degistirme = useUrunDegistir(urun.id)
  return (
    <>
      <SatirGrubu
        satirlar={[
          {
            alt: 'Ad, kategori, barkod, fiyat, eşik',
            baslik: 'Düzenle',
            onPress: () => git({ pathname: '/stok/yeni', params: { id: urun.id } }),
            testID: 'stok-duzenle',
          },
          {
            baslik: urun.active ? 'Satıştan kaldır' : 'Yeniden aç',
            devreDisi: degistirme.isPending,
            onPress: () => degistirme.mutate({ active: !urun.active }),
            testID: 'stok-kapat',
            yikici: urun.active,
          },
        ]}
      />
      <FormHatasi hata={degistirme.error} />
    </>
  )
}

function Hareketler({ hareketler }: { hareketler: readonly StokHareketi[] }) {
  const git = useGit()
  const servisAcik = useAcikYol()('/servis/kayit')
  if (!hareketler.length) {
    return (
      <Grup baslik="Hareketler">
        <Satir baslik="Hareket yok" son />
      </Grup>
    )
  }
  return (
    <UzunGrup
      anahtar={({ id }) => id}
      baslik="Hareketler"
      kayitlar={hareketler}
      satir={(hareket, sira, son) => {
        const { ticket } = hareket
        return (
          <HareketSatiri
            hareket={hareket}
            onPress={
              ticket && servisAcik
                ? () => git({ pathname: '/servis/kayit', params: { id: ticket.id } })
                : undefined
            }
            son={son}
            testID={`stok-hareket-${sira}`}
          />
        )
      }}
    />
  )
}

type HareketProps = {
  hareket: StokHareketi
  son: boolean
  onPress?: () => void
  testID: string
}

function HareketSatiri({ hareket, ...satir }: HareketProps) {
  const { kind, qty, at, reason, unitCost, byPhone, ticket } = hareket
  const bilgiler = [
    fmtAn(at),
    reason,
    unitCost && `Birim alış ${fmtTry(unitCost)}`,
    byPhone && fmtPhone(byPhone),
  ]
  return (
    <Satir
      {...satir}
      alt={bilgiler.filter(Boolean).join('\n')}
      baslik={ticket ? `${stokHareketiAdi(kind)} · Kayıt ${ticket.no}` : stokHareketiAdi(kind)}
      sag={
        <Rozet ton={qty > 0 ? 'success' : 'warning'}>
          {qty > 0 ? `+${fmtAdet(qty)}` : fmtAdet(qty)}
        </Rozet>
      }
    />
  )
}
