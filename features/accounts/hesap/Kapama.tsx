import { Dugme, duyur, FormHatasi } from '@/ui'
import { useDefter } from './defter'
import { type AcilanHesap, useHesapKapat } from './sorgular'

/** Closes an account that is settled, and opens a closed one again. */
export function Kapama({ hesap: { id, archived, bakiye, moves } }: { hesap: AcilanHesap }) {
  const { ad, kapama } = useDefter()
  const kapatma = useHesapKapat(id)
  if (!archived && (Number(bakiye) > 0 || !moves.length)) return null
  return (
    <>
      {/* Perhaps only the answer got lost. */}
      <FormHatasi hata={kapatma.variables === archived ? null : kapatma.error} />
      <Dugme
        baslik={archived ? kapama.ac : kapama.kapat}
        mesgul={kapatma.isPending}
        onPress={() =>
          kapatma.mutate(!archived, {
            onSuccess: () => duyur(archived ? 'Hesap yeniden açıldı' : 'Hesap kapatıldı'),
          })
        }
        simge={archived ? 'arrow.counterclockwise' : 'checkmark.circle'}
        testID={archived ? kapama.acTestID : `${ad}-kapat`}
        tur="ikincil"
      />
    </>
  )
}
