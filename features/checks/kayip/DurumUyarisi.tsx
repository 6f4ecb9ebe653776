import { type DeviceReport, fmtAn } from '@/domain'
import { Uyari } from '@/ui'

/** What the report's status means for the shop, where that wants telling. */
export function DurumUyarisi({ kayip }: { kayip: DeviceReport }) {
  switch (kayip.status) {
    case 'pending_review':
      return (
        <Uyari baslik="İnceleniyor" simge="clock">
          {`İnceleme bitene kadar sorgularda görünmez. Hedef: ${fmtAn(kayip.reviewDueAt)}${kayip.reviewPriority === 'fast' ? ' (belgeli, öncelikli)' : ''}.`}
        </Uyari>
      )
    case 'rejected':
      return (
        <Uyari baslik="Yayına alınmadı" simge="xmark.circle" ton="danger">
          {kayip.reviewNote || 'Sebep belirtilmedi.'}
        </Uyari>
      )
    case 'under_review':
      return (
        <Uyari baslik="İtiraz incelemesinde" simge="exclamationmark.bubble" ton="warning">
          Bu bildirime itiraz edildi. Karar verilene kadar sorgularda "itiraz incelemesinde" olarak
          görünür.
        </Uyari>
      )
    default:
      return null
  }
}
