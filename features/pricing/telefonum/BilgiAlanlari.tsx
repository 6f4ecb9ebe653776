import {
  bugun,
  parseDateTr,
  TELEFON_SINIRI,
  tamLiraYazisi,
  tarihMaskesi,
  yilSonra,
  ymdTr,
} from '@/domain'
import {
  Alan,
  Dugme,
  FormHatasi,
  type Gonderim,
  Kart,
  Metin,
  useAlanSirasi,
  useFormHatalari,
} from '@/ui'
import { type TelefonBilgisi, type TelefonFormu, telefonFormu } from './telefonFormu'

type Props = {
  form: TelefonFormu
  degistir: (degisen: Partial<TelefonFormu>) => void
  ekle: (bilgi: TelefonBilgisi) => void
  yazma: Gonderim
}

/** When the phone was bought, for how much, and until when it has its warranty. */
export function BilgiAlanlari({ form, degistir, ekle, yazma }: Props) {
  const hatalar = useFormHatalari(['alis', 'fiyat', 'garanti'], yazma.error)
  const sira = useAlanSirasi(3, gonder)
  const alisGunu = parseDateTr(form.alis)

  function yaz(degisen: Partial<TelefonFormu>) {
    degistir(degisen)
    hatalar.degisti(...(Object.keys(degisen) as (keyof TelefonFormu)[]))
  }

  function gonder() {
    const { hatalar: bulunan, bilgi } = telefonFormu(form, bugun())
    hatalar.goster(bulunan)
    if (bilgi) ekle(bilgi)
  }

  return (
    <>
      <Kart>
        <Alan
          {...sira.alan(0)}
          {...TARIH}
          etiket="Alış tarihi"
          hata={hatalar.hatasi('alis')}
          onChangeText={(yazilan) => yaz({ alis: tarihMaskesi(yazilan, form.alis) })}
          testID="telefon-alis"
          value={form.alis}
        />
        <Alan
          {...sira.alan(1)}
          etiket="Alış fiyatı (₺, isteğe bağlı)"
          hata={hatalar.hatasi('fiyat')}
          ipucu="Yazarsanız değer değişimini buna göre gösteririz."
          keyboardType="number-pad"
          onChangeText={(yazilan) => yaz({ fiyat: tamLiraYazisi(yazilan) })}
          placeholder="45000"
          testID="telefon-fiyat"
          value={form.fiyat}
        />
        <Alan
          {...sira.alan(2)}
          {...TARIH}
          etiket="Garanti bitişi (isteğe bağlı)"
          hata={hatalar.hatasi('garanti')}
          ipucu="Faturadaki ya da garanti belgesindeki tarih. Bitişine 30 ve 7 gün kala hatırlatırız."
          onChangeText={(yazilan) => yaz({ garanti: tarihMaskesi(yazilan, form.garanti) })}
          testID="telefon-garanti"
          value={form.garanti}
        />
        {alisGunu && !form.garanti.trim() && (
          <Dugme
            baslik="Alıştan 2 yıl yaz"
            onPress={() => yaz({ garanti: ymdTr(yilSonra(alisGunu, 2)) })}
            simge="checkmark.shield"
            testID="telefon-garanti-2yil"
            tur="ikincil"
          />
        )}
      </Kart>
      <FormHatasi hata={hatalar.formHatasi} />
      <Dugme
        baslik="Telefonu ekle"
        onPress={gonder}
        simge="plus.circle"
        testID="telefon-ekle"
        yazma={yazma}
      />
      <Metin tur="dipnot">
        IMEI ve kişisel bilgi istemiyoruz. En çok {TELEFON_SINIRI} telefon; Hesabım →
        Telefonlarım'dan çıkarırsınız.
      </Metin>
    </>
  )
}

const TARIH = { keyboardType: 'number-pad', placeholder: 'gg.aa.yyyy' } as const
