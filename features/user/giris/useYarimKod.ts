import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { jsonOku, type KodCevabi } from '@/domain'
import { gizli, useOturum } from '@/session'
import { useBirakilinca } from '@/shell'
import { useOkuma } from '@/ui'

// Whoever reads the message with a code leaves the app, and the phone may close it then. A new code would make
// the one in the message void, so the form that waits for it is there again at the next start.

/** What a code is for: to sign in, to open an account, to renew a password, or to add a way of signing in. */
export type KodAmaci = 'giris' | 'kayit' | 'yenileme' | 'phone' | 'email'

export interface YarimKod extends KodCevabi {
  amac: KodAmaci
  /** The number or address that it went to. */
  hedef: string
}

interface Kayit extends YarimKod {
  /** Who asked for it; null for somebody who isn't signed in. */
  kullaniciId: string | null
  zaman: number
}

const AD = 'vr.kod'
/** As its message says. */
const OMUR_MS = 600_000

async function oku(kullaniciId: string | null): Promise<YarimKod | null> {
  const metin = await gizli.oku(AD)
  if (!metin) return null
  const kayit = jsonOku(metin) as Kayit | null | undefined
  const yasar = kayit && Math.abs(Date.now() - kayit.zaman) < OMUR_MS
  if (yasar && kayit.kullaniciId === kullaniciId) return kayit
  await gizli.sil(AD)
  return null
}

/** The code that is being waited for on this phone. Undefined until that is known. */
export function useYarimKod() {
  const { durum, kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? null
  const queryKey = ['yarim-kod', kullaniciId]
  const { data } = useOkuma({
    enabled: durum === 'acik' || durum === 'girisYok',
    queryKey,
    queryFn: () => oku(kullaniciId).catch(() => null),
    // From then on only this phone changes it.
    tazelik: Number.POSITIVE_INFINITY,
  })
  const onbellek = useQueryClient()
  return {
    kod: data,
    sakla(yeni: YarimKod) {
      onbellek.setQueryData(queryKey, yeni)
      const kayit: Kayit = { ...yeni, kullaniciId, zaman: Date.now() }
      gizli.yaz(AD, JSON.stringify(kayit)).catch(() => {})
    },
    unut() {
      if (!onbellek.getQueryData(queryKey)) return
      onbellek.setQueryData(queryKey, null)
      gizli.sil(AD).catch(() => {})
    },
  }
}

export type KodBekleyen = ReturnType<typeof useYarimKod>

/** The same for the screen that asks for codes. Whoever leaves it has given them up. */
export function useKodEkrani(): KodBekleyen {
  const yarim = useYarimKod()
  const birakildi = useRef(false)
  useBirakilinca(() => {
    birakildi.current = true
    yarim.unut()
  })
  return {
    ...yarim,
    sakla(yeni: YarimKod) {
      if (!birakildi.current) yarim.sakla(yeni)
    },
  }
}
