/** The login session of this phone: who is signed in, and the client that speaks for them. */
import { useQueryClient } from '@tanstack/react-query'
import type { Href } from 'expo-router'
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { onPlandaGoster } from '@/platform/bildirim'
import { ApiHatasi } from './apiHatasi'
import { AYAR } from './ayar'
import { jetonuBirak } from './bildirim'
import { kurulumuDogrula, tokenDeposu } from './depolar'
import { type Istemci, istemciKur, type JetonCevabi } from './istemci'

export type Kullanici = {
  id: string
  name: string | null
  /** In the "+90" form. */
  phone: string | null
  email: string | null
}

export type OturumDurumu = 'aciliyor' | 'girisYok' | 'acik' | 'baglantiYok'

export type GirisCevabi = JetonCevabi & { user: Kullanici }

export type Oturum = {
  durum: OturumDurumu
  kullanici: Kullanici | null
  api: Istemci
  girisTamam: (cevap: GirisCevabi) => Promise<void>
  cikis: () => Promise<void>
  /** Starts the session again after the server couldn't be reached. */
  yenidenDene: () => Promise<void>
  /** The path to open after the next sign-in. */
  sonrakiYol: Href | null
  sonrakiYolSec: (yol: Href | null) => void
  kullaniciGuncelle: (kullanici: Kullanici | null) => void
}

const OturumBaglami = createContext<Oturum | null>(null)

export function OturumSaglayici({ children }: { children: ReactNode }) {
  const onbellek = useQueryClient()
  const [durum, setDurum] = useState<OturumDurumu>('aciliyor')
  const [kullanici, kullaniciGuncelle] = useState<Kullanici | null>(null)
  const [sonrakiYol, sonrakiYolSec] = useState<Href | null>(null)

  const [api] = useState(() =>
    istemciKur({
      tabanUrl: AYAR.apiUrl,
      depo: tokenDeposu,
      oturumDustu() {
        kullaniciGuncelle(null)
        setDurum('girisYok')
        onbellek.clear()
      },
    }),
  )

  const yenidenDene = useCallback(async () => {
    setDurum('aciliyor')
    try {
      await kurulumuDogrula()
      if (!(await api.yenilemeVar())) return setDurum('girisYok')
      const { user } = await api.get<{ user: Kullanici }>('/auth/me')
      kullaniciGuncelle(user)
      setDurum('acik')
    } catch (hata) {
      setDurum(hata instanceof ApiHatasi && hata.agHatasi ? 'baglantiYok' : 'girisYok')
    }
  }, [api])

  useEffect(() => {
    onPlandaGoster()
    yenidenDene()
  }, [yenidenDene])

  const girisTamam = useCallback(
    async (cevap: GirisCevabi) => {
      // Nothing that an earlier user has read may outlive the sign-in.
      onbellek.clear()
      await api.girisYap(cevap)
      kullaniciGuncelle(cevap.user)
      setDurum('acik')
    },
    [api, onbellek],
  )

  const surenCikis = useRef<Promise<void> | null>(null)
  const cikis = useCallback(() => {
    // A second press joins the first; on its own it could end the session of whoever is next.
    surenCikis.current ??= oturumdanCik(api).finally(() => {
      surenCikis.current = null
    })
    return surenCikis.current
  }, [api])

  const oturum = useMemo(
    () => ({
      durum,
      kullanici,
      api,
      girisTamam,
      cikis,
      yenidenDene,
      sonrakiYol,
      sonrakiYolSec,
      kullaniciGuncelle,
    }),
    [durum, kullanici, api, girisTamam, cikis, yenidenDene, sonrakiYol],
  )
  return <OturumBaglami value={oturum}>{children}</OturumBaglami>
}

async function oturumdanCik(api: Istemci): Promise<void> {
  // The removal needs the session, so it goes first.
  await jetonuBirak(api).catch(() => {})
  await api.cikis()
}

/** The session, or null outside the provider. */
export function useOturumVarsa(): Oturum | null {
  return useContext(OturumBaglami)
}

export function useOturum(): Oturum {
  const oturum = useOturumVarsa()
  if (!oturum) throw new Error('OturumSaglayici yok')
  return oturum
}
