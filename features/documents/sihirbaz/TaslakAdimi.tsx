import type { ComponentProps, ReactNode } from 'react'
import { type BelgeAdimi, bugun } from '@/domain'
import {
  type AdimProps,
  AydinlatmaAdimi,
  CihazAdimi,
  FaturaAdimi,
  FiyatAdimi,
  FotoAdimi,
  KisiAdimi,
  KontrolAdimi,
  type YasalMetinler,
} from '../adimlar'
import type { KesimBilgisi } from './KesimKapisi'
import type { useBelgeOnerisi } from './useBelgeOnerisi'

type Adim = Exclude<BelgeAdimi, 'secim' | 'imei' | 'imza'>

type Props = AdimProps &
  YasalMetinler &
  Pick<ComponentProps<typeof KisiAdimi>, 'kim'> & {
    adim: Adim
    bilgi: KesimBilgisi
    oneri: ReturnType<typeof useBelgeOnerisi>
    /** Counts how often the user has wanted to go on while something was missing. Wrong fields say so then. */
    arandi: number
    /** Enter in the last field goes on, as the wizard's own button does. */
    ileri: () => void
  }

/** A step that is the same in every form of a person and a phone. */
export function TaslakAdimi({
  adim,
  bilgi,
  kim,
  legal,
  oku,
  oneri,
  arandi,
  ileri,
  ...taslak
}: Props) {
  const goster = arandi > 0
  const icerikler: Record<Adim, () => ReactNode> = {
    kisi: () => <KisiAdimi {...taslak} bugun={bugun()} goster={goster} ileri={ileri} kim={kim} />,
    aydinlatma: () => (
      <AydinlatmaAdimi
        {...taslak}
        bugun={bugun()}
        kimlikAkisi={bilgi.gorunum.idPhotoEnabled}
        legal={legal}
        oku={oku}
      />
    ),
    cihaz: () => <CihazAdimi {...taslak} tac={taslak.t.imei?.lookup.tac ?? null} />,
    kontrol: () => <KontrolAdimi {...taslak} />,
    fatura: () => <FaturaAdimi {...taslak} goster={goster} />,
    fiyat: () => <FiyatAdimi {...taslak} ileri={ileri} kur={bilgi.kur} oneri={oneri} />,
    foto: () => <FotoAdimi {...taslak} />,
  }
  return icerikler[adim]()
}
