import { useEffect } from 'react'
import { cevapsiz } from '@/session'
import { Dugme, duyur, FormHatasi } from '@/ui'
import { useDefter } from './defter'
import { type AcilanHesap, useHesapKapat } from './sorgular'

/** Closes an account that is settled, and opens a closed one again. */
export function Kapama({ hesap: { id, archived, bakiye, moves } }: { hesap: AcilanHesap }) {
  const { ad, kapama } = useDefter()
  const { reset: hatayiUnut, ...kapatma } = useHesapKapat(id)
  const borcsuz = Number(bakiye) === 0
  useEffect(() => {
    if (borcsuz) hatayiUnut()
  }, [borcsuz, hatayiUnut])

  if (!archived && !(borcsuz && moves.length)) {
    // Another phone has written a debt meanwhile.
    return cevapsiz(kapatma.error) ? null : <FormHatasi hata={kapatma.error} />
  }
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
