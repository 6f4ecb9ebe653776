import { View } from 'react-native'
import { type ServisKaydi, servisDurumAdi } from '@/domain'
import { Uyari, useUsteGetir } from '@/ui'
import type { DurumAkisi } from './useDurumAkisi'

type Props = Pick<ServisKaydi, 'status'> & { akis: DurumAkisi }

/** What the user has to know of the last move, and wouldn't see where the form has just been. */
export function DurumHaberi({ akis, status }: Props) {
  return (
    <>
      {akis.arada !== 'ayni' && <AradaDegisti akis={akis} status={status} />}
      {akis.imza === 'gitmedi' && (
        <Uyari
          baslik="Teslim tutanağı gönderilemedi"
          simge="signature"
          testID="servis-tutanak-bekliyor"
          ton="danger"
        >
          Teslim alan ve imzası bu ekranda duruyor. Aşağıdaki “Teslim tutanağı” bölümünden yeniden
          kaydedin.
        </Uyari>
      )}
      {akis.imza === 'gecersiz' && (
        <Uyari
          baslik="İmza bu kayda eklenmedi"
          simge="signature"
          testID="servis-imza-gecersiz"
          ton="warning"
        >
          Kayıt, imzalanandan başka ücret, garanti ya da kalemlerle kapanmış. Teslim alan son hâlini
          görüp aşağıdaki “Teslim tutanağı” bölümünde yeniden imzalasın.
        </Uyari>
      )}
    </>
  )
}

/** The form that was filled in may have stood far below, and gone. */
function AradaDegisti({ akis: { arada }, status }: Props) {
  const yer = useUsteGetir(arada === 'gecKaldi')
  return (
    <View ref={yer}>
      <Uyari
        baslik={`Kayıt bu arada “${servisDurumAdi(status)}” yapıldı`}
        simge="arrow.triangle.2.circlepath"
        testID="servis-arada-degisti"
        ton="warning"
      >
        {`Bu ekranda kaydın son hâli var.${
          arada !== 'degisti' ? ' Burada girdiğiniz durum bilgileri kaydedilmedi.' : ''
        }`}
      </Uyari>
    </View>
  )
}
