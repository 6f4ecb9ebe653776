/*
 * Lists the figures of one account: balance, overdue amount, next due day, last reminder and
 * state. It reads what has been worked out on `hesap` and calculates nothing itself. Rows that
 * don't apply stand as `false` in the array.
 */
import { fmtAn, fmtDate, fmtTry } from '@/domain'
import { Rozet, SatirGrubu } from '@/ui'
import { useDefter } from './defter'
import type { AcilanHesap } from './sorgular'

/** What an account comes to. */
export function Ozet({ hesap }: { hesap: AcilanHesap }) {
  const { ad, durumu, hareket } = useDefter()
  // Amounts become numbers only to be compared with 0; what is shown is formatted from the value
  // itself. At a balance of 0 the badge turns to the success tone.
  const { bakiye, gecikmis, archived, lastOverdueOn, nextDueOn, remindedAt } = hesap
  const durum = durumu(hesap, archived)
  return (
    <SatirGrubu
      satirlar={[
        {
          baslik: hareket.bakiye,
          sag: (
            <Rozet testID={`${ad}-bakiye`} ton={Number(bakiye) > 0 ? 'accent' : 'success'}>
              {fmtTry(bakiye)}
            </Rozet>
          ),
        },
        Number(gecikmis) > 0 && {
          alt: lastOverdueOn ? `vade ${fmtDate(lastOverdueOn)}` : undefined,
          baslik: 'Vadesi geçen',
          sag: (
            <Rozet testID={`${ad}-gecikmis`} ton="warning">
              {fmtTry(gecikmis)}
            </Rozet>
          ),
        },
        nextDueOn !== null && {
          baslik: 'Sıradaki vade',
          sag: <Rozet testID={`${ad}-siradaki`}>{fmtDate(nextDueOn)}</Rozet>,
        },
        !!remindedAt && {
          baslik: 'Son hatırlatma',
          sag: <Rozet testID={`${ad}-hatirlatildi`}>{fmtAn(remindedAt)}</Rozet>,
        },
        {
          baslik: 'Durum',
          sag: (
            <Rozet testID={`${ad}-durum`} ton={durum.ton}>
              {durum.ad}
            </Rozet>
          ),
        },
      ]}
    />
  )
}
