import { servisFisiHtml } from '@/domain'
import { PaylasDugmesi } from '@/features/records'
import { gorunumNedeni, useIsletme, useIsletmeGorunumu } from '@/session'
import type { AcilanServis } from '../../sorgular'

/** What the customer takes home for the phone. */
export function ServisFisi({ kayit }: { kayit: AcilanServis }) {
  const gorunum = useIsletmeGorunumu(useIsletme().id)
  const { no, ic } = kayit
  const dukkan = gorunum.data
  return (
    <PaylasDugmesi
      baslik="Fişi paylaş / yazdır"
      devreDisi={!ic || !dukkan}
      hazirlaniyor="Fiş hazırlanıyor"
      dosya={() =>
        ic &&
        dukkan && {
          ad: `servis-fisi-${no}.pdf`,
          boy: 'A5',
          html: servisFisiHtml(dukkan, kayit, ic),
        }
      }
      neden={ic ? gorunumNedeni(gorunum) : undefined}
      testID="servis-fis"
    />
  )
}
