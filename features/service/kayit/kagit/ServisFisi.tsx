import { servisFisiHtml, servisFisSatirlari } from '@/domain'
import { PaylasDugmesi, YaziciDugmesi } from '@/features/records'
import { gorunumNedeni, useIsletme, useIsletmeGorunumu } from '@/session'
import type { AcilanServis } from '../../sorgular'

/** What the customer takes home for the phone. */
export function ServisFisi({ kayit }: { kayit: AcilanServis }) {
  const gorunum = useIsletmeGorunumu(useIsletme().id)
  const { no, ic } = kayit
  const dukkan = gorunum.data
  const hazirlik = {
    devreDisi: !ic || !dukkan,
    neden: ic ? gorunumNedeni(gorunum) : undefined,
  }
  return (
    <>
      <PaylasDugmesi
        {...hazirlik}
        baslik="Fişi paylaş / yazdır"
        hazirlaniyor="Fiş hazırlanıyor"
        dosya={() =>
          ic &&
          dukkan && {
            ad: `servis-fisi-${no}.pdf`,
            boy: 'A5',
            html: servisFisiHtml(dukkan, kayit, ic),
          }
        }
        testID="servis-fis"
      />
      <YaziciDugmesi
        {...hazirlik}
        satirlar={() => ic && dukkan && servisFisSatirlari(dukkan, kayit, ic)}
        testID="servis-fis-yazici"
      />
    </>
  )
}
