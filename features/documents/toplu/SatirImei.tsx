/*
 * Switches one phone between a summary of its earlier IMEI check and the live checker. A complete
 * earlier check opens as the summary; a missing or half-finished one opens the checker, whose
 * results are written into the draft through `set`.
 */
import { useState } from 'react'
import {
  EDEVLET_LABEL,
  imeiUygula,
  NETWORK_RESULT_SHORT,
  suAn,
  type Taslak,
  type TopluSatir,
  yarimKontrol,
} from '@/domain'
import { ImeiCheck } from '@/features/checks'
import { useIsletme } from '@/session'
import { SatirGrubu } from '@/ui'
import type { TaslakYaz } from '../adimlar'

type Props = {
  satir: TopluSatir
  set: TaslakYaz
  /** Counts how often the user has wanted to go on while something was missing. */
  arandi: number
}

/** Checks one phone of the batch, or shows the check that it has from before. */
export function SatirImei({ satir: { t, onImei, okutuldu }, set, arandi }: Props) {
  const { id } = useIsletme()
  // Taken once on mount, so the checker's starting values stay the same while its own results
  // change `t`.
  const [{ onceki, yarim }] = useState(() => ({ onceki: t.imei, yarim: yarimKontrol(t) }))
  // This flag, not `t.imei` alone, keeps the checker open: a result arriving midway would
  // otherwise swap it for the summary.
  const [soruluyor, setSoruluyor] = useState(!onceki || yarim !== null)
  if (t.imei && !soruluyor) {
    return (
      <OncekiKontrol
        imei={t.imei}
        yeniden={() => {
          // Clears the old result from the draft before asking again. `onceki` still holds it, so
          // the checker starts from it and `hemenSorgula` is true.
          set((eski) => imeiUygula(eski, null, 0))
          setSoruluyor(true)
        }}
      />
    )
  }
  return (
    <ImeiCheck
      arandi={arandi}
      baglam={t.tur}
      degisti={(sonuc) => {
        // Read outside the updater, so the time is that of the result, however often React runs
        // the updater.
        const simdi = suAn()
        set((eski) => imeiUygula(eski, sonuc, simdi))
      }}
      hazir={yarim ?? undefined}
      hemenSorgula={okutuldu || onceki !== null}
      ilk={onceki ?? undefined}
      onayIste
      onEk="belge-"
      sabit={t.stokCihaz ?? onImei}
      shopId={id}
    />
  )
}

type KontrolProps = { imei: NonNullable<Taslak['imei']>; yeniden: () => void }

function OncekiKontrol({ imei: { imei1, imei2, ozet, edevlet }, yeniden }: KontrolProps) {
  return (
    <SatirGrubu
      baslik="IMEI kontrolü"
      satirlar={[
        { alt: 'IMEI 1', baslik: imei1, testID: 'satir-imei-ozet' },
        imei2 !== null && { alt: 'IMEI 2', baslik: imei2 },
        {
          alt: 'IMEI ağı',
          baslik: ozet.networkResult ? NETWORK_RESULT_SHORT[ozet.networkResult] : '-',
        },
        { alt: 'e-Devlet', baslik: edevlet ? EDEVLET_LABEL[edevlet.result] : '-' },
        {
          baslik: 'Yeniden sorgula',
          onPress: yeniden,
          simge: 'arrow.clockwise',
          testID: 'satir-yeniden-sorgula',
        },
      ]}
    />
  )
}
