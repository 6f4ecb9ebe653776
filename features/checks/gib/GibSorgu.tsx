import { View } from 'react-native'
import { type SimgeAdi, space } from '@/design'
import { type Fatura, GIB_FORM_URL, type GibSonucu, gibSorguAlanlari } from '@/domain'
import { Disari } from '@/features/keys'
import { panoyaYaz } from '@/platform/pano'
import { Dugme, type DurumTonu, Grup, Satir, Uyari } from '@/ui'
import { GuvenlikKodu } from '../GuvenlikKodu'
import { KopyalaDugmesi } from '../KopyalaDugmesi'
import { type GibBulgusu, useGibSorgu } from './useGibSorgu'

type Props = {
  fatura: Fatura
  /** Before every test id. */
  on: string
  /** Hears what the tax authority has on record, but no refused code and no answer of another kind. */
  sonuc?: (sonuc: GibBulgusu) => void
}

/** Asks the tax authority's public form about an invoice. */
export function GibSorgu({ fatura, on, sonuc }: Props) {
  const s = useGibSorgu(fatura, sonuc)
  const gorunum = s.yanit && GORUNUMLER[s.yanit.sonuc]
  const { saticiVkn, faturaNo, odenecek } = gibSorguAlanlari(fatura)
  return (
    <>
      <Grup
        baslik="GİB e-Arşiv sorgusu"
        not={
          'Bu bilgiler GİB\'in herkese açık sorgusuna telefondan gönderilir; alıcı bilgisi gönderilmez. Değiştirmek için yukarıdan "Bilgileri düzenle".'
        }
      >
        <Satir alt={saticiVkn} baslik="Satıcı VKN/TCKN" testID={`${on}-gib-vkn`} />
        <Satir alt={faturaNo} baslik="Fatura no" testID={`${on}-gib-no`} />
        <Satir
          alt={odenecek ?? 'Okunamadı: "Bilgileri düzenle" ile faturadaki tutarı yazın'}
          baslik="Ödenecek tutar"
          son
          testID={`${on}-gib-tutar`}
        />
      </Grup>
      <Grup baslik="Güvenlik kodu" not="Resimdeki kodu büyük-küçük harfe dikkat ederek yazın.">
        <View style={{ padding: space[4] }}>
          <GuvenlikKodu
            alanID={`${on}-gib-kod`}
            dugme={{
              baslik: s.gonderiliyor ? 'Sorgulanıyor…' : "GİB'de sorgula",
              devreDisi: !s.gonder,
              mesgul: s.gonderiliyor,
              neden: odenecek ? undefined : 'Sorgu için ödenecek tutar gerekli.',
            }}
            gonder={() => s.gonder?.()}
            kod={s.yazilan}
            kodDegisti={s.setYazilan}
            onEk={`${on}-gib`}
            resim={s.resim}
            resimAdi="GİB güvenlik kodu resmi"
            yenile={s.yeniKod}
            yukleniyor={s.kodYukleniyor}
          />
        </View>
      </Grup>
      {s.hata && (
        <Uyari simge="exclamationmark.triangle" testID={`${on}-gib-hata`} ton="danger">
          {s.hata}
        </Uyari>
      )}
      {s.yanit && gorunum && (
        <View style={{ gap: space[2] }}>
          <Uyari {...gorunum} testID={`${on}-gib-sonuc-${s.yanit.sonuc}`}>
            {s.yanit.metin ??
              'GİB yanıtında sonuç metni bulunamadı. "Yanıtı kopyala" ile bize iletin ya da tarayıcıda deneyin.'}
          </Uyari>
          <KopyalaDugmesi
            baslik="GİB yanıtını kopyala"
            sayfa={s.yanit.ham}
            testID={`${on}-gib-kopyala`}
          />
        </View>
      )}
      {s.hata && (
        <Dugme
          baslik="Telefonun tarayıcısında aç"
          onPress={() => gibDisarida(fatura)}
          simge="safari"
          testID={`${on}-gib-ac`}
          tur="sade"
        />
      )}
    </>
  )
}

const GORUNUMLER: Record<GibSonucu, { ton: DurumTonu; simge?: SimgeAdi; baslik: string }> = {
  bulundu: { ton: 'success', simge: 'checkmark.shield', baslik: 'GİB yanıtı: kayıt var' },
  iptal: { ton: 'warning', baslik: 'GİB yanıtı: iptal' },
  bulunamadi: { ton: 'warning', baslik: 'GİB yanıtı: kayıt bulunamadı' },
  kod_yanlis: { ton: 'warning', baslik: 'Güvenlik kodu kabul edilmedi' },
  bilinmiyor: { ton: 'neutral', baslik: 'GİB yanıtı' },
}

/** The form in the browser, with the seller's number ready to be pasted. */
async function gibDisarida({ satici }: Fatura): Promise<void> {
  await panoyaYaz(satici)
  await Disari.tarayici(GIB_FORM_URL, { form: true })
}
