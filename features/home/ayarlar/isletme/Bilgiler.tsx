import type { ComponentProps } from 'react'
import { type IsletmeGorunumu, PROFIL_SINIRLARI, profilHatalari } from '@/domain'
import {
  Alan,
  Dugme,
  FormHatasi,
  Kart,
  Uyari,
  useAlanSirasi,
  useFormHatalari,
  useKayitliForm,
  useTema,
} from '@/ui'
import { type IsletmeProps, useIsletmeYazma } from './sorgular'

const ADLAR = [
  'name',
  'legalName',
  'taxNo',
  'taxOffice',
  'city',
  'district',
  'address',
  'phone',
] as const
type BilgiAdi = (typeof ADLAR)[number]
type BilgiFormu = Record<BilgiAdi, string>

/** `onaylanir`: a review has checked it, so it no longer changes by itself. */
const ALANLAR: Record<BilgiAdi, ComponentProps<typeof Alan> & { onaylanir?: true }> = {
  name: { etiket: 'İşletme adı', maxLength: PROFIL_SINIRLARI.name },
  legalName: { etiket: 'Ticari unvan', maxLength: PROFIL_SINIRLARI.legalName, onaylanir: true },
  taxNo: { etiket: 'Vergi no / T.C. kimlik no', keyboardType: 'number-pad', onaylanir: true },
  taxOffice: { etiket: 'Vergi dairesi', maxLength: PROFIL_SINIRLARI.taxOffice, onaylanir: true },
  city: { etiket: 'İl', maxLength: PROFIL_SINIRLARI.city, onaylanir: true },
  district: { etiket: 'İlçe', maxLength: PROFIL_SINIRLARI.district },
  address: { etiket: 'Adres', maxLength: PROFIL_SINIRLARI.address },
  phone: { etiket: 'İşletme telefonu', keyboardType: 'phone-pad' },
}

const bilgiFormu = (gorunum: IsletmeGorunumu) =>
  Object.fromEntries(ADLAR.map((ad) => [ad, gorunum[ad] ?? ''])) as BilgiFormu

/** Names, tax identity and address, as documents print them. */
export function Bilgiler({ gorunum, sahip }: IsletmeProps) {
  const { renk } = useTema()
  const kayit = useIsletmeYazma('isletme bilgisi', (api, adres, degisenler: Partial<BilgiFormu>) =>
    api.patch(adres, kirpilmis(degisenler)),
  )
  const onayli = gorunum.verification === 'verified'
  const kapali = (ad: BilgiAdi) => !sahip || (onayli && ALANLAR[ad].onaylanir === true)
  const acikAlanlar = ADLAR.filter((ad) => !kapali(ad))
  const { form, dokunulan, degisti, degistir, kaydedildi } = useKayitliForm(
    bilgiFormu(gorunum),
    kayit,
    ADLAR.filter(kapali),
  )
  const hatalar = useFormHatalari<BilgiAdi>(ADLAR, kayit.error)
  const sira = useAlanSirasi(acikAlanlar.length, kaydet)

  function kaydet() {
    if (!degisti) return
    const bulunan = profilHatalari(dokunulan)
    hatalar.goster(bulunan)
    if (Object.keys(bulunan).length > 0) return
    kayit.mutate(dokunulan, { onSuccess: () => kaydedildi(dokunulan) })
  }

  return (
    <Kart>
      {ADLAR.map((ad) => {
        const { onaylanir, ...alan } = ALANLAR[ad]
        const acik = acikAlanlar.includes(ad)
        return (
          <Alan
            {...alan}
            {...(acik && sira.alan(acikAlanlar.indexOf(ad)))}
            editable={acik}
            hata={hatalar.hatasi(ad)}
            kayitli={gorunum[ad] ?? ''}
            key={ad}
            onChangeText={(metin) => {
              degistir({ [ad]: metin })
              hatalar.degisti(ad)
            }}
            style={!acik && { color: renk.textSecondary }}
            testID={`isletme-${ad}`}
            value={form[ad]}
          />
        )
      })}
      <FormHatasi hata={hatalar.formHatasi} />
      {kayit.isSuccess && !degisti && (
        <Uyari
          baslik="Kaydedildi"
          simge="checkmark.seal"
          testID="isletme-kaydedildi"
          ton="success"
        />
      )}
      {sahip && (
        <Dugme
          baslik="Kaydet"
          devreDisi={!degisti}
          onPress={kaydet}
          testID="isletme-kaydet"
          yazma={kayit}
        />
      )}
    </Kart>
  )
}

const kirpilmis = (form: Partial<BilgiFormu>) =>
  Object.fromEntries(Object.entries(form).map(([ad, metin]) => [ad, metin.trim()]))
