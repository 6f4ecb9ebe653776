import type { ReactNode } from 'react'
import { useKanal } from '@/features/records'
import { BelgeKapisi } from '../BelgeKapisi'
import { Hazirlik, KesimKapisi, useFormIstegi } from '../sihirbaz'
import { kayittanAc } from './formKaydi'
import type { Baslangic, FormTuru } from './formTuru'
import type { FormProps } from './useKagitFormu'
import type { Kesilmis } from './useKesilenPdf'

type Props<Form extends object, Adim extends string, Kesilen extends Kesilmis> = {
  tur: FormTuru<Form, Adim, Kesilen>
  children: (props: FormProps<Form, Adim, Kesilen>) => ReactNode
}

/** Issues papers of one kind, one after the other. */
export const KagitSihirbazi = <Form extends object, Adim extends string, Kesilen extends Kesilmis>(
  props: Props<Form, Adim, Kesilen>,
) => (
  <BelgeKapisi yeni>
    <Sihirbaz {...props} />
  </BelgeKapisi>
)

/** A form begins empty, in place of a cancelled paper, or with what this phone has kept. */
function Sihirbaz<Form extends object, Adim extends string, Kesilen extends Kesilmis>({
  tur,
  children,
}: Props<Form, Adim, Kesilen>) {
  const kanal = useKanal()
  const { sira, bekleyen, yerine, imei, yeni } = useFormIstegi()
  const oku = async (): Promise<Baslangic<Form, Adim, Kesilen> | null> =>
    bekleyen
      ? kayittanAc(kanal, tur, bekleyen)
      : ((await tur.yerineOku?.(kanal, yerine ?? '')) ?? tur.yeni())
  return (
    <KesimKapisi key={sira}>
      {(bilgi) => (
        <Hazirlik
          ilk={() => (bekleyen || yerine ? null : tur.yeni(imei))}
          kayitId={bekleyen}
          oku={oku}
        >
          {(baslangic) => children({ baslangic, bilgi, yeni })}
        </Hazirlik>
      )}
    </KesimKapisi>
  )
}
