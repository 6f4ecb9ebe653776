import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { SATIS_FIS_NOTU, type StokUrunu, urunDizini } from '@/domain'
import { aktar, BarkodTarayici } from '@/features/checks'
import { useBugunKapali, useFormNobeti } from '@/features/records'
import { cevapsiz, useYarimIs } from '@/session'
import { useAcikYol, useGit, useKayitAdresi } from '@/shell'
import { Bekleme, Bos, Dugme, Grup, Metin, Okuyucu, Satir, Sayfa, Uyari, useDonunce } from '@/ui'
import { useRaflar } from '../stok/useRaflar'
import { FisToplamlari, OdemeKarti, SatisCubugu } from './Odeme'
import { OncekiFis } from './OncekiFis'
import { SepetKarti } from './SepetKarti'
import { useSatisKaydi } from './satisKaydi'
import { useFisKes } from './sorgular'
import { UrunAramasi } from './UrunAramasi'
import { useOkutma } from './useOkutma'
import { type Sepet, useSepet } from './useSepet'
import { YarimSatis } from './YarimSatis'

/** The counter: what is read or chosen goes into a cart, and the cart becomes a receipt. */
export function Satis() {
  const { urunler, ...raflar } = useRaflar()
  if (urunler) return <Tezgah {...raflar} urunler={urunler} />
  return (
    // What is read this early is there when the counter is.
    <Okuyucu okundu={aktar.barkodKoy}>
      <Sayfa>
        <Bekleme okumalar={[raflar.okuma]} />
      </Sayfa>
    </Okuyucu>
  )
}

type Props = ReturnType<typeof useRaflar> & { urunler: readonly StokUrunu[] }

function Tezgah({ urunler, okuma, tazeMi, tazele, yenidenBak }: Props) {
  const git = useGit()
  const satilanlar = useMemo(() => urunler.filter(({ active }) => active), [urunler])
  const { birak, sil } = useSatisKaydi()
  const [vazgecilenler] = useState(() => new Set<string>())
  const nobet = useFormNobeti(() => {
    vazgecilenler.add(sepet.satis.id)
    // What is still on its way is known soon.
    if (!kesim.isPending) void birak(sepet.satis.id).catch(() => {})
  })
  const kesim = useFisKes(nobet, vazgecilenler)
  const sepet = useSepet(urunler, kesim.isPending)
  useYarimIs(sepet.sepet.length > 0)
  useKayitAdresi(sepet.sepet.length > 0 ? sepet.satis.id : undefined)
  const okutma = useOkutma({ urunler, tazele, yenidenBak, sepeteEkle: sepet.ekle })
  const kasaKapali = useBugunKapali()
  const donunce = useDonunce()

  const bosalt = () =>
    nobet.birak(() => {
      if (kesim.error && !cevapsiz(kesim.error)) sil(sepet.satis.id).catch(() => {})
      sepet.bosalt()
      kesim.reset()
    })
  function kesildi(kalemler: Parameters<typeof sepet.kesildi>[0]) {
    sepet.kesildi(kalemler)
    kesim.reset()
  }
  function kes() {
    const form = sepet.denetle(urunler)
    if (form.hata && form.hata.kod !== 'stok') return sepet.hataGoster(form.hata)
    async function hazirla() {
      const yeni = !form.hata && tazeMi()
      const yeniler = yeni ? null : await yenidenBak()
      const { hata, govde } = yeniler ? sepet.denetle(yeniler) : form
      sepet.hataGoster(hata)
      if (govde) sepet.gonderildi(yeniler ?? urunler)
      return govde
    }
    kesim.mutate(
      { satis: sepet.satis, hazirla },
      {
        onSuccess(sonuc) {
          if (!sonuc || sonuc.onceki) return
          const { fisId, kalemler } = sonuc
          kesildi(kalemler)
          donunce(() => git({ pathname: '/satis/fis', params: { id: fisId, yeni: '1' } }))
        },
        onError(hata) {
          if (!cevapsiz(hata)) sepet.reddedildi()
        },
      },
    )
  }

  const onceki = kesim.data?.onceki
  const cubuk = sepet.sepet.length > 0 && <SatisCubugu kes={kes} kesim={kesim} sepet={sepet} />
  return (
    <Okuyucu okundu={okutma.barkodla}>
      {onceki ? (
        <OncekiFis fis={onceki} yeniSatis={() => kesildi(onceki.lines)} />
      ) : (
        <Sayfa alt={cubuk} okumalar={[okuma]}>
          <View
            // What is changed while the receipt is being cut wouldn't be on it.
            style={{ gap: space[4], pointerEvents: kesim.isPending ? 'none' : 'auto' }}
          >
            {kasaKapali && (
              <Uyari
                baslik="Gün sonu yapıldı"
                simge="lock"
                testID="satis-kasa-kapali"
                ton="warning"
              >
                Bugünün kasası kapandı; yeni fiş yarın kesilir.
              </Uyari>
            )}
            <Grup>
              <Satir
                alt="Günün fişleri, yazdır, iptal"
                baslik="Fişler"
                onPress={() => git('/satis/fisler')}
                simge="list.bullet"
                son
                testID="satis-fisler-git"
              />
            </Grup>
            <UrunEkleme
              bakiliyor={okuma.isFetching}
              okutma={okutma}
              satilanlar={satilanlar}
              serbestEkle={sepet.serbestEkle}
            />
            {cubuk ? (
              <>
                <Kalemler bosalt={bosalt} sepet={sepet} />
                <FisToplamlari sepet={sepet} />
                <OdemeKarti sepet={sepet} />
                <Dugme baslik="Sepeti boşalt" onPress={bosalt} testID="satis-temizle" tur="sade" />
                <Metin tur="ikincil">{SATIS_FIS_NOTU}</Metin>
              </>
            ) : (
              <>
                <YarimSatis surdur={sepet.surdur} />
                <SepetBos urunVar={satilanlar.length > 0} />
              </>
            )}
          </View>
        </Sayfa>
      )}
    </Okuyucu>
  )
}

type EklemeProps = {
  /** Whether the shelves are being looked at again. */
  bakiliyor: boolean
  okutma: ReturnType<typeof useOkutma>
  satilanlar: readonly StokUrunu[]
  serbestEkle: () => void
}

function UrunEkleme({ bakiliyor, okutma, satilanlar, serbestEkle }: EklemeProps) {
  const { kutu, satilmayan, ekle, barkodla, yaziliyor } = okutma
  const [kamera, setKamera] = useState(false)
  const dizin = useMemo(() => urunDizini(satilanlar, () => null), [satilanlar])
  return (
    <>
      <UrunAramasi
        bakiliyor={bakiliyor}
        dizin={dizin}
        girildi={barkodla}
        kutu={kutu}
        sec={ekle}
        yaziliyor={yaziliyor}
      >
        <View style={EKLEME}>
          <Dugme
            baslik="Barkod okut"
            kucuk
            onPress={() => setKamera(true)}
            simge="barcode.viewfinder"
            testID="satis-kamera"
            tur="sade"
          />
          <Dugme
            baslik="Serbest kalem"
            kucuk
            onPress={serbestEkle}
            simge="plus"
            testID="satis-serbest"
            tur="sade"
          />
        </View>
        {satilmayan &&
          (satilmayan.metin ? (
            <Uyari
              baslik={satilmayan.baslik}
              cevap
              simge="exclamationmark.triangle"
              testID="satis-barkod-yok"
              ton="warning"
            >
              {satilmayan.metin}
            </Uyari>
          ) : (
            <Metin tur="ikincil">Stoğa yeniden bakılıyor…</Metin>
          ))}
      </UrunAramasi>
      <BarkodTarayici
        acik={kamera}
        bulundu={(kod) => {
          setKamera(false)
          void barkodla(kod)
        }}
        kapat={() => setKamera(false)}
      />
    </>
  )
}

/** Of a larger size, the longer one finds no room in half a line of many phones. */
const EKLEME = {
  columnGap: space[3],
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-around',
} as const

type KalemlerProps = { sepet: Sepet; bosalt: () => void }

function Kalemler({ sepet: { sepet, hata, degistir, cikar }, bosalt }: KalemlerProps) {
  return sepet.map((satir, sira) => (
    <SepetKarti
      // Without its last line the sale is given up: what is added then is another customer's.
      cikar={sepet.length > 1 ? cikar : bosalt}
      degistir={degistir}
      hata={hata?.anahtar === satir.anahtar ? hata.metin : undefined}
      key={satir.anahtar}
      satir={satir}
      sira={sira}
    />
  ))
}

function SepetBos({ urunVar }: { urunVar: boolean }) {
  const ekler = useAcikYol()('/stok/yeni')
  return (
    <Bos baslik="Sepet boş" simge="cart" testID="satis-bos">
      {urunVar
        ? 'Ürün arayın ya da barkod okutun; stokta olmayan için "Serbest kalem".'
        : ekler
          ? 'Stokta ürün yok; "Serbest kalem" ile satabilir ya da Stok ekranından ürün ekleyebilirsiniz.'
          : 'Stokta ürün yok; "Serbest kalem" ile satabilirsiniz. Ürünleri işletme sahibi ekler.'}
    </Bos>
  )
}
