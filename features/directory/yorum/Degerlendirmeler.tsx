import { useRouter } from 'expo-router'
import { useState } from 'react'
import {
  fmtAdet,
  fmtPuan,
  type PlaceStatus,
  webAdresi,
  type YorumKaydi,
  type YorumSayfasi,
} from '@/domain'
import { useOturum } from '@/session'
import { Dugme, FormHatasi, SatirGrubu, Uyari, Yukleniyor } from '@/ui'
import { disarida } from '../disarida'
import { useGiriseGit } from '../giris'
import { useHaritaKoku } from '../useHaritaKoku'
import type { useYorumlar } from './sorgular'
import { Yildizlar } from './Yildizlar'
import { YorumKarti } from './YorumKarti'

interface Props {
  yerId: string
  durum?: PlaceStatus
  /** The user's own review. */
  yorumum?: YorumKaydi | null
}

/** What people say of a place, here and on Google, and the way to say something oneself. */
export function Degerlendirmeler({
  yerId,
  durum,
  yorumum,
  yorumlar,
}: Props & { yorumlar: ReturnType<typeof useYorumlar> }) {
  const sayfalar = yorumlar.data?.pages ?? []
  // A review that came in meanwhile moves the last one of a page on to the next.
  const kayitlar = new Map(
    sayfalar.flatMap(({ reviews }) => reviews.map((yorum) => [yorum.id, yorum] as const)),
  )
  return (
    <>
      <Ozet durum={durum} ilkSayfa={sayfalar[0]} yerId={yerId} yorumum={yorumum} />
      {yorumum !== undefined && <YorumHaberi yorum={yorumum} />}
      {yorumlar.isLoading && <Yukleniyor />}
      {[...kayitlar.values()].map((yorum) => (
        <YorumKarti
          benim={yorum.id === yorumum?.id}
          key={yorum.id}
          sahip={durum?.owner ?? false}
          yerId={yerId}
          yorum={yorum}
        />
      ))}
      {(yorumlar.isLoadingError || yorumlar.isFetchNextPageError) && (
        <FormHatasi hata={yorumlar.error} />
      )}
      {yorumlar.isLoadingError && (
        <Dugme baslik="Yorumları yeniden yükle" onPress={yorumlar.refetch} tur="sade" />
      )}
      {yorumlar.hasNextPage && (
        <Dugme
          baslik="Daha fazla yorum"
          mesgul={yorumlar.isFetchingNextPage}
          onPress={yorumlar.fetchNextPage}
          testID="yorum-devam"
          tur="sade"
        />
      )}
    </>
  )
}

/** The review is written on a page of its own, which closes once it is saved. */
function YorumHaberi({ yorum }: { yorum: YorumKaydi | null }) {
  const [ilk] = useState(yorum)
  if (yorum?.rating === ilk?.rating && yorum?.body === ilk?.body) return null
  return (
    <Uyari simge="checkmark.seal" testID="yorum-haberi" ton="success">
      {yorum ? 'Yorumunuz kaydedildi.' : 'Yorumunuz silindi.'}
    </Uyari>
  )
}

function Ozet({ yerId, durum, yorumum, ilkSayfa }: Props & { ilkSayfa?: YorumSayfasi }) {
  const { summary, google } = ilkSayfa ?? {}
  const haritalar = webAdresi(google?.url)
  const yazma = useYazmaSatiri(yerId, yorumum)
  const burada = durum?.claimStatus === 'approved' || durum?.owner
  return (
    <SatirGrubu
      baslik="Değerlendirmeler"
      not={burada ? yazamazMetni(durum) : undefined}
      satirlar={[
        {
          alt: summary ? puanMetni(summary.avg, summary.count, 'yorum') : '…',
          baslik: 'varnocu',
          sag: !!summary?.avg && <Yildizlar puan={summary.avg} />,
          simge: 'checkmark.seal',
          testID: 'yorum-ozet',
        },
        {
          alt: google?.count
            ? puanMetni(google.rating, google.count, "yorum · Google Haritalar'da oku")
            : 'Google puanı yok',
          baslik: 'Google',
          onPress: haritalar ? disarida(haritalar) : undefined,
          sag: !!google?.rating && <Yildizlar puan={google.rating} />,
          simge: 'globe',
          testID: 'yorum-google',
        },
        // Owners don't review their own place.
        !burada && yazma,
      ]}
    />
  )
}

const yazamazMetni = ({ owner }: PlaceStatus) =>
  owner
    ? 'Kendi dükkânınıza yorum yazamazsınız; yorumlara yanıt verebilirsiniz.'
    : 'Çalıştığınız dükkâna yorum yazamazsınız.'

const puanMetni = (puan: number | null, adet: number, ne: string) =>
  adet
    ? [puan !== null && fmtPuan(puan), `${fmtAdet(adet)} ${ne}`].filter(Boolean).join(' · ')
    : 'Henüz yorum yok'

function useYazmaSatiri(yerId: string, yorumum: Props['yorumum']) {
  const router = useRouter()
  const kok = useHaritaKoku()
  const giriseGit = useGiriseGit()
  const girisli = useOturum().durum === 'acik'
  return {
    alt: yorumum
      ? yorumum.hidden
        ? 'Yorumunuz incelemede gizlendi'
        : `${yorumum.rating} yıldız verdiniz`
      : 'Puan verin, deneyiminizi anlatın',
    baslik: yorumum ? 'Yorumunuzu düzenleyin' : 'Yorum yaz',
    onPress: () =>
      girisli ? router.push({ pathname: `${kok}/yorum`, params: { id: yerId } }) : giriseGit(yerId),
    simge: 'square.and.pencil',
    testID: 'yorum-yaz',
  } as const
}
