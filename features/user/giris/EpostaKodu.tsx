import { useState } from 'react'
import {
  alanHatalari,
  Dugme,
  FormHatasi,
  KodAlani,
  kodTamam,
  Metin,
  useAlanSirasi,
  useYazma,
} from '@/ui'
import { YeniSifreAlani } from '../alanlar'
import { type KodCevabi, yeniSifreHatasi } from './iletisim'
import { useGir } from './useGir'

export type EpostaKodIstegi = KodCevabi & { email: string }

type Props = {
  istek: EpostaKodIstegi
  /** The code opens an account; otherwise it renews a forgotten password. */
  kayit: boolean
  vazgec: () => void
}

export function EpostaKodu({ istek, kayit, vazgec }: Props) {
  const gir = useGir()
  const [kod, setKod] = useState('')
  const [sifre, setSifre] = useState('')
  const [sifreHatasi, setSifreHatasi] = useState<string>()

  const onay = useYazma(async () => {
    const giris = { ...istek, code: kod }
    if (kayit) return gir('/auth/email/verify', giris)
    const hata = yeniSifreHatasi(sifre, istek.email)
    setSifreHatasi(hata)
    if (!hata) await gir('/auth/email/reset/confirm', { ...giris, password: sifre })
  })
  const onayla = () => kodTamam(kod) && onay.mutate()
  const { alan } = useAlanSirasi(kayit ? 1 : 2, onayla)

  return (
    <>
      <Metin tur="ikincil">
        {istek.email} adresine gelen 6 haneli kodu girin. Gelmediyse istenmeyen (spam) klasörüne
        bakın.
      </Metin>
      <KodAlani
        {...alan(0)}
        etiket={kayit ? 'Doğrulama kodu' : 'Yenileme kodu'}
        onChangeText={setKod}
        testID="eposta-kod"
        value={kod}
      />
      {!kayit && (
        <YeniSifreAlani
          {...alan(1)}
          etiket="Yeni şifre"
          hata={sifreHatasi ?? alanHatalari(onay.error).password}
          onChangeText={setSifre}
          testID="sifre"
          value={sifre}
        />
      )}
      <FormHatasi hata={onay.error} />
      <Dugme
        baslik={onay.isPending ? 'Doğrulanıyor' : kayit ? 'Hesabı aç' : 'Şifreyi yenile ve gir'}
        devreDisi={!kodTamam(kod)}
        mesgul={onay.isPending}
        onPress={onayla}
        testID="eposta-onayla"
      />
      <Dugme baslik="Adresi değiştir" devreDisi={onay.isPending} onPress={vazgec} tur="sade" />
    </>
  )
}
