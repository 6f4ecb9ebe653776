import { useState } from 'react'
import type { KurYaniti } from '@/domain'
import { eminMi } from '@/platform/soru'
import { enCok, useIsletme, useOturum, yoksaNull, yol } from '@/session'
import { useArada, useOkuma, useOnde } from '@/ui'

const YENIDEN = { araMs: 15_000, enCokMs: 2 * 60_000 }

/** A question that hangs for longer is given up and asked anew: nobody can save a price meanwhile. */
const KUR_SINIRI_MS = 8000

/**
 * The dollar's rate, of which every price keeps that of its moment. Null while the server knows none; then,
 * and after a failure, it is asked for again by itself.
 */
export function useKur() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const kur = useOkuma({
    queryKey: ['shop', id, 'fx-rate'],
    queryFn: async () => {
      const adres = yol`/shops/${id}/price-suggestions/rate`
      const yanit = await enCok(KUR_SINIRI_MS, yoksaNull(api.get<KurYaniti>(adres)))
      return yanit?.rate ?? null
    },
  })
  useArada(!kur.data && !kur.isPending, YENIDEN, () => kur.refetch({ cancelRefetch: false }))
  return kur
}

type KurOkumasi = Pick<ReturnType<typeof useKur>, 'data' | 'refetch'>

/** The rate for a price that is being saved. Where none is known, it is asked for now, and not for long. */
export async function kurAl({ data, refetch }: KurOkumasi): Promise<string | null> {
  const kur = data ?? (await enCok(KUR_SINIRI_MS, refetch()).catch(() => undefined))?.data
  return kur?.usdTry ?? null
}

const KURSUZ_KALDI = {
  baslik: 'Son işleminiz tamamlanamadı',
  metin: 'Döviz kuru alınamadığı için kaydedilmedi. Biraz sonra yeniden deneyin.',
}

type Denetim = { ok: boolean }

/** Whether nothing but the rate is missing. */
const yalnizKur = (denetle: (usdTry: string | null) => Denetim) =>
  !denetle(null).ok && denetle('1.0000').ok

/**
 * For forms whose prices need the rate. A press checks the form, and waits for the rate only where that is
 * all that is missing. It is carried out also when its form is left meanwhile.
 */
export function useKurluDenetim() {
  const kur = useKur()
  const onde = useOnde()
  const [bekliyor, setBekliyor] = useState(false)

  async function denetle<Sonuc extends Denetim>(bak: (usdTry: string | null) => Sonuc) {
    if (kur.data || !yalnizKur(bak)) return bak(kur.data?.usdTry ?? null)
    setBekliyor(true)
    const usdTry = await kurAl(kur)
    setBekliyor(false)
    const sonuc = bak(usdTry)
    // The form would say so, but nobody looks at it.
    if (!sonuc.ok && !onde.current) void eminMi(KURSUZ_KALDI)
    return sonuc
  }
  /** For the form's button: the form is on its way from here on. */
  const bekleme = { isPending: bekliyor, gonderiliyor: bekliyor }
  return { kur, bekleme, denetle }
}
