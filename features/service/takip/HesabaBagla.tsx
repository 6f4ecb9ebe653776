import { useState } from 'react'
import { type KodDurumu, servisBaglamaOnayi, servisUyelikCagrisi } from '@/domain'
import { useOturum } from '@/session'
import { useEkranRouter, useGirisYap } from '@/shell'
import { Dugme, FormHatasi, Grup, Kart, Metin, Satir, useBildirimIzni } from '@/ui'
import { useKaydiBagla } from './sorgular'

type Props = {
  kod: string
  status: Extract<KodDurumu, { found: true }>['status']
}

/** Takes the repair into the customer's account. */
export function HesabaBagla({ kod, status }: Props) {
  const router = useEkranRouter()
  const { kullanici } = useOturum()
  const numarasiz = !kullanici?.phone
  const [paylas, setPaylas] = useState(false)
  const baglama = useKaydiBagla(kod)
  const { data: izin } = useBildirimIzni()

  function bagla() {
    baglama.mutate(
      { code: kod, shareContact: paylas },
      {
        onSuccess({ ticketId }) {
          // Going back, nobody wants to see the code again.
          router.replace({
            pathname: '/hesabim/servis/kayit',
            params: { id: ticketId, yeni: '1' },
          })
        },
      },
    )
  }
  return (
    <>
      <Grup baslik="Hesabıma bağla" not={servisBaglamaOnayi(status, izin === 'reddedildi')}>
        <Satir
          alt={
            numarasiz
              ? 'Hesabınızda telefon numarası yok'
              : 'Varnocu sizi arayabilsin diye; isteğe bağlı'
          }
          baslik="Numaramı varnocuyla paylaş"
          devreDisi={numarasiz}
          onPress={() => setPaylas(!paylas)}
          secili={paylas}
          simge="phone.fill"
          son
          testID="servis-paylas"
        />
      </Grup>
      <FormHatasi hata={baglama.error} />
      <Dugme baslik="Hesabıma bağla" yazma={baglama} onPress={bagla} testID="servis-bagla" />
    </>
  )
}

/** Leads through the sign-in back to the same code. */
export function UyeOlun({ kod, status }: Props) {
  const girisYap = useGirisYap()
  return (
    <Kart>
      <Metin tur="ikincil">{servisUyelikCagrisi(status)}</Metin>
      <Dugme
        baslik="Giriş yap veya üye ol"
        onPress={() => girisYap({ pathname: '/hesabim/servis/kod', params: { kod } })}
        testID="servis-kod-giris"
        tur="ikincil"
      />
    </Kart>
  )
}
