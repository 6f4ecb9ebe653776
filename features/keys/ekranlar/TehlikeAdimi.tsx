import { useState } from 'react'
import { buyukHarf } from '@/domain'
import { Alan, Dugme, Grup, Kart, Metin, Onay, Uyari } from '@/ui'

const ONAY = 'SIFIRLA'

/** Typed in any case, and with either "i": the owner's keyboard may not be a Turkish one. */
const onaylar = (yazilan: string) => buyukHarf(yazilan.trim()).replaceAll('İ', 'I') === ONAY

type Props = {
  /** Another of the owner's devices could save the records. */
  baskaYetkili: boolean
  devam: () => void
}

/** The last chance to turn back before the old records are given up. */
export function TehlikeAdimi({ baskaYetkili, devam }: Props) {
  const [anladim, setAnladim] = useState(false)
  const [yazilan, setYazilan] = useState('')
  return (
    <>
      <Uyari
        baslik="Eski belgeleriniz ve müşteri kayıtlarınız bir daha açılmaz"
        simge="exclamationmark.triangle"
        testID="sifirla-tehlike"
        ton="danger"
      >
        Kasa anahtarını sıfırlarsanız bugüne kadar kestiğiniz belgelerdeki müşteri bilgileri,
        imzalar, kimlik ve cihaz fotoğrafları ve PDF'ler hiçbir cihazda bir daha açılmaz. Veresiye
        ve toptancı hesaplarındaki, kapora, istek, servis ve hat satışı kayıtlarındaki adlar,
        telefonlar ve notlar da açılmaz. Biz de açamayız. Kayıtlar listede kalır; numara, tarih ve
        tutar görünür.
      </Uyari>
      <Uyari
        baslik={baskaYetkili ? 'Yetkili bir cihazınız var' : 'Önce başka cihazınıza bakın'}
        simge="iphone"
        testID="sifirla-baska-cihaz"
        ton="danger"
      >
        {baskaYetkili
          ? 'Hesabınızda yetkili bir cihaz görünüyor. Sıfırlamayın: o cihazda Şifreleme → Yeni kasa anahtarı oluştur ile hiçbir belge kaybetmeden yeni kart alırsınız.'
          : 'Yetkili başka bir telefonunuz veya web paneliniz varsa sıfırlamayın: oradan Yeni kasa anahtarı oluştur ile hiçbir belge kaybolmaz.'}
      </Uyari>
      <Grup>
        <Onay
          degistir={setAnladim}
          etiket="Eski belgelerime ve müşteri kayıtlarıma erişemeyeceğimi anladım"
          secili={anladim}
          testID="sifirla-anladim"
        />
      </Grup>
      <Kart>
        <Alan
          autoCapitalize="characters"
          autoComplete="off"
          autoCorrect={false}
          etiket="Onaylamak için SIFIRLA yazın"
          onChangeText={setYazilan}
          testID="sifirla-yazi"
          value={yazilan}
        />
      </Kart>
      <Metin tur="dipnot">
        Yeni 12 kelime oluşturacaksınız. Eski cihazlar eski belgeleri 30 gün daha açar. Sıfırlama
        günde bir kez yapılabilir.
      </Metin>
      <Dugme
        baslik="Yeni kasa anahtarı oluştur"
        devreDisi={!anladim || !onaylar(yazilan)}
        neden={anladim ? 'Onaylamak için SIFIRLA yazın.' : 'Önce kutuyu işaretleyin.'}
        onPress={devam}
        testID="sifirla-devam"
        tur="yikici"
      />
    </>
  )
}
