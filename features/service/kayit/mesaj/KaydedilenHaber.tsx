import { haberOnerisi } from '@/domain'
import { Uyari } from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { MetinPaylas } from './MetinPaylas'

/** Stands where the status has just been changed, when the customer should hear of it. */
export function KaydedilenHaber({ kayit }: { kayit: AcilanServis }) {
  const { status, links, approval } = kayit
  const haber = haberOnerisi(status, links.length, approval)
  if (!haber) return null
  return (
    <>
      <Uyari baslik={haber.baslik} simge="message.fill" testID="servis-haber-alt">
        {`${haber.aciklama} SMS için yukarıdaki "Müşteriye haber verin" bölümü.`}
      </Uyari>
      <MetinPaylas kayit={kayit} testID="servis-haber-paylas" />
    </>
  )
}
