/*
 * Shows the phones of a batch with their warnings and total, and offers the ways to add another.
 * Purchases get the number reader and an add button, while sales choose from stock or add a phone
 * that isn't there. Rows are only displayed here: changes go out through the callbacks and come
 * back in `toplu`. Each row's state is worked out anew on render from its draft, today's date and
 * the current stock.
 */
import { type ComponentProps, useCallback, useEffect, useRef } from 'react'
import { type HostInstance, View } from 'react-native'
import {
  BATCH_MAX,
  bugun,
  type CihazImeileri,
  COK_CIHAZ,
  fmtTry,
  listedeVar,
  modelUymaz,
  parsePriceTry,
  satirAdi,
  satirEksigi,
  satirImeileri,
  type TopluSatir,
  type TopluTaslak,
  topluToplam,
} from '@/domain'
import { OkuyucuKutusu } from '@/features/checks'
import { useStokCihazlari } from '@/features/devices'
import { Dugme, Grup, Kart, Metin, Rozet, Satir, useSayfaKaydirmasi } from '@/ui'
import { SatisUyarilari, useEldekiKaydi } from '../adimlar'

type Props = {
  toplu: TopluTaslak
  /** The row from whose editor the user comes back. */
  bakilan: string | null
  ac: (satirId: string) => void
  /** Adds a phone and opens its editor; one that was scanned waits in the list. */
  ekle: (okunan?: CihazImeileri) => void
  /** Sales choose among the phones in stock. */
  stoktan: (hemenTara: boolean) => void
}

/** The phones of the batch, what each still lacks, and the ways to add one. */
export function CihazlarAdimi({ toplu, bakilan, ac, ekle, stoktan }: Props) {
  const { tur, satirlar } = toplu
  // Without a row to return to, `findIndex` gives -1, which `useBakilanYer` treats like a row near
  // the top: nothing scrolls.
  const { yer, getir } = useBakilanYer(satirlar.findIndex(({ id }) => id === bakilan))
  const stoktaOlmayanlar = useStoktaOlmayanlar(satirlar)
  const gun = bugun()
  // At `BATCH_MAX` the reader and the add buttons give way to the notice, so a full list can't
  // grow from here.
  const dolu = satirlar.length >= BATCH_MAX
  return (
    <>
      {dolu ? (
        <Metin tur="dipnot">{COK_CIHAZ}</Metin>
      ) : (
        // Above the list, which grows with every phone that is read.
        tur === 'purchase' && <Okuyucu ekle={ekle} odaklandi={getir} satirlar={satirlar} />
      )}
      <Grup
        baslik={`Cihazlar (${satirlar.length})`}
        not="Her cihaz için ayrı IMEI sorgusu ve e-Devlet kontrolü yapılır. Sorgular 30 dakika geçerli; eskiyenler kesimde kendiliğinden yenilenir."
      >
        {satirlar.map((satir, sira) => (
          <View key={satir.id} ref={satir.id === bakilan ? yer : undefined}>
            <CihazSatiri
              ac={() => ac(satir.id)}
              gun={gun}
              satir={satir}
              sira={sira}
              son={sira === satirlar.length - 1}
              stoktaYok={stoktaOlmayanlar.includes(satir)}
            />
          </View>
        ))}
        {!satirlar.length && (
          <Satir
            alt={
              tur === 'purchase'
                ? '"Cihaz ekle" ile başlayın.'
                : 'Stoktan seçin ya da stokta olmayan cihaz ekleyin.'
            }
            baslik="Henüz cihaz yok"
            son
            testID="toplu-bos"
          />
        )}
      </Grup>
      {satirlar.map((satir, sira) => (
        <AyriliCihaz ad={satirAdi(satir, sira)} key={satir.id} t={satir.t} />
      ))}
      {!dolu &&
        (tur === 'purchase' ? (
          <Dugme
            baslik="Cihaz ekle"
            onPress={() => ekle()}
            simge="plus.circle"
            testID="toplu-ekle"
            tur="ikincil"
          />
        ) : (
          <SatisaEkle ekle={ekle} stoktan={stoktan} />
        ))}
      <Kart>
        <Metin tur="dipnot">
          {tur === 'purchase' ? 'Ödenecek toplam' : 'Satış toplamı'} · {satirlar.length} cihaz
        </Metin>
        <Metin sayi testID="toplu-toplam" tur="buyuk">
          {fmtTry(topluToplam(satirlar))}
        </Metin>
      </Kart>
    </>
  )
}

/**
 * A component of its own because `useEldekiKaydi` is a hook: called in a loop in the parent, the
 * number of hook calls would change with each phone added or removed.
 */
const AyriliCihaz = ({ t, ad }: Pick<TopluSatir, 't'> & { ad: string }) => (
  <SatisUyarilari ad={ad} cihazId={useEldekiKaydi(t)} t={t} />
)

/** Among many phones, the user finds the list where they left it. */
function useBakilanYer(sira: number) {
  const { usteGetir } = useSayfaKaydirmasi()
  const yer = useRef<HostInstance>(null)
  // `sira` counts from 0, so with `ILK_EKRAN` at 5 the sixth row is the first to be scrolled to;
  // rows 0 to 4 leave the page where it is.
  const asagida = sira >= ILK_EKRAN
  const getir = useCallback(() => {
    if (asagida) usteGetir(yer.current)
  }, [asagida, usteGetir])
  // Runs on mount, once the ref is attached, and again if `getir` changes. The reader gets the
  // same function as `odaklandi`.
  useEffect(getir, [getir])
  return { yer, getir }
}

/** So many rows show without scrolling. */
const ILK_EKRAN = 5

/** Somebody else may sell a phone while it waits in the list. */
function useStoktaOlmayanlar(satirlar: readonly TopluSatir[]): readonly TopluSatir[] {
  // A row refers to stock through `stok` or else `kapaliKayit`. One with neither was never in
  // stock and can't go missing from it.
  const secilen = ({ t }: TopluSatir) => t.stok ?? t.kapaliKayit
  const { data } = useStokCihazlari(satirlar.some(secilen))
  const eldekiler = new Set(data?.map(({ s }) => s.id))
  // Until the stock has been read, `data` is undefined and no row is reported. Afterwards, if the
  // stock holds ids a and b, a row pointing to c is returned. The rows come back as the same
  // objects, which the caller's `includes` relies on.
  return satirlar.filter((satir) => {
    const kayit = secilen(satir)
    return data && kayit && !eldekiler.has(kayit.id)
  })
}

type SatirProps = {
  satir: TopluSatir
  stoktaYok: boolean
  sira: number
  gun: string
  ac: () => void
  son: boolean
}

function CihazSatiri({ satir, stoktaYok, sira, gun, ac, son }: SatirProps) {
  const { t } = satir
  const imei = satirImeileri(satir)?.imei1
  const tutar = parsePriceTry(t.fiyat)
  // Being gone from stock outranks whatever else is missing, since filling in the rest wouldn't
  // help. The price and the model warning show only when nothing is missing.
  const eksik = stoktaYok ? 'Artık stokta değil. Açıp listeden çıkarın.' : satirEksigi(t, gun)
  const uymaz = modelUymaz(t)
  return (
    <Satir
      baslik={satirAdi(satir, sira)}
      dip={[
        imei && `IMEI ${imei}`,
        eksik ?? (tutar && fmtTry(tutar)),
        !eksik && uymaz && "Model IMEI'ye uymuyor olabilir",
      ]
        .filter(Boolean)
        .join(' · ')}
      onPress={ac}
      sag={
        eksik ? (
          <Rozet ton={stoktaYok ? 'danger' : 'warning'}>{stoktaYok ? 'Stokta yok' : 'Eksik'}</Rozet>
        ) : (
          (uymaz || t.imei?.ozet.needsConfirm) && <Rozet ton="warning">Uyarılı</Rozet>
        )
      }
      son={son}
      testID={`toplu-cihaz-${sira}`}
    />
  )
}

type OkuyucuProps = Pick<Props, 'ekle'> &
  Pick<TopluTaslak, 'satirlar'> &
  Pick<ComponentProps<typeof OkuyucuKutusu>, 'odaklandi'>

function Okuyucu({ ekle, satirlar, odaklandi }: OkuyucuProps) {
  return (
    <OkuyucuKutusu
      odaklandi={odaklandi}
      okundu={({ imei1, imei2 }) => {
        if (!imei1) return { ok: false, mesaj: 'IMEI okunamadı.' }
        // Both numbers are compared with the list before adding, so reading a listed phone again
        // gives a message instead of a second row.
        if (listedeVar(satirlar, { imei1, imei2 })) {
          return { ok: false, mesaj: `Zaten listede: IMEI ${imei1}` }
        }
        ekle({ imei1, imei2 })
        // `satirlar` is still the list from before `ekle`, hence the + 1: with three phones
        // listed, the new one is announced as the fourth.
        return { ok: true, mesaj: `Eklendi: IMEI ${imei1} (${satirlar.length + 1}. cihaz)` }
      }}
      testID="toplu-okuyucu"
    />
  )
}

function SatisaEkle({ ekle, stoktan }: Pick<Props, 'ekle' | 'stoktan'>) {
  return (
    <>
      <Dugme
        baslik="IMEI tara"
        onPress={() => stoktan(true)}
        simge="barcode.viewfinder"
        testID="toplu-tara"
        tur="ikincil"
      />
      <Dugme
        baslik="Stoktan seç"
        onPress={() => stoktan(false)}
        simge="tray.full"
        testID="toplu-stoktan"
        tur="ikincil"
      />
      <Dugme
        baslik="Stokta olmayan cihaz ekle"
        onPress={() => ekle()}
        simge="plus.circle"
        testID="toplu-yeni"
        tur="sade"
      />
    </>
  )
}
