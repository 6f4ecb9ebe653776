import { useState } from 'react'
import { SITE_ADRESI } from '@/domain'
import { Disari } from '@/features/keys'
import { ApiHatasi, birKez, type Istemci, useOturum } from '@/session'
import { Dugme, duyur, FormHatasi, Grup, Kart, Satir, Uyari, useYazma } from '@/ui'

/** The way out, in two steps. */
export function HesapSil() {
  const [acik, setAcik] = useState(false)
  return (
    <>
      <Grup>
        <Satir
          baslik="Hesabı sil"
          onPress={() => setAcik(true)}
          simge="trash"
          son
          testID="hesap-sil"
          yikici
        />
      </Grup>
      {acik && <SilmeOnayi kapat={() => setAcik(false)} />}
    </>
  )
}

async function hesapSilindi(api: Istemci): Promise<true | undefined> {
  // Who has signed out meanwhile tells nothing about the account.
  if (!api.surer()) return undefined
  try {
    await api.get('/auth/me')
  } catch (hata) {
    // Without the account there is no session either.
    if (hata instanceof ApiHatasi && hata.durum === 401) return true
    throw hata
  }
}

function SilmeOnayi({ kapat }: { kapat: () => void }) {
  const { api, cikis } = useOturum()
  const silme = useYazma(
    async () => {
      await birKez<unknown>(
        () => api.post('/me/delete', { confirm: true }),
        () => hesapSilindi(api),
      )
      duyur('Hesabınız silindi')
      await cikis()
    },
    undefined,
    { konu: 'hesap sil' },
  )
  return (
    <Kart testID="hesap-sil-kart">
      <Uyari baslik="Hesabınız kalıcı olarak silinir" simge="exclamationmark.triangle" ton="danger">
        Telefonunuz, e-postanız, şifreniz ve açık oturumlarınız silinir; geri alınamaz. İşletmeye
        bağlı hesap (belge ve sözleşme kayıtları yasal süre saklanır) için silme talebi gönderin; 30
        gün içinde kapatılır.
      </Uyari>
      <FormHatasi hata={silme.error} />
      <Dugme
        baslik={silme.isPending ? 'Siliniyor' : 'Kalıcı olarak sil'}
        yazma={silme}
        onPress={silme.mutate}
        testID="hesap-sil-onay"
        tur="yikici"
      />
      <Dugme
        baslik="İşletme hesabı için silme talebi"
        onPress={() => Disari.tarayici(`${SITE_ADRESI}/hesap-silme/`)}
        simge="safari"
        testID="hesap-sil-talep"
        tur="sade"
      />
      <Dugme baslik="Vazgeç" devreDisi={silme.isPending} onPress={kapat} tur="sade" />
    </Kart>
  )
}
