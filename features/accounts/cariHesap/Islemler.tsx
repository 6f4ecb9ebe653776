/*
 * Offers a debt and a payment as two rows and hands the chosen kind to `yaz`; a row that can't be
 * used stays visible but loses its `onPress`.
 */
import type { VeresiyeTuru } from '@/domain'
import { SatirGrubu } from '@/ui'
import { useDefter } from './defter'
import type { AcilanHesap } from './sorgular'

type Props = { hesap: AcilanHesap; acilir: boolean; yaz: (tur: VeresiyeTuru) => void }

/** The ways to write into an account. */
export function Islemler({ hesap, acilir, yaz }: Props) {
  const { ad, anahtarsizYazilir, borcSimgesi, hareket } = useDefter()
  const yazilir = acilir || anahtarsizYazilir
  // A payment needs something owed: at a balance of 0 or below its row says so and can't be
  // pressed.
  const borclu = Number(hesap.bakiye) > 0
  return (
    <SatirGrubu
      satirlar={[
        {
          baslik: hareket.yaz.debt,
          onPress: yazilir ? () => yaz('debt') : undefined,
          simge: borcSimgesi,
          testID: hareket.borcTestID,
        },
        {
          alt: borclu ? undefined : 'Borç yok',
          baslik: hareket.yaz.payment,
          onPress: yazilir && borclu ? () => yaz('payment') : undefined,
          simge: 'banknote',
          testID: `${ad}-odeme`,
        },
      ]}
    />
  )
}
