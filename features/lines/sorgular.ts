import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { buildAad } from '@/crypto'
import {
  ayBasi,
  type BelgelerYaniti,
  BOS_HAT_ICERIGI,
  bugun,
  gunKaydir,
  type HatAyi,
  type HatHedefleri,
  type HatKatalogu,
  type HatKaydi,
  type HatMutabakati,
  type HatPrimTablosu,
  type HatSatisFormuSonucu,
  type HatSatisIcerigi,
  type HatSatisKaydi,
  type HedefDegisimleri,
  hatAad,
  hedefleriDegistir,
  hedefSatiri,
  type PrimYazilari,
  primTablosu,
} from '@/domain'
import {
  adYaz,
  belgelerAnahtari,
  icerikleriAc,
  icerikMuhurle,
  type Nobet,
  useAcilir,
  useAnahtarla,
  useYeniKayit,
} from '@/features/records'
import { ApiHatasi, birKez, cevapsiz, tamamla, useIsletme, useOturum, yol } from '@/session'
import { useBugun, useOkuma, useYazma } from '@/ui'
import { gelirkenGoster } from './gelenAy'
import { type AcilanHatSatisi, musterileriAc } from './musteriler'
import { odemeYaz, type YeniOdeme } from './odemeYaz'

/** Every read of SIM lines lies under this key, and every write invalidates it. */
const hatAnahtari = (isletmeId: string) => ['shop', isletmeId, 'operator'] as const

// --- Reads

export function useHatKatalog() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...hatAnahtari(id), 'katalog'],
    queryFn: () => api.get<HatKatalogu>(yol`/shops/${id}/operator/katalog`),
  })
}

/** A month with its customers. While it `surer`, more of its sales are coming in. */
export type AcilanHatAyi = HatAyi<AcilanHatSatisi> & { surer?: true }

/** Of each month the read that began last. */
const sonOkumalar = new WeakMap<object, object>()

/** One month. Its customers follow by themselves. */
export function useHatAyi(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const anahtarla = useAnahtarla()
  const { acilir, bilinir } = useAcilir()
  const onbellek = useQueryClient()
  const queryKey = [...hatAnahtari(id), 'ay', ay, acilir]
  const okuma = useOkuma({
    queryKey,
    enabled: bilinir,
    queryFn: async (): Promise<AcilanHatAyi> => {
      const onceki = onbellek.getQueryData<AcilanHatAyi>(queryKey)
      const sorgu = onbellek.getQueryCache().find({ queryKey })
      const okuma = {}
      if (sorgu) sonOkumalar.set(sorgu, okuma)
      const goster = (ay: AcilanHatAyi) => {
        // Nobody may see it any more once the user has signed out. A read that has been replaced may lack a new sale.
        const simdiki = onbellek.getQueryCache().find({ queryKey })
        if (simdiki && sonOkumalar.get(simdiki) === okuma) onbellek.setQueryData(queryKey, ay)
      }
      const acilmadan = ({ summary, sales }: HatAyi): AcilanHatAyi => ({
        summary,
        sales: sales.map((satis) => ({ ...satis, ic: acilir && satis.enc ? undefined : null })),
      })

      const adres = yol`/shops/${id}/operator/ay/${ay}`
      const gelen = (ay: HatAyi) => goster({ ...acilmadan(tamamla(adres, ay)), surer: true })
      const cevap = await api.get<HatAyi>(adres, {
        gelen: onceki ? undefined : gelirkenGoster(gelen),
      })
      if (!acilir) return acilmadan(cevap)
      const sales = await musterileriAc(cevap.sales, {
        ac: (satislar, ilkler) =>
          icerikleriAc<HatSatisIcerigi, HatSatisKaydi>(
            anahtarla,
            satislar,
            BOS_HAT_ICERIGI,
            (satis) => buildAad(hatAad(id, satis.id)),
            ilkler,
          ),
        goster: (sales) => goster({ ...cevap, sales }),
        onceki: onceki?.sales,
      })
      return { ...cevap, sales }
    },
  })
  const doluyor = okuma.data?.surer || okuma.data?.sales.some(({ ic }) => ic === undefined)
  // While sales are coming in or customers are being opened, nothing on the page is old.
  return { ...okuma, isRefetching: okuma.isRefetching && !doluyor }
}

export function useHatHedef(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...hatAnahtari(id), 'hedef', ay],
    queryFn: () => api.get<HatHedefleri>(yol`/shops/${id}/operator/hedef/${ay}`),
  })
}

export function useHatTablosu(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...hatAnahtari(id), 'tablo', ay],
    queryFn: () => api.get<HatPrimTablosu>(yol`/shops/${id}/operator/tablo/${ay}`),
  })
}

export function useHatMutabakati(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...hatAnahtari(id), 'mutabakat', ay],
    queryFn: () => api.get<HatMutabakati>(yol`/shops/${id}/operator/mutabakat/${ay}`),
  })
}

/** Today's sale documents of single phones, for the campaign that a phone was sold in. */
export function useBugunkuSatislar() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const gun = useBugun()
  return useOkuma({
    queryKey: [...belgelerAnahtari(id), 'bugun-satis', gun],
    queryFn: () =>
      api.get<BelgelerYaniti>(
        yol`/shops/${id}/documents?kind=sale&status=issued&from=${gun}&to=${gun}&limit=50`,
      ),
    select: ({ documents }) => documents.filter(({ deviceCount }) => deviceCount === null),
  })
}

// --- Sales

type YeniSatis = Pick<HatSatisFormuSonucu, 'icerik'> & {
  govde: NonNullable<HatSatisFormuSonucu['govde']> & { documentId?: string }
}

export function useYeniHatSatisi() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  const sonId = useRef('')
  const kayit = useYeniKayit(
    {
      gonder: async (id, { govde, icerik }: YeniSatis) => {
        sonId.current = id
        const muhurlu = await icerikMuhurle(anahtarla, buildAad(hatAad(isletmeId, id)), icerik)
        await api.post(yol`/shops/${isletmeId}/operator/satis`, { id, ...govde, ...muhurlu })
      },
      bul: async (id) => {
        // The month may have ended between the attempts.
        const gunler = [bugun(), gunKaydir(bugun(), -1)]
        for (const ay of new Set(gunler.map((gun) => ayBasi(gun)))) {
          const { sales } = await api.get<HatAyi>(yol`/shops/${isletmeId}/operator/ay/${ay}`)
          const satis = sales.find((aday) => aday.id === id)
          if (satis) return satis
        }
      },
    },
    hatAnahtari(isletmeId),
  )
  return { kayit, sonId }
}

/** When each of the owner's two corrections was made. Neither can be taken back. */
const DUZELTILDI = { kesinti: 'clawedAt', iptal: 'canceledAt' } as const

/** Whoever was faster on another phone has corrected the sale as well. */
export function useSatisDuzelt(ay: string, satisId: string, ne: keyof typeof DUZELTILDI) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (reason: string) =>
      birKez<unknown>(
        () => api.post(yol`/shops/${id}/operator/satis/${satisId}/${ne}`, { reason }),
        async () => {
          const { sales } = await api.get<HatAyi>(yol`/shops/${id}/operator/ay/${ay}`)
          return sales.find((satis) => satis.id === satisId && satis[DUZELTILDI[ne]])
        },
      ),
    hatAnahtari(id),
    { konu: `hat satisi ${ne} ${satisId}` },
  )
}

// --- The owner's lists, tables and targets

export type HatListesi = 'operator' | 'kind'

type ListeKaydi = { kind: HatListesi } & (Pick<HatKaydi, 'name'> | HatKaydi)

/** Without an id the entry is a new one. */
export function useHatKatalogYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (kayit: ListeKaydi) =>
      adYaz(kayit, {
        gonder: () => api.post(yol`/shops/${id}/operator/katalog`, kayit),
        async oku() {
          const katalog = await api.get<HatKatalogu>(yol`/shops/${id}/operator/katalog`)
          return kayit.kind === 'operator' ? katalog.operators : katalog.kinds
        },
      }),
    hatAnahtari(id),
    { konu: `hat katalogu ${id}`, hangi: ({ kind, name }) => `${kind} ${name}` },
  )
}

// The server takes a month's list as a whole. Another phone may have changed it since it was shown, so what
// was changed here goes into the list as it is by now.

interface YazilanTablo {
  yazilanlar: PrimYazilari
  /** The rows on the screen. */
  gorunenler: readonly string[]
}

export function useTabloKaydet(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const adres = yol`/shops/${id}/operator/tablo/${ay}`
  return useYazma(
    async ({ yazilanlar, gorunenler }: YazilanTablo) => {
      const duran = await api.get<HatPrimTablosu>(adres)
      const { hatalar, satirlar: rows } = primTablosu(duran.rows, yazilanlar, gorunenler)
      if (Object.keys(hatalar).length) throw tabloDegisti()
      return api.put<{ rows: number; filled: number }>(adres, { rows })
    },
    hatAnahtari(id),
    { konu: adres },
  )
}

/** What was typed here doesn't fit what another phone has saved in the same row. */
const tabloDegisti = () =>
  new ApiHatasi(
    409,
    'tablo_degisti',
    'Tablo bu arada başka telefonda değişti. Satırlara bakıp yeniden kaydedin.',
  )

export function useHedefKaydet(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const adres = yol`/shops/${id}/operator/hedef/${ay}`
  return useYazma(
    async (degisenler: HedefDegisimleri) => {
      const { targets } = await api.get<HatHedefleri>(adres)
      const rows = hedefleriDegistir(targets, degisenler).map(hedefSatiri)
      return api.put<{ rows: number }>(adres, { rows })
    },
    hatAnahtari(id),
    { konu: adres },
  )
}

/** Takes over the table or the targets of another month. */
export function useAyKopyala(ne: 'tablo' | 'hedef', ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const adres = yol`/shops/${id}/operator/${ne}/${ay}`
  return useYazma(
    (from: string) =>
      birKez(
        () => api.post<{ rows: number }>(`${adres}/kopyala`, { from }),
        async (hata) => {
          if (!cevapsiz(hata)) return undefined
          const { rows, targets } = await api.get<Partial<HatPrimTablosu & HatHedefleri>>(adres)
          // The server refuses a month that has something already.
          const adet = (rows ?? targets)?.length
          return adet ? { rows: adet } : undefined
        },
      ),
    hatAnahtari(id),
    { konu: adres, is: 'kopyala' },
  )
}

// --- Payments

export function useOdemeYaz(ay: string, nobet: Nobet) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const adres = yol`/shops/${id}/operator/mutabakat/${ay}`
  const sunucu = {
    oku: () => api.get<HatMutabakati>(adres),
    gonder: (ne: string, govde: object) => api.post(`${adres}/${ne}`, govde),
  }
  return useYeniKayit((odeme: YeniOdeme) => odemeYaz(odeme, sunucu), hatAnahtari(id), { nobet })
}
