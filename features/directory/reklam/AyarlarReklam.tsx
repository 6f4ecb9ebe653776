import { useRouter } from 'expo-router'
import { font } from '@/design'
import { fmtAdet, fmtDate, type ReklamKaydi } from '@/domain'
import { useIsletme } from '@/session'
import {
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  Grup,
  Kart,
  ListeSayfasi,
  Metin,
  Satir,
  SatirGrubu,
  Sayfa,
} from '@/ui'
import { useReklam, useReklamDurumu } from './sorgular'

/** What is left of the shop's ad credits, and what they bring. */
export function AyarlarReklam() {
  const reklam = useReklam()
  const sahip = useIsletme().role === 'owner'
  if (!reklam.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[reklam]} />
      </Sayfa>
    )
  }
  const { ledger, places, paused } = reklam.data
  return (
    <ListeSayfasi
      anahtar={({ at }) => at}
      baslik={() => HAREKETLER}
      bos={
        <Grup baslik={HAREKETLER}>
          <Bos baslik="Henüz kredi yüklenmedi" simge="star.fill" testID="reklam-bos">
            Reklam kredisi için bizimle iletişime geçin; yüklenen kredi burada görünür.
          </Bos>
        </Grup>
      }
      kayitlar={ledger}
      okumalar={[reklam]}
      satir={({ at, delta, note, balance }, sira, son) => (
        <Satir
          alt={[fmtDate(at), note, `bakiye ${fmtAdet(balance)}`].filter(Boolean).join(' · ')}
          baslik={`${delta > 0 ? '+' : ''}${fmtAdet(delta)} kredi`}
          son={son}
          testID={`reklam-hareket-${sira}`}
        />
      )}
    >
      <KrediKarti reklam={reklam.data} />
      {sahip && places.length > 0 && <Duraklat paused={paused} places={places} />}
      <Dukkanlar places={places} />
    </ListeSayfasi>
  )
}

const HAREKETLER = 'Kredi hareketleri'
const SPONSORLULAR = 'Sponsorlu dükkân'

function reklamHali({ places, paused, credits }: ReklamKaydi): string {
  if (places.length === 0) return 'Haritada dükkânınız yok'
  if (paused) return 'Duraklatıldı'
  return credits > 0 ? 'Sponsorlu görünüyor' : 'Kredi yok'
}

function KrediKarti({ reklam }: { reklam: ReklamKaydi }) {
  const { credits, days, viewsPerCredit } = reklam
  const gorulme = days.reduce((toplam, { views }) => toplam + views, 0)
  return (
    <Kart style={{ alignItems: 'center', gap: 4 }} testID="reklam-kart">
      <Metin tur="dipnot">Kalan kredi</Metin>
      <Metin sayi style={{ fontSize: font.size.largeTitle }} testID="reklam-kredi" tur="buyuk">
        {fmtAdet(credits)}
      </Metin>
      <Metin style={{ textAlign: 'center' }} testID="reklam-durum" tur="ikincil">
        {reklamHali(reklam)}
      </Metin>
      <Metin style={{ textAlign: 'center' }} tur="dipnot">
        {`Son 30 gün ${fmtAdet(gorulme)} görüntülenme · ${fmtAdet(viewsPerCredit)} görüntülenme 1 kredi`}
      </Metin>
    </Kart>
  )
}

function Duraklat({ paused, places }: Pick<ReklamKaydi, 'paused' | 'places'>) {
  const yazma = useReklamDurumu(places)
  return (
    <>
      <Dugme
        baslik={paused ? 'Reklamı sürdür' : 'Reklamı duraklat'}
        mesgul={yazma.isPending}
        onPress={() => yazma.mutate(!paused)}
        testID="reklam-duraklat"
        tur="ikincil"
      />
      <FormHatasi hata={yazma.error} />
    </>
  )
}

function Dukkanlar({ places }: Pick<ReklamKaydi, 'places'>) {
  const router = useRouter()
  if (places.length === 0) {
    return (
      <Grup baslik={SPONSORLULAR}>
        <Bos
          baslik="Haritada sahiplendiğiniz dükkân yok"
          eylem={
            <Dugme
              baslik="Haritada dükkânımı bul"
              onPress={() => router.navigate('/harita', { withAnchor: true })}
              tur="ikincil"
            />
          }
          simge="map.fill"
        >
          Kredinin dükkânınızı öne çıkarması için önce haritada "Bu dükkân benim" deyin.
        </Bos>
      </Grup>
    )
  }
  return (
    <SatirGrubu
      baslik={SPONSORLULAR}
      satirlar={places.map(({ id, name, il, ilce }) => ({
        alt: [ilce, il].filter(Boolean).join(', '),
        baslik: name,
        simge: 'storefront',
        testID: `reklam-yer-${id}`,
      }))}
    />
  )
}
