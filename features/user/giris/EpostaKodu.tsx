import { useState } from 'react'
import {
  Dugme,
  FormHatasi,
  FormSiniri,
  KodAlani,
  kodTamam,
  Metin,
  useAlanSirasi,
  useFormHatalari,
  useKonusuzIs,
} from '@/ui'
import { YeniSifreAlani } from '../alanlar'
import { yeniSifreHatasi } from './iletisim'
import { useGir } from './useGir'
import type { YarimKod } from './useYarimKod'

type Props = {
  istek: YarimKod
  vazgec: () => void
}

const ALANLAR = ['code', 'password'] as const

export function EpostaKodu({ istek, vazgec }: Props) {
  const { challengeId, hedef: email } = istek
  const kayit = istek.amac === 'kayit'
  const gir = useGir()
  const [kod, setKod] = useState('')
  const [sifre, setSifre] = useState('')

  const onay = useKonusuzIs(async () => {
    const giris = { challengeId, email, code: kod }
    if (kayit) return gir('/auth/email/verify', giris)
    const hata = yeniSifreHatasi(sifre, email)
    goster({ password: hata })
    if (!hata) await gir('/auth/email/reset/confirm', { ...giris, password: sifre })
  })
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari(ALANLAR, onay.error)
  const onayla = () => kodTamam(kod) && onay.mutate()
  const { alan } = useAlanSirasi(kayit ? 1 : 2, onayla)

  return (
    <FormSiniri>
      <Metin tur="ikincil">
        {email} adresine gelen 6 haneli kodu girin. Gelmediyse istenmeyen (spam) klasörüne bakın.
      </Metin>
      <KodAlani
        {...alan(0)}
        etiket={kayit ? 'Doğrulama kodu' : 'Yenileme kodu'}
        hata={hatasi('code')}
        onChangeText={(yazilan) => {
          setKod(yazilan)
          degisti('code')
        }}
        testID="eposta-kod"
        value={kod}
      />
      {!kayit && (
        <YeniSifreAlani
          {...alan(1)}
          etiket="Yeni şifre"
          hata={hatasi('password')}
          onChangeText={(yazilan) => {
            setSifre(yazilan)
            degisti('password')
          }}
          testID="sifre"
          value={sifre}
        />
      )}
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik={onay.isPending ? 'Doğrulanıyor' : kayit ? 'Hesabı aç' : 'Şifreyi yenile ve gir'}
        devreDisi={!kodTamam(kod)}
        onPress={onayla}
        testID="eposta-onayla"
        yazma={onay}
      />
      <Dugme baslik="Adresi değiştir" devreDisi={onay.isPending} onPress={vazgec} tur="sade" />
    </FormSiniri>
  )
}
