/*
 * Shows a box to tick for each entry of the purchase checklist and keeps the answers in the draft
 * under the entries' keys.
 */
import { PURCHASE_CHECKLIST } from '@/domain'
import { Grup, Onay } from '@/ui'
import type { AdimProps } from './adim'

/** What must be so before the shop buys a phone. */
export function KontrolAdimi({ t: { kontrol }, set }: AdimProps) {
  // An entry without an answer is undefined in the draft and is treated like a false one: unticked
  // and missing.
  return (
    <Grup
      baslik="Alımdan önce"
      not="Hesaptan çıkılmamış ya da aktivasyon kilidi açık cihaz kullanılamaz; belge kesilmez."
    >
      {PURCHASE_CHECKLIST.map(({ key, label }) => (
        <Onay
          degistir={(tamam) =>
            set((eski) => ({ ...eski, kontrol: { ...eski.kontrol, [key]: tamam } }))
          }
          eksik={!kontrol[key]}
          etiket={label}
          key={key}
          secili={kontrol[key] === true}
          testID={`kontrol-${key}`}
        />
      ))}
    </Grup>
  )
}
