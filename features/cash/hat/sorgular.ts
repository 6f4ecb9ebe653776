import { useQueryClient } from '@tanstack/react-query'
import { buildAad } from '@/crypto'
import {
  ayBasi,
  type BelgelerYaniti,
  bugun,
  gunKaydir,
  type HatAyi,
  type HatHedefleri,
  type HatKatalogu,
  type HatKaydi,
  type HatMutabakati,
  type HatPrimSatiri,
  type HatPrimTablosu,
  type HatSatisFormuSonucu,
  type HatSatisIcerigi,
  type HatSatisKaydi,
  type HedefGirisi,
  hatAad,
  katla,
} from '@/domain'
import {
  belgelerAnahtari,
  icerikleriAc,
  icerikMuhurle,
  useAnahtarla,
  useYeniKayit,
} from '@/features/records'
import { israrla, useIsletme, useOturum, yazVeBak, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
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

/** One month. Its customers follow by themselves when `sifreAcik` says that this phone may open them. */
export function useHatAyi(ay: string, sifreAcik: boolean) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const anahtarla = useAnahtarla()
  const onbellek = useQueryClient()
  const queryKey = [...hatAnahtari(id), 'ay', ay, sifreAcik]
  const okuma = useOkuma({
    queryKey,
    queryFn: async (): Promise<HatAyi<AcilanHatSatisi>> => {
      const cevap = await api.get<HatAyi>(yol`/shops/${id}/operator/ay/${ay}`)
      if (!sifreAcik) {
        return { ...cevap, sales: cevap.sales.map((satis) => ({ ...satis, ic: null })) }
      }
      const sales = await musterileriAc(cevap.sales, {
        ac: (satislar, ilkler) =>
          icerikleriAc<HatSatisIcerigi, HatSatisKaydi>(
            anahtarla,
            satislar,
            (satis) => buildAad(hatAad(id, satis.id)),
            ilkler,
          ),
        goster(sales) {
          // Nobody may see it any more once the user has signed out.
          const okunuyor = onbellek.getQueryState(queryKey)
          if (okunuyor) onbellek.setQueryData(queryKey, { ...cevap, sales })
        },
        onceki: onbellek.getQueryData<HatAyi<AcilanHatSatisi>>(queryKey)?.sales,
      })
      return { ...cevap, sales }
    },
  })
  const aciliyor = okuma.data?.sales.some(({ ic }) => ic === undefined)
  // While customers are still being opened, nothing on the page is old.
  return { ...okuma, isRefetching: okuma.isRefetching && !aciliyor }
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
  const gun = bugun()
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
  return useYeniKayit(
    {
      gonder: async (id, { govde, icerik }: YeniSatis) => {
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
}

/** The owner's two corrections of a sale. Neither can be taken back. */
export function useSatisDuzelt(satisId: string | undefined, ne: 'kesinti' | 'iptal') {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (reason: string) =>
      api.post(yol`/shops/${id}/operator/satis/${satisId ?? ''}/${ne}`, { reason }),
    hatAnahtari(id),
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
      yazVeBak<unknown>(
        () => api.post(yol`/shops/${id}/operator/katalog`, kayit),
        async () => {
          if ('id' in kayit) return undefined
          const katalog = await api.get<HatKatalogu>(yol`/shops/${id}/operator/katalog`)
          const liste = kayit.kind === 'operator' ? katalog.operators : katalog.kinds
          return liste.find(({ name, active }) => active && katla(name) === katla(kayit.name))
        },
      ),
    hatAnahtari(id),
  )
}

export function useTabloKaydet(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (rows: readonly HatPrimSatiri[]) =>
      israrla(() =>
        api.put<{ rows: number; filled: number }>(yol`/shops/${id}/operator/tablo/${ay}`, { rows }),
      ),
    hatAnahtari(id),
  )
}

export function useHedefKaydet(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (rows: readonly HedefGirisi[]) =>
      israrla(() => api.put<{ rows: number }>(yol`/shops/${id}/operator/hedef/${ay}`, { rows })),
    hatAnahtari(id),
  )
}

/** Takes over the table or the targets of another month. */
export function useAyKopyala(ne: 'tablo' | 'hedef', ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (from: string) =>
      israrla(() =>
        api.post<{ rows: number }>(yol`/shops/${id}/operator/${ne}/${ay}/kopyala`, { from }),
      ),
    hatAnahtari(id),
  )
}

// --- Payments

export function useOdemeYaz(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const adres = yol`/shops/${id}/operator/mutabakat/${ay}`
  return useYazma(
    (odeme: YeniOdeme) =>
      odemeYaz(odeme, {
        oku: () => api.get<HatMutabakati>(adres),
        gonder: (ne, govde) => api.post(`${adres}/${ne}`, govde),
      }),
    hatAnahtari(id),
  )
}
