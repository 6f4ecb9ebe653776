/** The login session of this phone: who is signed in, and the client that speaks for them. */
import { useQueryClient } from '@tanstack/react-query'
import type { Href } from 'expo-router'
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { type GirisCevabi, haberci, type Kullanici, type KullaniciCevabi } from '@/domain'
import { onPlandaGoster } from '@/platform/bildirim'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { ApiHatasi } from './apiHatasi'
import { AYAR } from './ayar'
import { birKez } from './birKez'
import { DepoHatasi } from './depoHatasi'
import { kurulumuDogrula } from './depolar'
import { type Istemci, istemciKur } from './istemci'
import { oturumJetonu } from './oturumJetonu'
import { oturumdanAyril, oturumuReddet, vedalariTamamla, yarimCikisiBitir } from './veda'

/** "okunamadi": the phone's store doesn't tell whether somebody is signed in. */
export type OturumDurumu = 'aciliyor' | 'girisYok' | 'acik' | 'baglantiYok' | 'okunamadi'

type Oturum = {
  durum: OturumDurumu
  /** The server has ended the last session, not its user. */
  kapatildi: boolean
  /** The server may be asked: somebody is signed in, or a stored session is just being taken up again. */
  sorulabilir: boolean
  kullanici: Kullanici | null
  /**
   * Speaks for the user who is signed in now, and for nobody else: whatever still holds it when the session
   * has ended fails.
   */
  api: Istemci
  girisTamam: (cevap: GirisCevabi) => Promise<void>
  /** Ends a session that the server has opened for a sign-in that was given up. */
  girisReddet: (cevap: GirisCevabi) => void
  cikis: () => Promise<void>
  /** Starts the session again after the server or the phone's store couldn't be asked. */
  yenidenDene: () => Promise<void>
  /** The path to open after the next sign-in. */
  sonrakiYol: Href | null
  sonrakiYolSec: (yol: Href | null) => void
  kullaniciGuncelle: (kullanici: Kullanici | null) => void
  /** Asks the server who the user is by now: another phone may have changed that, or a call without an answer. */
  kullaniciTazele: () => Promise<Kullanici>
}

let acilirkenKapatildi = false
let oturumDustu = (kapatildi: boolean) => {
  acilirkenKapatildi = kapatildi
}
const retHabercisi = haberci<[yol: string]>()

/** Hears the path of each call that the user has no right to; gives the operation that ends it. */
export const retDinle = retHabercisi.dinle

const telefon = istemciKur({
  tabanUrl: AYAR.apiUrl,
  depo: oturumJetonu,
  oturumDustu: (kapatildi) => oturumDustu(kapatildi),
  yetkiYok: retHabercisi.haberVer,
})

/**
 * Takes a stored session up while the app is still getting ready to draw; false when there is none. What
 * fails is tried again, and told, once something can be seen.
 */
export async function oturumuUyandir(): Promise<boolean> {
  await kurulumuDogrula()
  await yarimCikisiBitir()
  const girisli = await telefon.yenilemeVar()
  if (girisli) void telefon.yenile().catch(() => {})
  return girisli
}

const yarimVedalar = () => void vedalariTamamla().catch(() => {})

function acilisSonucu(hata: unknown): OturumDurumu {
  if (hata instanceof DepoHatasi && hata.islem === 'oku') return 'okunamadi'
  return hata instanceof ApiHatasi && hata.agHatasi ? 'baglantiYok' : 'girisYok'
}

const OturumBaglami = createContext<Oturum | null>(null)

export function OturumSaglayici({ children }: { children: ReactNode }) {
  const onbellek = useQueryClient()
  const [durum, setDurum] = useState<OturumDurumu>('aciliyor')
  // Guests have nothing to send in their name, and what they have open goes on after the sign-in.
  const [api, setApi] = useState<Istemci>(telefon)
  const [jetonlu, setJetonlu] = useState(false)
  const [kapatildi, setKapatildi] = useState(false)
  const [kullanici, setKullanici] = useState<Kullanici | null>(null)
  const [sonrakiYol, sonrakiYolSec] = useState<Href | null>(null)

  const degisiklikNo = useRef(0)
  const kullaniciGuncelle = useCallback((yeni: Kullanici | null) => {
    degisiklikNo.current += 1
    setKullanici(yeni)
  }, [])

  useLayoutEffect(() => {
    oturumDustu = (kapatildi) => {
      setKapatildi(kapatildi)
      kullaniciGuncelle(null)
      setApi(telefon)
      setDurum('girisYok')
      onbellek.clear()
    }
    // The server may also have said so before, even while the app was being drawn for the first time.
    setKapatildi(acilirkenKapatildi)
  }, [onbellek, kullaniciGuncelle])

  const kullaniciOku = useCallback(
    async (api: Istemci) => {
      const no = degisiklikNo.current
      const { user } = await api.get<KullaniciCevabi>('/auth/me')
      // What has changed since the question was asked is newer than its answer.
      if (degisiklikNo.current === no) kullaniciGuncelle(user)
      return user
    },
    [kullaniciGuncelle],
  )
  const kullaniciTazele = useCallback(() => kullaniciOku(api), [kullaniciOku, api])

  const yenidenDene = useCallback(async () => {
    try {
      await kurulumuDogrula()
      await yarimCikisiBitir()
      yarimVedalar()
      if (!(await telefon.yenilemeVar())) return setDurum('girisYok')
      setJetonlu(true)
      const oturum = telefon.buOturum()
      await birKez(() => kullaniciOku(oturum))
      setApi(oturum)
      setDurum('acik')
    } catch (hata) {
      // What the others couldn't read either is asked for anew at the next start.
      onbellek.clear()
      setDurum(acilisSonucu(hata))
    } finally {
      setJetonlu(false)
    }
  }, [onbellek, kullaniciOku])

  useEffect(() => {
    onPlandaGoster()
    yenidenDene()
  }, [yenidenDene])

  useEffect(() => durumDinle((durum) => durum === 'active' && yarimVedalar()), [])

  const girisTamam = useCallback(
    async (cevap: GirisCevabi) => {
      // Nothing that an earlier user has read may outlive the sign-in.
      onbellek.clear()
      await telefon.girisYap(cevap)
      kullaniciGuncelle(cevap.user)
      setKapatildi(false)
      setApi(telefon.buOturum())
      setDurum('acik')
      yarimVedalar()
    },
    [onbellek, kullaniciGuncelle],
  )

  const cikis = useCallback(async () => {
    if (api.surer()) await oturumdanAyril(telefon)
  }, [api])

  const oturum = useMemo(
    () => ({
      durum,
      kapatildi,
      sorulabilir: jetonlu || durum === 'acik',
      kullanici,
      api,
      girisTamam,
      girisReddet,
      cikis,
      yenidenDene,
      sonrakiYol,
      sonrakiYolSec,
      kullaniciGuncelle,
      kullaniciTazele,
    }),
    [
      durum,
      kapatildi,
      jetonlu,
      kullanici,
      api,
      girisTamam,
      cikis,
      yenidenDene,
      sonrakiYol,
      kullaniciGuncelle,
      kullaniciTazele,
    ],
  )
  return <OturumBaglami value={oturum}>{children}</OturumBaglami>
}

const girisReddet = ({ refreshToken }: GirisCevabi) =>
  void oturumuReddet(refreshToken).catch(() => {})

/** The session, or null outside the provider. */
export function useOturumVarsa(): Oturum | null {
  return useContext(OturumBaglami)
}

export function useOturum(): Oturum {
  const oturum = useOturumVarsa()
  if (!oturum) throw new Error('OturumSaglayici yok')
  return oturum
}
