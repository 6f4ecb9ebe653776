import { useQueryClient } from '@tanstack/react-query'
import { type IsTuruSecimi, jsonOku } from '@/domain'
import { gizli, useIsletmeBaglami, useOturum } from '@/session'
import { useOkuma } from '@/ui'
import type { KayitAdimi } from './adimlar'
import type { IsletmeFormu, Yer } from './kayit'

// Whoever registers their first shop may have to fetch its papers, and comes back another day.

interface YarimKayit {
  /** The directory place that they came from. */
  yer: Yer
  adim: KayitAdimi
  isTuru: IsTuruSecimi
  form: IsletmeFormu
}

type Kayit = YarimKayit & { kullaniciId: string }

const AD = 'vr.kayit'

/** The registration that was left on this phone. Undefined until that is known. */
export function useYarimKayit() {
  const { kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? ''
  // With a shop there, nobody knows whether this one is what was registered.
  const ilkIsletme = useIsletmeBaglami().isletmeler?.length === 0
  const queryKey = ['yarim-kayit', kullaniciId]
  const onbellek = useQueryClient()
  const { data } = useOkuma({
    enabled: ilkIsletme,
    queryKey,
    queryFn: async (): Promise<YarimKayit | null> => {
      const kayit = jsonOku((await gizli.oku(AD).catch(() => null)) ?? '') as Kayit | undefined
      return kayit?.kullaniciId === kullaniciId ? kayit : null
    },
    // From then on only this phone changes it.
    tazelik: Number.POSITIVE_INFINITY,
  })
  return {
    yarim: ilkIsletme ? data : null,
    sakla(yeni: YarimKayit) {
      if (!ilkIsletme) return
      onbellek.setQueryData(queryKey, yeni)
      gizli.yaz(AD, JSON.stringify({ ...yeni, kullaniciId } satisfies Kayit)).catch(() => {})
    },
    unut() {
      onbellek.setQueryData(queryKey, null)
      gizli.sil(AD).catch(() => {})
    },
  }
}
