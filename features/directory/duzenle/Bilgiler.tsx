import { type ComponentProps, useState } from 'react'
import { CALISMA_GUNLERI, type CalismaGunu, type SahipGorunumu } from '@/domain'
import {
  Alan,
  Dugme,
  FormHatasi,
  FormSiniri,
  Grup,
  HataSatiri,
  Kart,
  Uyari,
  useAlanSirasi,
  useFormHatalari,
  useKayitliForm,
} from '@/ui'
import { type BilgiAlani, FORM_ALANLARI, type FormAlani, yerFormu, yerGovdesi } from './form'
import { useSahipIslemleri } from './sorgular'

const BILGILER: (ComponentProps<typeof Alan> & { id: BilgiAlani })[] = [
  { id: 'name', etiket: 'Dükkân adı', maxLength: 200, testID: 'duzenle-ad' },
  {
    id: 'phone',
    etiket: 'Telefon',
    keyboardType: 'phone-pad',
    placeholder: '0212 000 00 00',
    testID: 'duzenle-tel',
  },
  {
    id: 'website',
    autoCapitalize: 'none',
    autoCorrect: false,
    etiket: 'Web sitesi',
    keyboardType: 'url',
    maxLength: 500,
    placeholder: 'ornek.com',
    testID: 'duzenle-site',
  },
  { id: 'address', etiket: 'Adres', maxLength: 500, multiline: true, testID: 'duzenle-adres' },
]

type Sonuc = { tur: 'kaydedildi' | 'ayni' } | { tur: 'saat'; gun: CalismaGunu }

/** What the owner types. A photo that is added meanwhile, or another phone, takes nothing of it away. */
export function Bilgiler({ yer }: { yer: SahipGorunumu }) {
  const [sonuc, setSonuc] = useState<Sonuc>()
  const { bilgi: kayit } = useSahipIslemleri(yer.id)
  const { error } = kayit
  const kayitli = yerFormu(yer)
  const { form, dokunulan, degisti, ...yazilan } = useKayitliForm(kayitli, { error })
  const hatalar = useFormHatalari<FormAlani>(FORM_ALANLARI, error)
  const sira = useAlanSirasi(FORM_ALANLARI.length, kaydet)

  function degistir(ad: FormAlani, metin: string) {
    yazilan.degistir({ [ad]: metin })
    setSonuc(undefined)
    hatalar.degisti(ad)
  }

  const adEksik = form.name.trim().length < 2

  function kaydet() {
    if (adEksik) return
    if (!degisti) {
      setSonuc({ tur: 'ayni' })
      return kayit.reset()
    }
    const bulunan = yerGovdesi(dokunulan, form)
    if ('gun' in bulunan) return setSonuc({ tur: 'saat', gun: bulunan.gun })
    setSonuc(undefined)
    const gunler = CALISMA_GUNLERI.filter((gun) => dokunulan[gun] !== undefined)
    kayit.mutate(
      { ...bulunan.govde, gunler },
      {
        onSuccess() {
          yazilan.kaydedildi(dokunulan)
          setSonuc({ tur: 'kaydedildi' })
        },
      },
    )
  }

  const alan = (ad: FormAlani) => ({
    ...sira.alan(FORM_ALANLARI.indexOf(ad)),
    hata: hatalar.hatasi(ad),
    kayitli: kayitli[ad],
    onChangeText: (metin: string) => degistir(ad, metin),
    value: form[ad],
  })
  return (
    <FormSiniri>
      <Grup
        baslik="Bilgiler"
        not="Değiştirdiğiniz bilgi haritada hemen görünür; Google'daki kayıt güncellense de sizinki kalır."
      >
        <Kart>
          {BILGILER.map(({ id, ...ozellikler }) => (
            <Alan
              {...alan(id)}
              {...(ozellikler.multiline && { submitBehavior: 'newline' })}
              {...ozellikler}
              key={id}
            />
          ))}
        </Kart>
      </Grup>
      <Grup
        baslik="Çalışma saatleri"
        not={
          'Örnek: 09:00-19:00 · öğle arası: 09:00-12:00, 13:00-19:00 · "Kapalı". Boş gün haritada yazmaz.'
        }
      >
        <Kart>
          {CALISMA_GUNLERI.map((gun) => (
            <Alan
              {...alan(gun)}
              autoCorrect={false}
              etiket={gun}
              hatali={sonuc?.tur === 'saat' && sonuc.gun === gun}
              key={gun}
              placeholder="09:00-19:00"
              testID={`duzenle-saat-${gun}`}
            />
          ))}
          <Dugme
            baslik="Pazartesiyi Salı–Cumartesi'ye uygula"
            devreDisi={!form.Pazartesi.trim()}
            onPress={() => {
              for (const gun of HAFTA_ICI) degistir(gun, form.Pazartesi)
            }}
            simge="doc.on.doc"
            testID="duzenle-saat-uygula"
            tur="sade"
          />
        </Kart>
      </Grup>
      {sonuc?.tur === 'saat' && (
        <Uyari baslik="Saat biçimi" simge="clock" testID="duzenle-saat-hata" ton="danger">
          <HataSatiri>
            {`${sonuc.gun}: "09:00-19:00", "09:00-12:00, 13:00-19:00" ya da "Kapalı" yazın.`}
          </HataSatiri>
        </Uyari>
      )}
      <FormHatasi hata={hatalar.formHatasi} />
      {sonuc?.tur === 'kaydedildi' && (
        <Uyari baslik="Kaydedildi" simge="checkmark.seal" testID="duzenle-kaydedildi" ton="success">
          Haritadaki bilgileriniz güncellendi.
        </Uyari>
      )}
      {sonuc?.tur === 'ayni' && (
        <Uyari baslik="Değişiklik yok" testID="duzenle-ayni" ton="neutral">
          Kaydedilecek yeni bilgi yok.
        </Uyari>
      )}
      <Dugme
        baslik={kayit.isPending ? 'Kaydediliyor' : 'Kaydet'}
        devreDisi={adEksik}
        onPress={kaydet}
        testID="duzenle-kaydet"
        yazma={kayit}
      />
    </FormSiniri>
  )
}

/** Tuesday to Saturday. */
const HAFTA_ICI = CALISMA_GUNLERI.slice(1, 6)
