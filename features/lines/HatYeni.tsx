import { useState } from 'react'
import {
  adBul,
  ayBasi,
  cihazliIslem,
  EN_COK_HAT,
  fmtSaat,
  fmtTry,
  HAT_EN_UZUN,
  type HatKatalogu,
  type HatKaydi,
  type HatSatisFormu,
  type HatSatisKaydi,
  hatSatisFormu,
} from '@/domain'
import {
  KayitSecimi,
  OncekiDeneme,
  TELEFON_ALANI,
  useMuhurEngeli,
  useMuhurlenir,
} from '@/features/records'
import { useEkranRouter, useYarimAdi } from '@/shell'
import {
  Alan,
  alanHatalari,
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  Grup,
  Kart,
  SatirGrubu,
  Sayfa,
  Uyari,
  useEnYeni,
  useYaziFormu,
  YanYana,
} from '@/ui'
import { satilanAdi } from './satis'
import { useBugunkuSatislar, useHatKatalog, useYeniHatSatisi } from './sorgular'

/** Records a sale of SIM lines. Its customer is sealed here, and the server never reads them. */
export function HatYeni() {
  const katalog = useHatKatalog()
  if (katalog.data) return <SatisFormu katalog={katalog.data} />
  return (
    <Sayfa>
      <Bekleme okumalar={[katalog]} />
    </Sayfa>
  )
}

const BOS_FORM: HatSatisFormu = {
  operatorId: '',
  kindId: '',
  adet: '1',
  numara: '',
  ad: '',
  not: '',
}

const ALANLAR = ['adet', 'numara', 'ad', 'not'] as const
const SUNUCU_ADLARI = { operatorId: 'operatorId', kindId: 'kindId', adet: 'qty' } as const

/** What is chosen from lists, from top to bottom. */
const SECIMLER = ['operatorId', 'kindId'] as const
type Secim = (typeof SECIMLER)[number]

function SatisFormu({ katalog }: { katalog: HatKatalogu }) {
  const router = useEkranRouter()
  const sifreAcik = useMuhurlenir()
  const muhurEngeli = useMuhurEngeli()
  const { kayit, sonId } = useYeniHatSatisi()
  const [belgeId, setBelgeId] = useState<string>()
  // Each press of save makes a new one, so that the page goes there again.
  const [eksik, setEksik] = useState<{ secim?: Secim }>({})
  const { form, degistir, alan, hatasi, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS_FORM,
    alanlar: ALANLAR,
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: kayit.error,
    kaydet,
  })
  useYarimAdi('hat satışı', form.ad, form.numara)

  const operatorler = katalog.operators.filter(({ active }) => active)
  const turler = katalog.kinds.filter(({ active }) => active)
  const cihazli = cihazliIslem(adBul(turler, form.kindId))

  function kaydet() {
    const musteri = sifreAcik ? form : BOS_FORM
    const { numara, ad, not } = musteri
    const { hatalar, govde, icerik } = hatSatisFormu({ ...form, numara, ad, not })
    hatalariGoster(hatalar)
    setEksik({ secim: SECIMLER.find((secim) => hatalar[secim]) })
    if (!govde) return
    const documentId = cihazli ? belgeId : undefined
    kayit.mutate(
      { govde: { ...govde, ...(documentId && { documentId }) }, icerik },
      {
        onSuccess: (onceki) => {
          if (onceki) return
          // The month says that it is saved, wherever the form was opened from: people would enter it again.
          router.dismissTo({ pathname: '/hat', params: { kaydedilen: sonId.current } })
        },
        onError: (hata) => {
          const reddedilen = alanHatalari(hata)
          setEksik({ secim: SECIMLER.find((secim) => reddedilen[secim]) })
        },
      },
    )
  }

  const adetYaz = useEnYeni(form.adet, (adet) => degistir({ adet }))

  if (kayit.data) return <OncekiSatis katalog={katalog} satis={kayit.data} />
  if (!operatorler.length || !turler.length) return <SecenekYok sahip={katalog.owner} />

  const adetDegistir = (fark: number) =>
    adetYaz((onceki) => {
      const yazilan = Number.parseInt(onceki, 10)
      const adet = (Number.isNaN(yazilan) ? 1 : yazilan) + fark
      return String(Math.min(Math.max(adet, 1), EN_COK_HAT))
    })
  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={formHatasi} />
          <Dugme baslik="Satışı kaydet" yazma={kayit} onPress={kaydet} testID="hat-kaydet" />
        </>
      }
    >
      <SonKullanilanlar
        form={form}
        katalog={{ ...katalog, operators: operatorler, kinds: turler }}
        sec={degistir}
      />
      <KayitSecimi
        baslik="Operatör"
        deger={form.operatorId}
        getir={eksik.secim === 'operatorId' && eksik}
        hata={hatasi('operatorId')}
        kayitlar={operatorler}
        sec={(operatorId) => degistir({ operatorId })}
        testID={(_, sira) => `hat-op-${sira}`}
      />
      <KayitSecimi
        baslik="İşlem"
        deger={form.kindId}
        getir={eksik.secim === 'kindId' && eksik}
        hata={hatasi('kindId')}
        kayitlar={turler}
        sec={(kindId) => degistir({ kindId })}
        testID={(_, sira) => `hat-tur-${sira}`}
      />
      <Kart>
        <Alan
          {...alan('adet')}
          etiket="Adet"
          keyboardType="number-pad"
          maxLength={3}
          testID="hat-adet"
        />
        <YanYana>
          <Dugme
            baslik="Azalt"
            devreDisi={Number(form.adet) <= 1}
            hizli
            onPress={() => adetDegistir(-1)}
            simge="minus.circle"
            testID="hat-adet-azalt"
            tur="ikincil"
          />
          <Dugme
            baslik="Artır"
            devreDisi={Number(form.adet) >= EN_COK_HAT}
            hizli
            onPress={() => adetDegistir(1)}
            simge="plus.circle"
            testID="hat-adet-artir"
            tur="ikincil"
          />
        </YanYana>
      </Kart>
      {cihazli && <BelgeSecimi belgeId={belgeId} sec={setBelgeId} />}
      {sifreAcik ? (
        <Grup baslik="Müşteri (isteğe bağlı)" not="Bu telefonda şifrelenir; sunucu göremez.">
          <Kart>
            <Alan
              {...alan('numara')}
              {...TELEFON_ALANI}
              etiket="Numara"
              placeholder="05xx xxx xx xx"
              testID="hat-numara"
            />
            <Alan
              {...alan('ad')}
              autoCorrect={false}
              etiket="Ad"
              maxLength={HAT_EN_UZUN.ad}
              testID="hat-ad"
            />
            <Alan {...alan('not')} etiket="Not" maxLength={HAT_EN_UZUN.not} testID="hat-not" />
          </Kart>
        </Grup>
      ) : (
        <Uyari baslik="Müşteri bilgisi girilemiyor" simge="lock" ton="neutral">
          {muhurEngeli} Satış müşteri bilgisi olmadan kaydedilir.
        </Uyari>
      )}
    </Sayfa>
  )
}

type Secilen = Pick<HatSatisFormu, 'operatorId' | 'kindId'>

interface SonProps {
  /** With the open operators and kinds only. */
  katalog: HatKatalogu
  form: Secilen
  sec: (secilen: Secilen) => void
}

function SonKullanilanlar({ katalog, form, sec }: SonProps) {
  const varMi = (liste: readonly HatKaydi[], aranan: string) =>
    liste.some(({ id }) => id === aranan)
  return (
    <SatirGrubu
      baslik="Son kullanılanlar"
      satirlar={katalog.recent
        .filter(
          ({ operatorId, kindId }) =>
            varMi(katalog.operators, operatorId) && varMi(katalog.kinds, kindId),
        )
        .map((cift, sira) => ({
          baslik: satilanAdi(katalog, cift),
          onPress: () => sec(cift),
          secili: cift.operatorId === form.operatorId && cift.kindId === form.kindId,
          simge: 'simcard',
          testID: `hat-kisayol-${sira}`,
        }))}
    />
  )
}

interface BelgeProps {
  belgeId: string | undefined
  sec: (id: string | undefined) => void
}

/** The sale document of the phone that the campaign came with. Without the documents the sale goes on. */
function BelgeSecimi({ belgeId, sec }: BelgeProps) {
  const { data: belgeler } = useBugunkuSatislar()
  if (!belgeler) return null
  return (
    <SatirGrubu
      baslik="Satış belgesi (isteğe bağlı)"
      not={
        belgeler.length
          ? 'Kampanyadaki cihazın bugünkü satış belgesi.'
          : 'Bugün kesilmiş satış belgesi yok.'
      }
      satirlar={[
        {
          baslik: 'Bağlama',
          onPress: () => sec(undefined),
          secili: !belgeId,
          testID: 'hat-belge-yok',
        },
        ...belgeler.map(({ id, docNo, createdAt, priceTry }, sira) => ({
          alt: `${fmtSaat(createdAt)} · ${fmtTry(priceTry)}`,
          baslik: docNo,
          onPress: () => sec(id),
          secili: id === belgeId,
          simge: 'doc.text' as const,
          testID: `hat-belge-${sira}`,
        })),
      ]}
    />
  )
}

function SecenekYok({ sahip }: { sahip: boolean }) {
  return (
    <Sayfa>
      <Bos baslik="Açık operatör ya da işlem yok" simge="simcard" testID="hat-yeni-bos">
        {sahip
          ? 'Prim tablosu ekranından operatör ve işlem ekleyin.'
          : 'İşletme sahibi operatör ve işlem listesini açınca satış girebilirsiniz.'}
      </Bos>
    </Sayfa>
  )
}

function OncekiSatis({ satis, katalog }: { satis: HatSatisKaydi; katalog: HatKatalogu }) {
  const router = useEkranRouter()
  const params = { id: satis.id, ay: ayBasi(satis.soldAt) }
  const duzeltme = katalog.owner
    ? 'satış yanlışsa iptal edip yeniden girin.'
    : 'satış yanlışsa işletme sahibi iptal eder, siz yeniden girersiniz.'
  return (
    <OncekiDeneme
      ac={() => router.replace({ pathname: '/hat/satis', params })}
      dugme="Satışı aç"
      metin={`${satilanAdi(katalog, satis)}. Sonradan değiştirdikleriniz kaydedilmedi; ${duzeltme}`}
      testID="hat-onceki"
    />
  )
}
