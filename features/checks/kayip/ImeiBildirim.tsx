import { useLocalSearchParams } from 'expo-router'
import {
  bildirebilir,
  type DeviceReport,
  fmtAn,
  fmtDate,
  formatDateTr,
  kayipBelgesi,
  kayipRozeti,
  markaModel,
  olayAdi,
} from '@/domain'
import { useIsletme } from '@/session'
import { Bekleme, Bos, HataDurumu, Kart, Metin, Rozet, SatirGrubu, Sayfa, Yukleniyor } from '@/ui'
import { IMEI_YAZISI } from '../imeiYazisi'
import { BelgeEkle } from './BelgeEkle'
import { DurumUyarisi } from './DurumUyarisi'
import { KayipKapat } from './KayipKapat'
import { MagdurBilgisi } from './MagdurBilgisi'
import { useBildirimlerim } from './sorgular'
import { YenidenOnay } from './YenidenOnay'

/** One report of the shop's, and what may still be done with it. */
export function ImeiBildirim() {
  const { id } = useLocalSearchParams()
  const kayiplar = useBildirimlerim()
  const kayip = kayiplar.data?.find((aday) => aday.id === id)
  if (kayip) {
    return (
      <Sayfa okumalar={[kayiplar]}>
        <Ayrinti kayip={kayip} key={kayip.id} />
      </Sayfa>
    )
  }
  return (
    <Sayfa yenile={() => kayiplar.refetch()} yenileniyor={kayiplar.isRefetching}>
      {kayiplar.data ? <Bulunamadi kayiplar={kayiplar} /> : <Bekleme okumalar={[kayiplar]} />}
    </Sayfa>
  )
}

/** A report that was opened a moment ago isn't missing: the list that was read before can't have it. */
function Bulunamadi({ kayiplar }: { kayiplar: ReturnType<typeof useBildirimlerim> }) {
  const { isRefetching, isRefetchError, error, refetch } = kayiplar
  if (isRefetching) return <Yukleniyor />
  if (isRefetchError) return <HataDurumu hata={error} yeniden={refetch} />
  return (
    <Bos baslik="Bildirim bulunamadı" simge="questionmark.circle" testID="bildirim-yok">
      Bu bildirim işletmenize ait değil ya da silinmiş.
    </Bos>
  )
}

function Ayrinti({ kayip }: { kayip: DeviceReport }) {
  const yetkili = bildirebilir(useIsletme())
  return (
    <>
      <Kunye kayip={kayip} />
      <DurumUyarisi kayip={kayip} />
      <YenidenOnay kayip={kayip} />
      <Bilgiler kayip={kayip} />
      {kayip.onBehalfOfVictim && kayip.victimContactEnc && <MagdurBilgisi kayip={kayip} />}
      {yetkili && (
        <>
          <BelgeEkle kayip={kayip} />
          <KayipKapat kayip={kayip} />
        </>
      )}
    </>
  )
}

function Kunye({ kayip }: { kayip: DeviceReport }) {
  const { imei1, imei2, incidentType, incidentDate, district, city } = kayip
  const { label, tone } = kayipRozeti(kayip)
  const yer = [district, city].filter(Boolean).join(', ')
  return (
    <Kart>
      <Metin role="heading" tur="buyuk">
        {markaModel(kayip) || 'Model belirtilmedi'}
      </Metin>
      <Rozet testID="bildirim-durum" ton={tone}>
        {label}
      </Rozet>
      <Metin {...IMEI_YAZISI} selectable>
        {[imei1, imei2].filter(Boolean).join(' · ')}
      </Metin>
      <Metin tur="ikincil">
        {`${olayAdi(incidentType)} · ${formatDateTr(incidentDate)} · ${yer}`}
      </Metin>
    </Kart>
  )
}

function Bilgiler({ kayip }: { kayip: DeviceReport }) {
  const { status, createdAt, publishedAt, reconfirmDueAt, closedAt } = kayip
  return (
    <SatirGrubu
      baslik="Ayrıntı"
      satirlar={[
        { baslik: 'Belge', sag: kayipBelgesi(kayip) },
        { baslik: 'Açıldı', sag: fmtAn(createdAt) },
        publishedAt !== null && { baslik: 'Yayına alındı', sag: fmtAn(publishedAt) },
        reconfirmDueAt !== null &&
          status === 'active' && { baslik: 'Yeniden onay', sag: fmtDate(reconfirmDueAt) },
        closedAt !== null && { baslik: 'Kapandı', sag: fmtAn(closedAt) },
        { baslik: 'Mağdur adına', sag: magdurAdina(kayip) },
      ]}
    />
  )
}

function magdurAdina({ onBehalfOfVictim, edevletReported }: DeviceReport): string {
  if (!onBehalfOfVictim) return 'Hayır'
  return edevletReported ? "Evet · mağdur e-Devlet'te ihbar yaptı" : 'Evet'
}
