import { type ComponentProps, type ReactNode, useState } from 'react'
import { Dugme, FormHatasi, FormSiniri, useAlanSirasi, useFormHatalari, useKonusuzIs } from '@/ui'
import { EpostaAlani, SifreAlani, YeniSifreAlani } from '../alanlar'
import { epostaOku, yeniSifreHatasi } from './iletisim'

type AlanOzellikleri = Partial<ComponentProps<typeof EpostaAlani>>

type Props = {
  eposta: string
  setEposta: (eposta: string) => void
  /** The password that the form asks for: the account's own or a new one. Without it, none. */
  sifre?: 'kendi' | 'yeni'
  epostaAlani?: AlanOzellikleri
  sifreAlani?: AlanOzellikleri
  /** Gets the address in its stored form. */
  gonder: (email: string, password: string) => Promise<unknown>
  dugme: { baslik: string; suruyor: string; testID: string }
  /** The ways to leave the form. */
  children: (suruyor: boolean) => ReactNode
}

const ALANLAR = ['email', 'password'] as const

export function EpostaFormu(props: Props) {
  const { eposta, setEposta, sifre, epostaAlani, sifreAlani, gonder, dugme, children } = props
  const [yazilanSifre, setYazilanSifre] = useState('')

  const gonderim = useKonusuzIs(async () => {
    const { email, hata } = epostaOku(eposta)
    const sifreHatasi = sifreHatasiBul(sifre, yazilanSifre, email)
    goster({ email: hata, password: sifreHatasi })
    if (email && !sifreHatasi) await gonder(email, yazilanSifre)
  })
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari(ALANLAR, gonderim.error)
  const { alan } = useAlanSirasi(sifre ? 2 : 1, gonderim.mutate)
  const Sifre = sifre === 'yeni' ? YeniSifreAlani : SifreAlani

  return (
    <FormSiniri>
      <EpostaAlani
        {...alan(0)}
        hata={hatasi('email')}
        onChangeText={(yazilan) => {
          setEposta(yazilan)
          degisti('email')
        }}
        testID="eposta"
        value={eposta}
        {...epostaAlani}
      />
      {sifre && (
        <Sifre
          {...alan(1)}
          hata={hatasi('password')}
          onChangeText={(yazilan) => {
            setYazilanSifre(yazilan)
            degisti('password')
          }}
          testID="sifre"
          value={yazilanSifre}
          {...sifreAlani}
        />
      )}
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik={gonderim.isPending ? dugme.suruyor : dugme.baslik}
        devreDisi={!eposta.trim()}
        onPress={gonderim.mutate}
        testID={dugme.testID}
        yazma={gonderim}
      />
      {children(gonderim.isPending)}
    </FormSiniri>
  )
}

function sifreHatasiBul(tur: Props['sifre'], sifre: string, email?: string): string | undefined {
  if (tur === 'yeni') return yeniSifreHatasi(sifre, email)
  return tur === 'kendi' && !sifre ? 'Şifrenizi girin.' : undefined
}
