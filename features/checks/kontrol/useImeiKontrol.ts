import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import {
  type CihazImeileri,
  edevletNotu,
  type ImeiCheckResult,
  type ImeiLookup,
  KARARSIZ,
  type KontrolKarari,
  kontrolSonucu,
  type SorguBaglami,
  type SorulanCihaz,
  suAnIso,
  uyariSayisi,
} from '@/domain'
import { useOturum, yol } from '@/session'
import { edevletAlinamadi } from '../edevlet/edevletMetni'
import { useEdevlet } from '../edevlet/useEdevlet'
import { useSonSorgu } from '../useSonSorgu'

export interface KontrolAyari {
  shopId: string
  baglam: SorguBaglami
  /** A check of this phone that was made a moment ago. */
  hazir?: ImeiCheckResult
}

/** Puts one phone to the shops' network and to the state's register, and keeps what the user makes of it. */
export function useImeiKontrol({ shopId, baglam, hazir }: KontrolAyari) {
  const ag = useSonSorgu(useAgSorgusu(shopId, baglam))
  const edevlet = useEdevlet()
  const [alinan, setAlinan] = useState<SorulanCihaz | undefined>(hazir)
  const [karar, setKarar] = useState<KontrolKarari>(() =>
    hazir ? { ...KARARSIZ, edevlet: hazir.edevlet, not: hazir.edevlet?.note ?? null } : KARARSIZ,
  )

  const cihaz = alinan ?? ag.cevap
  const yanit = edevletAlinamadi(edevlet) ? null : (edevlet.data ?? null)
  const sonuc = useMemo(() => cihaz && kontrolSonucu(cihaz, yanit, karar), [cihaz, yanit, karar])

  // The register is asked anew: its page, with the answer, went with the other screen.
  const basla = useEffectEvent(() => {
    if (hazir) edevlet.mutate(hazir.imei1)
  })
  useEffect(() => basla(), [])

  /** Nothing that belongs to one number may stand under another. */
  function birak() {
    setAlinan(undefined)
    setKarar(KARARSIZ)
    ag.birak()
    edevlet.reset()
  }

  const degistir = (yeni: Partial<KontrolKarari>) => setKarar((eski) => ({ ...eski, ...yeni }))

  return {
    sonuc,
    edevlet,
    suruyor: ag.suruyor,
    hata: ag.hata,
    birak,
    sorgula(imeiler: CihazImeileri) {
      birak()
      void ag.sor(imeiler)
      edevlet.mutate(imeiler.imei1)
    },
    not: karar.not ?? edevletNotu(yanit),
    notYaz: (not: string) => degistir({ not }),
    edevletSec: (result: NonNullable<KontrolKarari['edevlet']>['result']) =>
      degistir({ edevlet: { result, checkedAt: suAnIso() } }),
    onayla: (onay: boolean) => degistir({ onaylanan: onay && sonuc ? uyariSayisi(sonuc) : 0 }),
  }
}

export type ImeiKontrolu = ReturnType<typeof useImeiKontrol>

/**
 * Looks a phone up in the shops' network. The server keeps each lookup, and a document finds only the one
 * whose answer came: asked again while one is on its way, this waits for that.
 */
function useAgSorgusu(shopId: string, context: SorguBaglami) {
  const { api } = useOturum()
  const [yoldakiler] = useState(() => new Map<string, Promise<ImeiLookup>>())
  return async (imeiler: CihazImeileri): Promise<SorulanCihaz> => {
    const imei = imeiler.imei1
    const lookup =
      yoldakiler.get(imei) ??
      api
        .post<ImeiLookup>(yol`/shops/${shopId}/imei-lookups`, { imei, context })
        .finally(() => yoldakiler.delete(imei))
    yoldakiler.set(imei, lookup)
    return { ...imeiler, lookup: await lookup }
  }
}
