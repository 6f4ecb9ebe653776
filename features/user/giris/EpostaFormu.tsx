import { type ComponentProps, type ReactNode, useState } from 'react'
import { alanHatalari, Dugme, FormHatasi, useAlanSirasi, useYazma } from '@/ui'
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

export function EpostaFormu(props: Props) {
  const { eposta, setEposta, sifre, epostaAlani, sifreAlani, gonder, dugme, children } = props
  const [yazilanSifre, setYazilanSifre] = useState('')
  const [hatalar, setHatalar] = useState<{ email?: string; password?: string }>({})

  const gonderim = useYazma(async () => {
    const { email, hata } = epostaOku(eposta)
    const sifreHatasi = sifreHatasiBul(sifre, yazilanSifre, email)
    setHatalar({ email: hata, password: sifreHatasi })
    if (email && !sifreHatasi) await gonder(email, yazilanSifre)
  })
  const { alan } = useAlanSirasi(sifre ? 2 : 1, gonderim.mutate)
  const alanHatasi = { ...hatalar, ...alanHatalari(gonderim.error) }
  const Sifre = sifre === 'yeni' ? YeniSifreAlani : SifreAlani

  return (
    <>
      <EpostaAlani
        {...alan(0)}
        hata={alanHatasi.email}
        onChangeText={setEposta}
        testID="eposta"
        value={eposta}
        {...epostaAlani}
      />
      {sifre && (
        <Sifre
          {...alan(1)}
          hata={alanHatasi.password}
          onChangeText={setYazilanSifre}
          testID="sifre"
          value={yazilanSifre}
          {...sifreAlani}
        />
      )}
      <FormHatasi hata={gonderim.error} />
      <Dugme
        baslik={gonderim.isPending ? dugme.suruyor : dugme.baslik}
        devreDisi={!eposta.trim()}
        mesgul={gonderim.isPending}
        onPress={gonderim.mutate}
        testID={dugme.testID}
      />
      {children(gonderim.isPending)}
    </>
  )
}

function sifreHatasiBul(tur: Props['sifre'], sifre: string, email?: string): string | undefined {
  if (tur === 'yeni') return yeniSifreHatasi(sifre, email)
  return tur === 'kendi' && !sifre ? 'Şifrenizi girin.' : undefined
}
