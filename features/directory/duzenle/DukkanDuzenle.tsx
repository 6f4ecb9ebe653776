import { ApiHatasi, useOturum } from '@/session'
import { UyelikDaveti, useEkranRouter } from '@/shell'
import { Bekleme, Bos, Dugme, Sayfa } from '@/ui'
import { DukkanKapisi } from '../DukkanKapisi'
import { useDukkanSayfasi } from '../useHaritaKoku'
import { Baglanti } from './Baglanti'
import { Bilgiler } from './Bilgiler'
import { Fotograflar } from './Fotograflar'
import { useSahipGorunumu } from './sorgular'
import { TurSecimi } from './TurSecimi'
import { Yeri } from './Yeri'

/** What an owner may change of their place. It shows at once, and outside records no longer change it. */
export function DukkanDuzenle() {
  const girisli = useOturum().durum === 'acik'
  return (
    <DukkanKapisi>
      {(id) =>
        girisli ? (
          <Duzenleme id={id} />
        ) : (
          <UyelikDaveti
            baslik="Giriş yapın"
            donus={{ pathname: '/bul/duzenle', params: { id } }}
            neden="Dükkân bilgilerini düzenlemek için sahiplendiğiniz hesapla giriş yapın."
            simge="person.crop.circle"
          />
        )
      }
    </DukkanKapisi>
  )
}

function Duzenleme({ id }: { id: string }) {
  const router = useEkranRouter()
  const sayfasi = useDukkanSayfasi(id)
  const don = () => router.dismissTo(sayfasi)
  const okuma = useSahipGorunumu(id)
  const { data: yer, error } = okuma
  if (error instanceof ApiHatasi && error.kod === 'sahibi_degil') {
    return (
      <Sayfa>
        <Bos baslik="Bu dükkân sizin değil" simge="lock">
          Sahiplenme isteğiniz onaylanınca bilgileri buradan düzenlersiniz.
        </Bos>
      </Sayfa>
    )
  }
  if (!yer) {
    return (
      <Sayfa>
        <Bekleme okumalar={[okuma]} />
      </Sayfa>
    )
  }
  return (
    <Sayfa okumalar={[okuma]}>
      <Fotograflar yer={yer} />
      <TurSecimi yer={yer} />
      <Yeri yer={yer} />
      <Bilgiler yer={yer} />
      <Dugme baslik="Dükkân sayfasına dön" onPress={don} testID="duzenle-don" tur="sade" />
      <Baglanti don={don} yer={yer} />
    </Sayfa>
  )
}
