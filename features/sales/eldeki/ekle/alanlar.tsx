import { View } from 'react-native'
import { space } from '@/design'
import {
  DEVICE_KIND_LABEL,
  DEVICE_KINDS,
  type ElleFormu,
  type elleHatalari,
  fmtTry,
  parsePriceTry,
  tarihMaskesi,
} from '@/domain'
import { KozmetikAlanlari } from '@/features/pricing'
import { AD_ALANI, TELEFON_ALANI, TutarAlani } from '@/features/records'
import { Alan, Grup, Kart, Metin, SatirGrubu, type useYaziFormu } from '@/ui'
import { Cipler } from './Secenekler'

// The parts of the form for a phone that is entered by hand.

interface Props {
  yazi: ReturnType<typeof useYaziFormu<ElleFormu>>
  /** As the form stands now. */
  hatalar: ReturnType<typeof elleHatalari>
}

const ISTEGE_BAGLI = 'İsteğe bağlı'

const rakamlar = (yazilan: string) => yazilan.replace(/\D/g, '')

export function ElleModelAlanlari({ yazi: { alan, degistir } }: Props) {
  return (
    <Kart>
      <Alan
        {...alan('marka')}
        autoCapitalize="words"
        autoCorrect={false}
        etiket="Marka"
        maxLength={40}
        placeholder="ör. Reeder"
        testID="ekle-elle-marka"
      />
      <Alan
        {...alan('model')}
        autoCorrect={false}
        etiket="Model"
        maxLength={80}
        placeholder="ör. S19 Max"
        testID="ekle-elle-model"
      />
      <Alan
        {...alan('hafiza')}
        etiket="Hafıza (GB)"
        keyboardType="number-pad"
        maxLength={4}
        onChangeText={(yazilan) => degistir({ hafiza: rakamlar(yazilan) })}
        placeholder={ISTEGE_BAGLI}
        testID="ekle-elle-gb"
      />
      <Metin tur="dipnot">
        Katalogda olmayan cihaza fiyat önerisi çıkmaz; listeye eklenmesi için bize yazın.
      </Metin>
    </Kart>
  )
}

export function RenkAlani({
  yazi: { form, alan, degistir },
  renkler,
}: Props & { renkler: readonly string[] }) {
  return (
    <Grup baslik="Renk" not="İsteğe bağlı.">
      <View style={ICERIK}>
        {renkler.length > 0 && (
          <Cipler
            etiket="Renk"
            onEk="ekle-renk"
            sec={(renk) => degistir({ renk: renk === form.renk ? '' : renk })}
            secenekler={renkler.map((renk) => ({ id: renk, ad: renk }))}
            secili={form.renk}
          />
        )}
        <Alan
          {...alan('renk')}
          autoCapitalize="words"
          etiket={renkler.length ? 'Ya da yazın' : 'Renk'}
          maxLength={40}
          placeholder="ör. Siyah"
          testID="ekle-renk"
        />
      </View>
    </Grup>
  )
}

export function SaticiAlanlari({ yazi: { alan }, hatalar }: Props) {
  return (
    <Grup
      baslik="Kimden alındı"
      not="İsteğe bağlı. Şifreli saklanır; elimdeki cihazlarda adla aranır."
    >
      <View style={ICERIK}>
        <Alan
          {...alan('kimden')}
          {...AD_ALANI}
          etiket="Ad soyad ya da dükkân"
          placeholder="ör. Ayşe Kaya / Ada İletişim"
          testID="ekle-kimden"
        />
        <Alan
          {...alan('telefon')}
          {...TELEFON_ALANI}
          etiket="Telefon"
          hata={hatalar.telefon}
          placeholder="05xx xxx xx xx"
          testID="ekle-telefon"
        />
      </View>
    </Grup>
  )
}

export function DurumAlanlari({ yazi: { form, alan, degistir }, hatalar }: Props) {
  const kullanilmis = form.turu === 'used'
  return (
    <>
      <SatirGrubu
        baslik="Cihaz türü"
        not={
          kullanilmis
            ? undefined
            : 'Sıfır cihazda pil ve kozmetik sorulmaz; satış önerisi Türkiye sıfır fiyatından.'
        }
        satirlar={DEVICE_KINDS.map((turu) => ({
          baslik: DEVICE_KIND_LABEL[turu],
          onPress: () => degistir({ turu }),
          secili: turu === form.turu,
          testID: `ekle-tur-${turu}`,
        }))}
      />
      {kullanilmis && (
        <Grup baslik="Durum" not="İsteğe bağlı. Satışta fiyat önerisi pil ve puanlarla hesaplanır.">
          <KozmetikAlanlari cihaz={form} onEk="ekle-" yaz={degistir}>
            <Alan
              {...alan('pil')}
              etiket="Pil sağlığı (%)"
              hata={hatalar.pil}
              keyboardType="number-pad"
              maxLength={3}
              onChangeText={(yazilan) => degistir({ pil: rakamlar(yazilan) })}
              placeholder={ISTEGE_BAGLI}
              testID="ekle-pil"
            />
          </KozmetikAlanlari>
        </Grup>
      )}
    </>
  )
}

export function AlisAlanlari({ yazi: { form, alan, degistir }, hatalar }: Props) {
  const fiyat = parsePriceTry(form.fiyat)
  return (
    <Grup baslik="Alış">
      <View style={ICERIK}>
        <TutarAlani
          {...alan('fiyat')}
          etiket="Alış fiyatı (TL)"
          hata={hatalar.fiyat}
          ipucu={fiyat ? fmtTry(fiyat) : 'Yazılırsa kâr hesabına girer.'}
          placeholder={ISTEGE_BAGLI}
          testID="ekle-fiyat"
        />
        <Alan
          {...alan('tarih')}
          etiket="Alış tarihi"
          hata={hatalar.tarih}
          keyboardType="number-pad"
          onChangeText={(yazilan) => degistir({ tarih: tarihMaskesi(yazilan, form.tarih) })}
          placeholder="gg.aa.yyyy"
          testID="ekle-tarih"
        />
        <Alan
          {...alan('not')}
          etiket="Not"
          maxLength={200}
          placeholder={ISTEGE_BAGLI}
          testID="ekle-not"
        />
      </View>
    </Grup>
  )
}

const ICERIK = { gap: space[3], padding: space[4] } as const
