import { useState } from 'react'
import { font } from '@/design'
import { davetAfisiHtml, type MusteriDaveti, vitrinCikartmasiHtml } from '@/domain'
import { Disari } from '@/features/keys'
import { panoyaYaz } from '@/platform/pano'
import { kagidaBas } from '@/platform/yazdir'
import { useIsletme, useOturum, yol } from '@/session'
import { Bekleme, Dugme, duyur, Kart, Metin, Sayfa, useKonusuzIs, useOkuma } from '@/ui'

/** How a shop brings its customers to the app. */
export function AyarlarDavet() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const davet = useOkuma({
    queryKey: ['davet', id],
    queryFn: () => api.get<MusteriDaveti>(yol`/shops/${id}/davet`),
    // A shop keeps its code for ever.
    tazelik: Number.POSITIVE_INFINITY,
  })
  return <Sayfa>{davet.data ? <Davet {...davet.data} /> : <Bekleme okumalar={[davet]} />}</Sayfa>
}

/** Who closes the system's sheet or dialog has simply changed their mind. */
const vazgecilebilir = (is: Promise<unknown>) => void is.catch(() => {})

function Davet({ code, url }: MusteriDaveti) {
  const { name } = useIsletme()
  const [kopyalandi, setKopyalandi] = useState(false)
  // A second tap must not bring a second dialog.
  const afis = useKonusuzIs(() => kagidaBas(davetAfisiHtml(name, code), 'afis'))
  const cikartma = useKonusuzIs(() => kagidaBas(vitrinCikartmasiHtml(name, code), 'cikartma'))

  async function kopyala() {
    await panoyaYaz(url)
    setKopyalandi(true)
    duyur('Kopyalandı')
  }

  return (
    <>
      <Kart style={{ alignItems: 'center' }} testID="davet-kart">
        <Metin tur="dipnot">Davet kodunuz</Metin>
        <Metin sayi style={KOD} testID="davet-kodu" tur="buyuk">
          {code}
        </Metin>
        <Metin selectable style={{ alignSelf: 'stretch', textAlign: 'center' }} tur="ikincil">
          {url}
        </Metin>
      </Kart>
      <Dugme
        baslik="Paylaş"
        onPress={() =>
          vazgecilebilir(
            Disari.paylas(
              `${name} öneriyor: telefonunuzu almadan önce IMEI'ye bakın, tamirdeki telefonunuzu takip edin. Uygulama: ${url} (davet kodu ${code})`,
            ),
          )
        }
        simge="square.and.arrow.up"
        testID="davet-paylas"
      />
      <Dugme
        baslik={kopyalandi ? 'Kopyalandı' : 'Bağlantıyı kopyala'}
        onPress={() => vazgecilebilir(kopyala())}
        simge="doc.on.doc"
        testID="davet-kopyala"
        tur="ikincil"
      />
      <Dugme
        baslik="Kasa afişi yazdır"
        onPress={() => afis.mutate()}
        simge="printer"
        testID="davet-afis"
        tur="ikincil"
      />
      <Dugme
        baslik="Vitrin çıkartması yazdır (10 × 10 cm)"
        onPress={() => cikartma.mutate()}
        simge="qrcode.viewfinder"
        testID="davet-cikartma"
        tur="ikincil"
      />
      <Metin style={{ lineHeight: 18 }} tur="dipnot">
        {ACIKLAMA}
      </Metin>
    </>
  )
}

const KOD = { fontSize: font.size.title1 + 6, letterSpacing: 4 }

const ACIKLAMA =
  'Çıkartmayı vitrine ya da tezgâha yapıştırın: tamire telefon bırakan müşteri okutup telefonunu takip eder. Uygulama ilk açılışta "Nereden duydunuz?" diye sorar. Müşteriniz "Bir varnocu önerdi" deyip kodu yazarsa ya da bağlantıyla açarsa kurulum sizin davetiniz sayılır. Kimin kurduğunu görmezsiniz, yalnız sayısını görürsünüz.'
