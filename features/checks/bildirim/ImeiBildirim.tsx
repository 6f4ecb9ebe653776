import { useLocalSearchParams } from 'expo-router'
import {
  bildirimBelgesi,
  bildirimRozeti,
  type DeviceReport,
  fmtDate,
  fmtDateTime,
  formatDateTr,
  INCIDENT_LABEL,
  markaModel,
} from '@/domain'
import { useIsletme } from '@/session'
import { Bekleme, Bos, HataDurumu, Kart, Metin, Rozet, SatirGrubu, Sayfa, Yukleniyor } from '@/ui'
import { IMEI_YAZISI } from '../imeiYazisi'
import { BelgeEkle } from './BelgeEkle'
import { BildirimKapat } from './BildirimKapat'
import { DurumBildirimi } from './DurumBildirimi'
import { MagdurBilgisi } from './MagdurBilgisi'
import { useBildirimlerim } from './sorgular'
import { YenidenOnay } from './YenidenOnay'
import { bildirebilir } from './yetki'

/** One report of the shop's, and what may still be done with it. */
export function ImeiBildirim() {
  const { id } = useLocalSearchParams()
  const bildirimler = useBildirimlerim()
  const bildirim = bildirimler.data?.find((aday) => aday.id === id)
  if (bildirim) {
    return (
      <Sayfa okumalar={[bildirimler]}>
        <Ayrinti bildirim={bildirim} key={bildirim.id} />
      </Sayfa>
    )
  }
  return (
    <Sayfa yenile={() => bildirimler.refetch()} yenileniyor={bildirimler.isRefetching}>
      {bildirimler.data ? (
        <Bulunamadi bildirimler={bildirimler} />
      ) : (
        <Bekleme okumalar={[bildirimler]} />
      )}
    </Sayfa>
  )
}

/** A report that was opened a moment ago isn't missing: the list that was read before can't have it. */
function Bulunamadi({ bildirimler }: { bildirimler: ReturnType<typeof useBildirimlerim> }) {
  const { isRefetching, isRefetchError, error, refetch } = bildirimler
  if (isRefetching) return <Yukleniyor />
  if (isRefetchError) return <HataDurumu hata={error} yeniden={refetch} />
  return (
    <Bos baslik="Bildirim bulunamadı" simge="questionmark.circle" testID="bildirim-yok">
      Bu bildirim işletmenize ait değil ya da silinmiş.
    </Bos>
  )
}

function Ayrinti({ bildirim }: { bildirim: DeviceReport }) {
  const yetkili = bildirebilir(useIsletme())
  return (
    <>
      <Kunye bildirim={bildirim} />
      <DurumBildirimi bildirim={bildirim} />
      <YenidenOnay bildirim={bildirim} />
      <Bilgiler bildirim={bildirim} />
      {bildirim.onBehalfOfVictim && bildirim.victimContactEnc && (
        <MagdurBilgisi bildirim={bildirim} />
      )}
      {yetkili && (
        <>
          <BelgeEkle bildirim={bildirim} />
          <BildirimKapat bildirim={bildirim} />
        </>
      )}
    </>
  )
}

function Kunye({ bildirim }: { bildirim: DeviceReport }) {
  const { imei1, imei2, incidentType, incidentDate, district, city } = bildirim
  const { label, tone } = bildirimRozeti(bildirim)
  const yer = [district, city].filter(Boolean).join(', ')
  return (
    <Kart>
      <Metin role="heading" tur="buyuk">
        {markaModel(bildirim) || 'Model belirtilmedi'}
      </Metin>
      <Rozet testID="bildirim-durum" ton={tone}>
        {label}
      </Rozet>
      <Metin {...IMEI_YAZISI} selectable>
        {[imei1, imei2].filter(Boolean).join(' · ')}
      </Metin>
      <Metin tur="ikincil">
        {`${INCIDENT_LABEL[incidentType]} · ${formatDateTr(incidentDate)} · ${yer}`}
      </Metin>
    </Kart>
  )
}

function Bilgiler({ bildirim }: { bildirim: DeviceReport }) {
  const { status, createdAt, publishedAt, reconfirmDueAt, closedAt } = bildirim
  return (
    <SatirGrubu
      baslik="Ayrıntı"
      satirlar={[
        { baslik: 'Belge', sag: bildirimBelgesi(bildirim) },
        { baslik: 'Açıldı', sag: fmtDateTime(createdAt) },
        publishedAt !== null && { baslik: 'Yayına alındı', sag: fmtDateTime(publishedAt) },
        reconfirmDueAt !== null &&
          status === 'active' && { baslik: 'Yeniden onay', sag: fmtDate(reconfirmDueAt) },
        closedAt !== null && { baslik: 'Kapandı', sag: fmtDateTime(closedAt) },
        { baslik: 'Mağdur adına', sag: magdurAdina(bildirim) },
      ]}
    />
  )
}

function magdurAdina({ onBehalfOfVictim, edevletReported }: DeviceReport): string {
  if (!onBehalfOfVictim) return 'Hayır'
  return edevletReported ? "Evet · mağdur e-Devlet'te ihbar yaptı" : 'Evet'
}
