import { View } from 'react-native'
import { hitTarget, space } from '@/design'
import type { Place, YorumKaydi } from '@/domain'
import { ApiHatasi, useOturum } from '@/session'
import { UyelikDaveti, useEkranRouter } from '@/shell'
import {
  Alan,
  Basilan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  Grup,
  HataSatiri,
  Kart,
  Metin,
  Sayfa,
  Uyari,
  useFormHatalari,
  useKayitliForm,
  Yildiz,
} from '@/ui'
import { DukkanKapisi } from '../DukkanKapisi'
import { useDukkan, useDukkanDurumu } from '../sorgular'
import { useYorumum, useYorumYaz } from './sorgular'
import { YILDIZLAR } from './Yildizlar'

/** Writes the user's one review of a place, changes it or takes it back. */
export function YorumYaz() {
  const girisli = useOturum().durum === 'acik'
  return (
    <DukkanKapisi>
      {(id) =>
        girisli ? (
          <Yorumum yerId={id} />
        ) : (
          <UyelikDaveti
            baslik="Giriş yapın"
            donus={{ pathname: '/bul/yorum', params: { id } }}
            neden="Yorum yazmak için üye girişi gerekir; ücretsiz."
            simge="person.crop.circle"
          />
        )
      }
    </DukkanKapisi>
  )
}

function Yorumum({ yerId }: { yerId: string }) {
  const yer = useDukkan(yerId)
  const yorumum = useYorumum(yerId)
  const { data: durum } = useDukkanDurumu(yerId)
  if (!yer.data || yorumum.data === undefined) {
    return (
      <Sayfa>
        <Bekleme okumalar={[yer, yorumum]} />
      </Sayfa>
    )
  }
  if (durum?.owner) return <KendiDukkani />
  return <YorumFormu yer={yer.data} yorum={yorumum.data} />
}

function KendiDukkani() {
  return (
    <Sayfa>
      <Bos baslik="Bu dükkân sizin" simge="storefront" testID="yorum-kendi">
        Kendi dükkânınıza yorum yazamazsınız; dükkân sayfasından yorumlara yanıt verebilirsiniz.
      </Bos>
    </Sayfa>
  )
}

const PUAN_ADLARI = ['Yıldıza dokunun', 'Çok kötü', 'Kötü', 'İdare eder', 'İyi', 'Çok iyi']

function YorumFormu({ yer, yorum }: { yer: Place; yorum: YorumKaydi | null }) {
  const router = useEkranRouter()
  const kayit = useYorumYaz(yer.id)
  const silme = useYorumYaz(yer.id)
  const { form, dokunulan, degistir } = useKayitliForm(
    { rating: yorum?.rating ?? 0, body: yorum?.body ?? '' },
    { error: kayit.error },
  )
  const { rating: puan, body: metin } = form
  const hatalar = useFormHatalari(['rating', 'body'], kayit.error)
  const mesgul = kayit.isPending || silme.isPending

  if (kayit.error instanceof ApiHatasi && kayit.error.kod === 'kendi_dukkanin') {
    return <KendiDukkani />
  }
  const kapat = (soz: string) => ({
    onSuccess() {
      duyur(soz)
      router.back()
    },
  })
  function kaydet() {
    const body = metin.trim() || null
    const degisen = { ...dokunulan, ...(dokunulan.body !== undefined && { body }) }
    kayit.mutate({ yorum: { rating: puan, body }, degisen }, kapat('Yorumunuz kaydedildi'))
  }
  return (
    <Sayfa>
      <Metin role="heading" tur="buyuk">
        {yer.name}
      </Metin>
      {yorum?.hidden && (
        <Uyari
          baslik="Yorumunuz gizlendi"
          simge="exclamationmark.triangle"
          testID="yorum-gizli"
          ton="warning"
        >
          İncelemede kurallara uymadığı görüldü. Düzenleyip yeniden kaydedebilirsiniz; ekip yeniden
          bakar.
        </Uyari>
      )}
      <PuanSecimi
        hata={hatalar.hatasi('rating')}
        puan={puan}
        sec={(yeni) => {
          degistir({ rating: yeni })
          hatalar.degisti('rating')
        }}
      />
      <Grup not="Adınız görünmez; yorumlar “varnocu üyesi” olarak yayınlanır. Kişisel bilgi, telefon numarası ya da hakaret yazmayın.">
        <Kart>
          <Alan
            etiket="Yorumunuz (isteğe bağlı)"
            hata={hatalar.hatasi('body')}
            ipucu={`${metin.length} / ${EN_UZUN}`}
            maxLength={EN_UZUN}
            multiline
            onChangeText={(yeni) => {
              degistir({ body: yeni })
              hatalar.degisti('body')
            }}
            placeholder="Fiyat, hız, ilgi… deneyiminizi anlatın"
            style={{ minHeight: 120 }}
            testID="yorum-metin"
            value={metin}
          />
        </Kart>
      </Grup>
      <FormHatasi hata={hatalar.formHatasi} />
      <Dugme
        baslik={yorum ? 'Güncelle' : 'Yayınla'}
        devreDisi={!puan || silme.isPending}
        neden={puan ? undefined : 'Yayınlamak için yıldızla puan verin.'}
        onPress={kaydet}
        testID="yorum-kaydet"
        yazma={kayit}
      />
      <FormHatasi hata={silme.error} />
      {(yorum || silme.isPending) && (
        <Dugme
          baslik="Yorumumu sil"
          devreDisi={mesgul}
          onPress={() => silme.mutate(null, kapat('Yorumunuz silindi'))}
          testID="yorum-sil"
          tur="yikici"
          yazma={silme}
        />
      )}
    </Sayfa>
  )
}

const EN_UZUN = 1000

interface PuanSecimiProps {
  puan: number
  sec: (puan: number) => void
  hata?: string
}

function PuanSecimi({ puan, sec, hata }: PuanSecimiProps) {
  return (
    <Kart style={{ alignItems: 'center' }}>
      <Metin tur="baslik">Puanınız</Metin>
      <View aria-label={`Puan: ${puan || 'seçilmedi'}`} role="group" style={YILDIZ_SIRASI}>
        {YILDIZLAR.map((yildiz) => (
          <Basilan
            // Browsers read a button's choice only this way.
            aria-current={yildiz === puan}
            aria-label={`${yildiz} yıldız`}
            aria-selected={yildiz === puan}
            key={yildiz}
            onPress={() => sec(yildiz)}
            role="button"
            stil={() => YILDIZ}
            testID={`yildiz-${yildiz}`}
          >
            <Yildiz boyut={36} dolu={yildiz <= puan} sabit />
          </Basilan>
        ))}
      </View>
      <Metin tur="ikincil">{PUAN_ADLARI[puan]}</Metin>
      {hata && <HataSatiri>{hata}</HataSatiri>}
    </Kart>
  )
}

const YILDIZ_SIRASI = { flexDirection: 'row', maxWidth: '100%' } as const

const YILDIZ = {
  alignItems: 'center',
  flexShrink: 1,
  height: hitTarget + space[2],
  justifyContent: 'center',
  width: hitTarget + space[2],
} as const
