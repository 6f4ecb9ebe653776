import { SERVIS_DURUM_ADI, type ServisDurumu } from '@/domain'
import { Uyari } from '@/ui'
import type { DurumAkisi } from './useDurumAkisi'

type Props = { akis: DurumAkisi; status: ServisDurumu }

/** What the user has to know of the last move, and wouldn't see where the form has just been. */
export function DurumHaberi({ akis: { baskaTelefonda, imzaBekliyor }, status }: Props) {
  return (
    <>
      {baskaTelefonda && (
        <Uyari
          baslik={`Başka telefonda “${SERVIS_DURUM_ADI[status]}” yapıldı`}
          simge="arrow.triangle.2.circlepath"
          testID="servis-baska-telefonda"
          ton="warning"
        >
          Bu ekranda kaydın son hâli var. Burada girip kaydetmediğiniz durum bilgileri geçerli
          değil.
        </Uyari>
      )}
      {imzaBekliyor && (
        <Uyari
          baslik="İmza gönderilemedi"
          simge="signature"
          testID="servis-imza-bekliyor"
          ton="danger"
        >
          İmza bu ekranda duruyor. Aşağıdaki “Teslim tutanağı” bölümünden yeniden kaydedin.
        </Uyari>
      )}
    </>
  )
}
