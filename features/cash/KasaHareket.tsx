import { useLocalSearchParams } from 'expo-router'
import {
  adBul,
  fmtAn,
  gununEngeli,
  hareketIptalEdilir,
  type KasaKatalogu,
  kasaKaynakAdi,
  odemeAdi,
} from '@/domain'
import { GerekceFormu, SifreliSatir, useAcilir } from '@/features/records'
import { Bekleme, Bos, Grup, Metin, Satir, Sayfa, useGunParametresi } from '@/ui'
import { girenAdi, TutarRozeti } from './HareketSatiri'
import { type AcilanHareket, useHareketIptal, useKasaGunu, useKasaKatalog } from './sorgular'

/** One move of a day. The owner cancels it here. */
export function KasaHareket() {
  const { id } = useLocalSearchParams()
  const katalog = useKasaKatalog()
  const gun = useGunParametresi()
  const { acilir, bilinir } = useAcilir()
  const kasaGunu = useKasaGunu(gun, acilir, bilinir)
  const hareket = kasaGunu.data?.moves.find((aday) => aday.id === id)
  const iptal = useHareketIptal(gun, hareket?.id)

  if (!katalog.data || !kasaGunu.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[katalog, kasaGunu]} />
      </Sayfa>
    )
  }
  const { closed: kapali, lastClosed: sonKapanan } = kasaGunu.data
  const engel = hareket && gununEngeli(hareket, { gun, kapali, sonKapanan })
  return (
    <Sayfa okumalar={[katalog, kasaGunu]}>
      {hareket ? (
        <>
          <Kunye hareket={hareket} katalog={katalog.data} />
          {hareket.enc && <Not hareket={hareket} />}
          {hareket.canceledAt ? (
            <IptalEdilmis hareket={hareket} />
          ) : (
            katalog.data.owner &&
            hareketIptalEdilir(hareket) &&
            (engel ? (
              <Metin testID="kasa-iptal-engeli" tur="dipnot">
                {engel}
              </Metin>
            ) : (
              <GerekceFormu
                baslik="İptal"
                bitti="Hareket iptal edildi"
                dugme="Hareketi iptal et"
                not="Yanlış girilen hareketi iptal edin; kayıt silinmez, toplamdan düşer."
                ornek="ör. çift girilmiş"
                testID="kasa-iptal"
                yazma={iptal}
              />
            ))
          )}
        </>
      ) : (
        <Bos baslik="Hareket bulunamadı" simge="magnifyingglass" testID="kasa-hareket-yok" />
      )}
    </Sayfa>
  )
}

function Kunye({ hareket, katalog }: { hareket: AcilanHareket; katalog: KasaKatalogu }) {
  const kaynak = kasaKaynakAdi(hareket)
  const giren = katalog.owner && hareket.byPhone && girenAdi(hareket)
  return (
    <Grup>
      <Satir baslik="Tutar" sag={<TutarRozeti {...hareket} />} testID="kasa-hareket-tutar" />
      <Satir baslik="Kategori" sag={adBul(katalog.categories, hareket.categoryId)} />
      <Satir baslik="Ödeme" sag={odemeAdi(hareket.method)} />
      {kaynak && <Satir baslik="Kaynak" sag={kaynak} testID="kasa-hareket-kaynak" />}
      <Satir baslik="Saat" sag={fmtAn(hareket.at)} son={!giren} />
      {giren && <Satir baslik="Giren" sag={giren} son />}
    </Grup>
  )
}

function Not({ hareket: { ic } }: { hareket: AcilanHareket }) {
  return (
    <Grup baslik="Not">
      {ic ? <Satir baslik={ic.not} son testID="kasa-hareket-not" /> : <SifreliSatir />}
    </Grup>
  )
}

function IptalEdilmis({ hareket }: { hareket: AcilanHareket }) {
  return (
    <Grup baslik="İptal">
      <Satir
        alt={hareket.cancelReason ?? undefined}
        baslik={fmtAn(hareket.canceledAt)}
        son
        testID="kasa-hareket-iptal-edildi"
      />
    </Grup>
  )
}
