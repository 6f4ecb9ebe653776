import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import {
  bugun,
  gunKaydir,
  type KasaHareketi,
  type KasaYonu,
  nakitSayildi,
  type SatisGarantiYaniti,
  type TlTutar,
  type TradeBatch,
  type TradeBatchPayload,
  type TradeDoc,
  type TradeDocPayload,
  takasFarkindan,
} from '@/domain'
import {
  type Anahtarlik,
  belgeAc,
  belgeDosyasi,
  topluAc,
  topluDosyasi,
  veriAdresi,
} from '@/features/keys'
import {
  type Anahtarla,
  belgelerAnahtari,
  garantiAnahtari,
  type Kanal,
  kasaAnahtari,
  kasaAyiniOku,
  kasaGununuOku,
  useKanal,
} from '@/features/records'
import {
  ApiHatasi,
  birKez,
  isletmeAnahtari,
  useIsletme,
  useOturum,
  yoksaNull,
  yol,
} from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { type Kagit, type KagitTuru, kagidinHareketi, kagitAdresi, topluMu } from '../kagitlar'
import { listedeDegistir } from '../liste'
import { type AcilanKagit, useDuzenleyen } from './kagit'

// --- Reads

const kagitAnahtari = (isletmeId: string, tur: KagitTuru, id: string) =>
  [...belgelerAnahtari(isletmeId), tur, id] as const

/** An id may come from a link, where it could name anything. */
const kimlikOlabilir = (id: string) => /^[^/\\.]+$/.test(id)

/** Null where the shop has no such paper. */
function useKagit<Belge extends Kagit, Icerik>(
  tur: KagitTuru,
  id: string,
  ac: (anahtarlik: Anahtarlik, isletmeId: string, belge: Belge) => Icerik,
) {
  const { api, isletmeId, anahtarla } = useKanal()
  const onbellek = useQueryClient()
  return useOkuma({
    queryKey: kagitAnahtari(isletmeId, tur, id),
    queryFn: async (): Promise<AcilanKagit<Belge, Icerik> | null> => {
      if (!kimlikOlabilir(id)) return null
      const gelen = yoksaNull(api.get<Belge>(kagitAdresi(isletmeId, tur, id)))
      const acilan = icerigiAc(anahtarla, gelen, (anahtarlik, kagit) =>
        ac(anahtarlik, isletmeId, kagit),
      )
      acilan.catch(() => {})
      const kagit = await gelen
      if (!kagit) return null
      listedeDegistir(onbellek, isletmeId, kagit)
      return { kagit, ...(kagit.encPayload ? await acilan : ACILMADI) }
    },
  })
}

/** So many days after a paper's issue its money is looked for. */
const ARANAN_GUN = 14

/**
 * By user and paper, the last day of those that have been looked through in vain: not everybody sees the same moves.
 * Money is posted on the day that it is: what is over gets none any more, so nobody asks for it again.
 */
const parasizGunler = new Map<string, string>()

interface KagitOdemesi {
  /** Null where none of the days has it that are looked through. Members see only what they posted themselves. */
  hareket: KasaHareketi | null
  /**
   * Whoever issued a paper knows whether they have posted it. Once the cash has been counted, the owner may have
   * entered it by hand.
   */
  bilir: boolean
}

/** What stands in the cash book for a paper: mostly on the day of its issue, or today. */
export function useKagitOdemesi(kagit: Kagit, enabled: boolean) {
  const { id, docNo, createdAt } = kagit
  const kanal = useKanal()
  const { api, kullaniciId, isletmeId } = kanal
  const sahip = useIsletme().role === 'owner'
  const duzenleyen = useDuzenleyen(kagit)
  const bakan = `${kullaniciId} ${id}`
  return useOkuma({
    queryKey: [...kasaAnahtari(isletmeId), 'kagit', docNo],
    queryFn: async (): Promise<KagitOdemesi> => {
      const para = kagidinParasi(kagit)
      if (Number(para.tutar) === 0) return { hareket: null, bilir: false }
      const [ilkGun, simdiki] = [bugun(createdAt), bugun()]
      let bilir = duzenleyen && simdiki <= gunKaydir(ilkGun, ARANAN_GUN)
      const gundeBul = async (gun: string) => {
        const { moves, lastClosed } = await kasaGununuOku(api, isletmeId, gun)
        if (nakitSayildi(ilkGun, lastClosed)) bilir = false
        return kagidinHareketi(moves, kagit, 'belge')
      }
      const bakilan = parasizGunler.get(bakan) ?? ''
      const bakilacaklar = (gunler: readonly string[]) => gunler.filter((gun) => gun > bakilan)
      for (const gun of bakilacaklar([...new Set([ilkGun, simdiki])])) {
        const hareket = await gundeBul(gun)
        if (hareket) return { hareket, bilir }
      }
      // Others than the owner get no month, and whom a closed till has sent away posts it the day after.
      const aradakiler = Array.from({ length: sahip || bilir ? ARANAN_GUN : 1 }, (_, sira) =>
        gunKaydir(ilkGun, sira + 1),
      ).filter((gun) => gun < simdiki)
      const kalanlar = bakilacaklar(aradakiler)
      const gunler = sahip ? await paraliGunler(kanal, kalanlar, para) : kalanlar
      const odemeler = await Promise.all(gunler.map(gundeBul))
      const hareket = odemeler.find(Boolean) ?? null
      if (!hareket) parasizGunler.set(bakan, gunKaydir(simdiki, -1))
      return { hareket, bilir }
    },
    enabled,
  })
}

/** What changes hands with a paper: of a trade-in the difference. */
function kagidinParasi(kagit: Kagit): { yon: KasaYonu; tutar: TlTutar } {
  const takas = topluMu(kagit) ? null : kagit.swap
  if (!takas) {
    const tutar = topluMu(kagit) ? kagit.totalTry : kagit.priceTry
    return { yon: kagit.kind === 'purchase' ? 'cikis' : 'giris', tutar }
  }
  const { yon, tutarTry } = takasFarkindan(takas.diffTry)
  return { yon: yon === 'dukkan_oder' ? 'cikis' : 'giris', tutar: tutarTry }
}

/** Those of some days on which so much money went that way, as their months tell. */
async function paraliGunler(
  { api, isletmeId }: Kanal,
  gunler: readonly string[],
  { yon, tutar }: ReturnType<typeof kagidinParasi>,
): Promise<string[]> {
  const aylar = new Set(gunler.map((gun) => gun.slice(0, 7)))
  const okunanlar = await Promise.all([...aylar].map((ay) => kasaAyiniOku(api, isletmeId, ay)))
  const paralilar = okunanlar
    .flatMap(({ byDay }) => byDay)
    .filter((gunu) => Number(gunu[yon]) >= Number(tutar))
    .map(({ day }) => day)
  return gunler.filter((gun) => paralilar.includes(gun))
}

const ACILMADI = { icerik: null, eski: false }

/**
 * Asks for the keys while the paper is on its way. Content that doesn't open takes nothing else off the screen. On a
 * bad line nobody knows yet whether it does.
 */
async function icerigiAc<Belge extends Kagit, Icerik>(
  anahtarla: Anahtarla,
  gelen: Promise<Belge | null>,
  ac: (anahtarlik: Anahtarlik, kagit: Belge) => Icerik,
): Promise<{ icerik: Icerik | null; eski: boolean }> {
  try {
    return await anahtarla(async (anahtarlik) => {
      const kagit = await gelen
      if (!kagit?.encPayload) return ACILMADI
      try {
        return { icerik: ac(anahtarlik, kagit), eski: false }
      } catch {
        return { icerik: null, eski: anahtarlik.eskiMi(kagit.encPayload) }
      }
    })
  } catch (hata) {
    if (hata instanceof ApiHatasi) throw hata
    return ACILMADI
  }
}

export const useBelge = (id: string) =>
  useKagit<TradeDoc, TradeDocPayload>('belge', id, (anahtarlik, isletmeId, belge) =>
    belgeAc(anahtarlik, isletmeId, belge.lookupId ?? '', belge.encPayload ?? ''),
  )

export const useToplu = (id: string) =>
  useKagit<TradeBatch, TradeBatchPayload>('toplu', id, (anahtarlik, isletmeId, toplu) =>
    topluAc(anahtarlik, isletmeId, toplu.id, toplu.encPayload ?? ''),
  )

/**
 * Opens images of a paper for the screen alone: the phone stores nothing of them. `geldi` gets each as soon as it is
 * there, for on a slow line one takes half a minute. What is still to come is given up with the screen.
 */
export function useGorselOku(kagit: Kagit, geldi: (dosya: string, adres: string) => void) {
  const { api, isletmeId, anahtarla } = useKanal()
  const ekran = useRef<AbortController>(undefined)
  useEffect(() => {
    const bu = new AbortController()
    ekran.current = bu
    return () => bu.abort()
  }, [])
  return async (tur: 'foto' | 'kimlik', dosyalar: readonly string[]): Promise<void> =>
    await anahtarla(async (anahtarlik) => {
      const birakilir = ekran.current?.signal
      for (const dosya of dosyalar) {
        const yer = [api, anahtarlik, isletmeId] as const
        const oku = () =>
          topluMu(kagit)
            ? topluDosyasi(...yer, kagit.id, dosya, { tur: 'kimlik' }, birakilir)
            : belgeDosyasi(...yer, kagit, dosya, tur, birakilir)
        geldi(dosya, veriAdresi('image/jpeg', await birKez(oku)))
      }
    })
}

// --- Writes

function useKagitYeri(kagit: Kagit) {
  const { id: isletmeId } = useIsletme()
  const tur = topluMu(kagit) ? 'toplu' : 'belge'
  return {
    adres: kagitAdresi(isletmeId, tur, kagit.id),
    anahtar: kagitAnahtari(isletmeId, tur, kagit.id),
  }
}

/** Shows a paper as the server has just told of it. Its content never changes. */
export function useKagitDegisti(kagit: Kagit): (yeni: Kagit) => void {
  const onbellek = useQueryClient()
  const { id: isletmeId } = useIsletme()
  const { anahtar } = useKagitYeri(kagit)
  return (yeni) => {
    onbellek.setQueryData<AcilanKagit | null>(
      anahtar,
      (acilan) => acilan && { ...acilan, kagit: yeni },
    )
    listedeDegistir(onbellek, isletmeId, yeni)
  }
}

/**
 * Cancels for good. Whoever was faster on another phone has done it as well. Money and stock move and
 * warranties end with it, which show all over the shop.
 */
export function useIptal(kagit: Kagit) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const { adres } = useKagitYeri(kagit)
  const degisti = useKagitDegisti(kagit)
  return useYazma(
    async (reason: string) => {
      const iptalEdilen = await birKez(
        () => api.post<Kagit>(`${adres}/cancel`, { reason }),
        async () => {
          const simdiki = await api.get<Kagit>(adres)
          return simdiki.status === 'cancelled' ? simdiki : undefined
        },
      )
      degisti(iptalEdilen)
    },
    isletmeAnahtari(isletmeId),
    { gorunur: true, konu: `belge iptal ${kagit.id}` },
  )
}

/** The other paper of a trade-in, to which the same person has agreed. */
function takastakiEsi(kagit: Kagit): string | null {
  if (topluMu(kagit) || !kagit.swap) return null
  const { purchaseDocId, saleDocId } = kagit.swap
  return kagit.id === saleDocId ? purchaseDocId : saleDocId
}

/** Each paper of a trade-in has a copy, and the consent that was withdrawn was one for both. */
export function useKimlikSil(kagit: Kagit) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const onbellek = useQueryClient()
  const { adres, anahtar } = useKagitYeri(kagit)
  const degisti = useKagitDegisti(kagit)

  const sil = (adres: string) =>
    birKez(
      () => api.del<Kagit>(`${adres}/id-photo`),
      async () => {
        const simdiki = await api.get<Kagit>(adres)
        return simdiki.files.idPhoto ? undefined : simdiki
      },
    )

  return useYazma(
    async () => {
      const esi = takastakiEsi(kagit)
      // First, for as long as this one's photo stands it can be tried again.
      if (esi) {
        const esAdresi = kagitAdresi(isletmeId, 'belge', esi)
        if ((await api.get<Kagit>(esAdresi)).files.idPhoto) await sil(esAdresi)
        void onbellek.invalidateQueries({ queryKey: kagitAnahtari(isletmeId, 'belge', esi) })
      }
      degisti(await sil(adres))
    },
    anahtar,
    { gorunur: true, konu: `kimlik sil ${kagit.id}` },
  )
}

// --- The shop's own warranty on a sale

const belgeGarantisi = (isletmeId: string, belgeId: string) => ({
  anahtar: [...garantiAnahtari(isletmeId), 'belge', belgeId],
  adres: yol`/shops/${isletmeId}/garanti/belge/${belgeId}`,
})

export function useSatisGarantisi(belgeId: string) {
  const { api } = useOturum()
  const { anahtar, adres } = belgeGarantisi(useIsletme().id, belgeId)
  return useOkuma({
    queryKey: anahtar,
    queryFn: () => api.get<SatisGarantiYaniti>(adres),
    select: ({ warranty }) => warranty,
  })
}

/** When this is refused, the sale may have been cancelled: all that shows it is read again too. */
export function useGarantiVer(belgeId: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const onbellek = useQueryClient()
  const { anahtar, adres } = belgeGarantisi(isletmeId, belgeId)
  return useYazma(
    async (days: number) => {
      const verilen = await birKez(
        () => api.post<SatisGarantiYaniti>(adres, { days }),
        async () => {
          const simdiki = await api.get<SatisGarantiYaniti>(adres)
          // For another time than this one it would have been promised wrongly.
          return simdiki.warranty?.days === days ? simdiki : undefined
        },
      )
      onbellek.setQueryData(anahtar, verilen)
    },
    isletmeAnahtari(isletmeId),
    { gorunur: true, konu: `garanti ${belgeId}` },
  )
}
