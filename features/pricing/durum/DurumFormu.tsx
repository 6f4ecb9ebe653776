import { View } from 'react-native'
import { space } from '@/design'
import {
  type FiyatDurumu,
  MANUAL_REGISTRATION_LABEL,
  MANUAL_REGISTRATIONS,
  turSec,
  WARRANTY_LABEL,
  type WarrantyType,
} from '@/domain'
import { Alan, Grup, Kart, SatirGrubu, Secim } from '@/ui'
import { Ikili } from './Ikili'
import { KalanGarantiSecici } from './KalanGarantiSecici'
import { PuanSecici } from './PuanSecici'

type Props = {
  d: FiyatDurumu
  /** Changes the newest state: two answers may follow each other within one frame. */
  setD: (degisim: (onceki: FiyatDurumu) => FiyatDurumu) => void
  /** Whether new phones can be asked about too. */
  turSecimi?: boolean
}

/** What a phone's price depends on. Every field always holds an answer. */
export function DurumFormu({ d, setD, turSecimi = true }: Props) {
  const yaz = (degisen: Partial<FiyatDurumu>) => setD((onceki) => ({ ...onceki, ...degisen }))
  const kullanilmis = d.tur === 'used'
  const garantili = d.garanti !== 'none' && d.garanti !== 'unknown'
  return (
    <>
      {turSecimi && (
        <Grup
          baslik="Cihaz türü"
          not={
            kullanilmis
              ? undefined
              : 'Sıfırda fiyat Türkiye sıfır fiyatından hesaplanır; pil ve kozmetik sorulmaz.'
          }
        >
          <Kart>
            <Secim
              deger={d.tur}
              etiket="Cihaz türü"
              sec={(tur) => setD((onceki) => turSec(onceki, tur))}
              secenekler={TURLER}
            />
          </Kart>
        </Grup>
      )}
      {kullanilmis && <Kozmetik d={d} yaz={yaz} />}
      <SatirGrubu
        baslik="Garanti"
        satirlar={GARANTILER.map((garanti) => ({
          baslik: WARRANTY_LABEL[garanti],
          onPress: () => yaz({ garanti }),
          secili: garanti === d.garanti,
          testID: `fiyat-garanti-${garanti}`,
        }))}
      />
      {garantili && (
        <Kart>
          <KalanGarantiSecici
            deger={`${d.garantiAy}`}
            degistir={(ay) => yaz({ garantiAy: Number(ay) })}
            testID="fiyat-garanti-ay"
          />
        </Kart>
      )}
      <SatirGrubu
        baslik="Kayıt durumu"
        satirlar={MANUAL_REGISTRATIONS.map((kayit) => ({
          baslik: MANUAL_REGISTRATION_LABEL[kayit],
          onPress: () => yaz({ kayit }),
          secili: kayit === d.kayit,
          testID: `fiyat-kayit-${kayit}`,
        }))}
      />
      <Grup baslik="Durum">
        <Ikili
          baslik="Kutu"
          deger={d.kutu}
          degistir={(cevap) => yaz({ kutu: cevap === true })}
          testID="fiyat-kutu"
        />
        <Ikili
          baslik="Fatura"
          deger={d.fatura}
          degistir={(cevap) => yaz({ fatura: cevap === true })}
          son={!kullanilmis}
          testID="fiyat-fatura"
        />
        {kullanilmis && (
          <>
            <Ikili
              {...CALISMA}
              baslik="Face ID / parmak izi"
              deger={d.faceId}
              degistir={(calisiyor) => yaz({ faceId: calisiyor !== false })}
              testID="fiyat-faceid"
            />
            <Ikili
              {...CALISMA}
              baslik="Kamera"
              deger={d.kamera}
              degistir={(calisiyor) => yaz({ kamera: calisiyor !== false })}
              son
              testID="fiyat-kamera"
            />
          </>
        )}
      </Grup>
    </>
  )
}

const TURLER = [
  { id: 'used', ad: 'İkinci el', testID: 'fiyat-tur-used' },
  { id: 'new_af', ad: 'Sıfır AF', testID: 'fiyat-tur-new_af' },
  { id: 'new_mf', ad: 'Sıfır MF', testID: 'fiyat-tur-new_mf' },
] as const

const GARANTILER = Object.keys(WARRANTY_LABEL) as WarrantyType[]

const CALISMA = { evet: 'Çalışıyor', hayir: 'Bozuk' }

type KozmetikProps = { d: FiyatDurumu; yaz: (degisen: Partial<FiyatDurumu>) => void }

/** What only a used phone is asked for. */
function Kozmetik({ d, yaz }: KozmetikProps) {
  return (
    <>
      <Grup baslik="Kozmetik">
        <View style={{ gap: space[4], padding: space[4] }}>
          <PuanSecici
            baslik="Ekran"
            deger={d.ekran}
            degistir={(ekran) => ekran !== null && yaz({ ekran })}
            testID="fiyat-ekran"
          />
          <PuanSecici
            baslik="Gövde"
            deger={d.govde}
            degistir={(govde) => govde !== null && yaz({ govde })}
            testID="fiyat-govde"
          />
        </View>
        <Ikili
          baslik="Ekran kırık / çatlak"
          deger={d.ekranKirik}
          degistir={(kirik) => yaz({ ekranKirik: kirik === true })}
          testID="fiyat-ekran-kirik"
        />
        <Ikili
          baslik="Arka cam kırık"
          deger={d.arkaKirik}
          degistir={(kirik) => yaz({ arkaKirik: kirik === true })}
          son
          testID="fiyat-cam-kirik"
        />
      </Grup>
      <Kart>
        <Alan
          etiket="Pil sağlığı (%)"
          keyboardType="number-pad"
          onChangeText={(yazilan) => yaz({ pil: yazilan.replace(/\D/g, '').slice(0, 3) })}
          placeholder="Bilinmiyor"
          testID="fiyat-pil"
          value={d.pil}
        />
      </Kart>
    </>
  )
}
