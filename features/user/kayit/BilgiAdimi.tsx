import type { ComponentProps } from 'react'
import { PROFIL_SINIRLARI } from '@/domain'
import { Alan, Dugme, Kart, useAlanSirasi } from '@/ui'
import { KayitSayfasi } from './adimlar'
import {
  type FormAlani,
  formHatalari,
  type IsletmeFormu,
  type KayitHatalari,
  yaziyiAl,
} from './kayit'

const ALANLAR: ({ id: FormAlani } & ComponentProps<typeof Alan>)[] = [
  { id: 'name', etiket: 'İşletme adı', maxLength: PROFIL_SINIRLARI.name, autoFocus: true },
  { id: 'taxNo', etiket: 'Vergi no / T.C. kimlik no', keyboardType: 'number-pad' },
  { id: 'taxOffice', etiket: 'Vergi dairesi', maxLength: PROFIL_SINIRLARI.taxOffice },
  {
    id: 'legalName',
    etiket: 'Ticari unvan',
    maxLength: PROFIL_SINIRLARI.legalName,
    ipucu: 'Vergi levhasındaki unvan (isteğe bağlı)',
  },
  { id: 'city', etiket: 'İl', maxLength: PROFIL_SINIRLARI.city },
  { id: 'district', etiket: 'İlçe', maxLength: PROFIL_SINIRLARI.district },
  { id: 'address', etiket: 'Adres', maxLength: PROFIL_SINIRLARI.address },
  { id: 'phone', etiket: 'İşletme telefonu', keyboardType: 'phone-pad' },
  {
    id: 'referralCode',
    etiket: 'Referans kodu',
    ipucu: 'Sizi bir satış temsilcisi yönlendirdiyse kodunu yazın (isteğe bağlı).',
    autoCapitalize: 'characters',
    autoCorrect: false,
  },
]

type Props = {
  form: IsletmeFormu
  degistir: (form: IsletmeFormu) => void
  hatalar: KayitHatalari
  ileri: () => void
  geri?: () => void
}

export function BilgiAdimi({ form, degistir, hatalar, ileri, geri }: Props) {
  const { alan } = useAlanSirasi(ALANLAR.length, devam)

  function devam() {
    const bulunan = formHatalari(form)
    hatalar.goster(bulunan)
    if (ALANLAR.every(({ id }) => !bulunan[id])) ileri()
  }

  return (
    <KayitSayfasi adim="bilgi" geri={geri}>
      <Kart>
        {ALANLAR.map(({ id, ...ozellikler }, sira) => (
          <Alan
            {...ozellikler}
            {...alan(sira)}
            hata={hatalar.hatasi(id)}
            key={id}
            onChangeText={(yazi) => {
              degistir({ ...form, [id]: yaziyiAl(id, yazi) })
              hatalar.degisti(id)
            }}
            testID={`kayit-${id}`}
            value={form[id]}
          />
        ))}
      </Kart>
      <Dugme baslik="Devam" onPress={devam} testID="kurulum-devam" />
    </KayitSayfasi>
  )
}
