import { useQueryClient } from '@tanstack/react-query'
import type {
  FiyatTeklifi,
  KodDurumu,
  MusteriOnayi,
  TakipBagi,
  TakipKartlari,
  TamirdekilerYaniti,
} from '@/domain'
import { birKez, type Istemci, useOturum, yol } from '@/session'
import { cevabiGoster, useOkuma, useYazma } from '@/ui'

/** All that the customer reads of their repairs lies under this key. A notification has it read again. */
const MUSTERI_SERVIS = ['me', 'servis'] as const

/** A slip's code tells nothing of the record that it links, so links of all repairs are made in turn. */
const TAKIP = 'tamir takibi'

const teklifAnahtari = (kayitId: string) => [...MUSTERI_SERVIS, kayitId, 'teklif'] as const

// --- With the code of a slip alone

const KOD_TAZELIGI_MS = 30_000

export function useKodDurumu(kod: string | null) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['servis', 'kod', kod],
    queryFn: () => api.acik<KodDurumu>('GET', yol`/public/servis/${kod ?? ''}`),
    enabled: kod !== null,
    tazelik: KOD_TAZELIGI_MS,
  })
}

interface Baglanan {
  code: string
  /** The shop may see the customer's phone number. */
  shareContact: boolean
}

export function useKaydiBagla(kod: string) {
  const { api } = useOturum()
  return useYazma(
    (baglanan: Baglanan) => api.post<TakipBagi>('/servis/bagla', baglanan),
    MUSTERI_SERVIS,
    { konu: TAKIP, is: `bagla ${kod}` },
  )
}

// --- Repairs that are linked to the account

const tamirdekileriOku = async (api: Istemci) =>
  (await api.get<TamirdekilerYaniti>('/me/servis')).tickets

/** Nothing is read for somebody who isn't signed in. */
export function useTamirdekiler() {
  const { api, durum } = useOturum()
  return useOkuma({
    queryKey: MUSTERI_SERVIS,
    queryFn: () => tamirdekileriOku(api),
    enabled: durum === 'acik',
  })
}

export function useTakibiBirak(kayitId: string) {
  const { api } = useOturum()
  return useYazma(
    async () => {
      await birKez<unknown>(
        () => api.del(yol`/me/servis/${kayitId}`),
        async () => (await tamirdekileriOku(api)).every(({ id }) => id !== kayitId) || undefined,
      )
    },
    MUSTERI_SERVIS,
    { gorunur: true, konu: TAKIP, is: `birak ${kayitId}` },
  )
}

const teklifiOku = (api: Istemci, kayitId: string) =>
  api.get<FiyatTeklifi>(yol`/me/servis/${kayitId}/teklif`)

export function useFiyatTeklifi(kayitId: string, enabled: boolean) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: teklifAnahtari(kayitId),
    queryFn: () => teklifiOku(api, kayitId),
    enabled,
  })
}

/** The amount is the one that the customer saw: the server takes no decision on any other. */
type FiyatKarari = Pick<MusteriOnayi, 'decision' | 'totalTry'>

export function useFiyatKarari(kayitId: string) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  return useYazma(
    async (karar: FiyatKarari, surer) => {
      const teklif = await birKez(
        () => api.post<FiyatTeklifi>(yol`/me/servis/${kayitId}/onay`, karar),
        async () => {
          const simdiki = await teklifiOku(api, kayitId)
          return kararGecerli(simdiki, karar) ? simdiki : undefined
        },
        surer,
      )
      onbellek.setQueryData(teklifAnahtari(kayitId), teklif)
    },
    MUSTERI_SERVIS,
    { gorunur: true, konu: `fiyat karari ${kayitId}` },
  )
}

const kararGecerli = ({ approval }: FiyatTeklifi, { decision, totalTry }: FiyatKarari) =>
  !!approval?.valid && approval.decision === decision && approval.totalTry === totalTry

// --- Cards about the shops

const SERVIS_KARTLARI = [...MUSTERI_SERVIS, 'kartlar'] as const

export function useServisKartlari() {
  const { api, durum } = useOturum()
  return useOkuma({
    queryKey: SERVIS_KARTLARI,
    queryFn: () => api.get<TakipKartlari>('/varnocular/servis-kartlari'),
    enabled: durum === 'acik',
  })
}

export interface KartKapatma {
  placeId: string
  kind: 'favorite' | 'favorite_undo' | 'review'
}

export function useServisKartiKapat() {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  return useYazma(
    async ({ placeId, kind }: KartKapatma) => {
      const kalanlar = await api.post<TakipKartlari>(yol`/varnocular/${placeId}/servis-karti`, {
        kind,
      })
      await cevabiGoster(onbellek, SERVIS_KARTLARI, kalanlar)
      // The finder's own reads of whether the place is a favourite.
      void onbellek.invalidateQueries({ queryKey: ['bul', 'favoriler'] })
      void onbellek.invalidateQueries({ queryKey: ['bul', 'durum'] })
    },
    undefined,
    {
      konu: 'servis kartlari',
      hangi: ({ placeId, kind }) => `${placeId} ${kind === 'review'}`,
    },
  )
}
