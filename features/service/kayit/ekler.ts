import { skipToken, useQueries, useQuery, useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffectEvent, useState } from 'react'
import { buildAad } from '@/crypto'
import {
  type Kimlik,
  type ServisKaydi,
  type ServisTeslimKaydi,
  servisFotoAad,
  servisTeslimAad,
  servisTeslimBayt,
  servisTeslimOku,
} from '@/domain'
import { baytOku, veriAdresi } from '@/features/keys'
import { type Kanal, useKanal } from '@/features/records'
import { birKez, cevapsiz, yol } from '@/session'
import { useOkuma, useOndeyken } from '@/ui'
import { servisBul } from '../sorgular'

// Sealed files of a repair: how the phone looked as it came in, and who signed as it left.

const TURLER = {
  foto: {
    aad: servisFotoAad,
    ekli: ({ photos }: ServisKaydi, dosya: string) => photos.some(({ id }) => id === dosya),
  },
  teslim: {
    aad: servisTeslimAad,
    // There is only one, whichever phone has sent it.
    ekli: ({ delivery }: ServisKaydi) => delivery !== null,
  },
}
type EkTuru = keyof typeof TURLER

const ekAad = (isletmeId: string, kayitId: string, tur: EkTuru) =>
  buildAad(TURLER[tur].aad(isletmeId, kayitId))

/** The server soon drops a file that no record names: `ekBagla` comes next. */
async function ekYukle(
  { api, anahtarla, isletmeId }: Kanal,
  kayitId: string,
  tur: EkTuru,
  bayt: Uint8Array,
): Promise<Kimlik> {
  const sifreli = await anahtarla((anahtarlik) =>
    anahtarlik.dosyaMuhurle(ekAad(isletmeId, kayitId, tur), bayt),
  )
  return birKez(() => api.yukle<Kimlik>(yol`/shops/${isletmeId}/files`, sifreli))
}

async function ekBagla(kanal: Kanal, kayitId: string, tur: EkTuru, fileId: string): Promise<void> {
  const { api, isletmeId } = kanal
  await birKez<unknown>(
    () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/${tur}`, { fileId }),
    async () => {
      const simdiki = await servisBul(kanal, kayitId)
      return (simdiki && TURLER[tur].ekli(simdiki, fileId)) || undefined
    },
  )
}

export async function teslimGonder(kanal: Kanal, kayitId: string, teslim: ServisTeslimKaydi) {
  const dosya = await ekYukle(kanal, kayitId, 'teslim', servisTeslimBayt(teslim))
  await ekBagla(kanal, kayitId, 'teslim', dosya.id)
}

/**
 * Files never change, so each is read once, as long as somebody works with its repair. They lie apart from the
 * repair's other reads, which start again with all that is written to it.
 */
const DEGISMEZ = { tazelik: Number.POSITIVE_INFINITY, saklama: 10 * 60_000 }
const ekAnahtari = (isletmeId: string, kayitId: string) =>
  ['shop', isletmeId, 'servis-ekleri', kayitId] as const

/** Holds the photo's data address. */
const fotoAnahtari = (isletmeId: string, kayitId: string, id: string) =>
  [...ekAnahtari(isletmeId, kayitId), 'foto', id] as const

const fotoAdresi = (bayt: Uint8Array) => veriAdresi('image/jpeg', bayt)

/**
 * The photos as data addresses, each as soon as it is there: on a slow line one takes half a minute. `okuma` brings
 * those that are missing, one after the other and in one keyring call, until nobody looks any more.
 */
export function useGirisFotolari(kayitId: string, fotolar: readonly { id: string }[]) {
  const { api, anahtarla, isletmeId } = useKanal()
  const onbellek = useQueryClient()
  const anahtarlar = fotolar.map(({ id }) => fotoAnahtari(isletmeId, kayitId, id))
  const adresler = useQueries({
    queries: anahtarlar.map((queryKey) => ({
      queryKey,
      queryFn: skipToken,
      gcTime: DEGISMEZ.saklama,
    })),
    combine: (eldekiler) => eldekiler.map(({ data }) => data as string | undefined),
  })
  const okumaAnahtari = [...ekAnahtari(isletmeId, kayitId), 'fotolar'] as const
  const birak = useEffectEvent(() => void onbellek.cancelQueries({ queryKey: okumaAnahtari }))
  useOndeyken(useCallback(() => () => birak(), []))
  const okuma = useOkuma({
    queryKey: [...okumaAnahtari, ...fotolar.map(({ id }) => id)],
    queryFn: ({ signal: birakilir }) =>
      anahtarla(async (anahtarlik) => {
        for (const [sira, { id }] of fotolar.entries()) {
          const queryKey = anahtarlar[sira] ?? []
          if (onbellek.getQueryData(queryKey)) continue
          const adres = yol`/shops/${isletmeId}/servis/${kayitId}/foto/${id}`
          const sifreli = await api.get<Uint8Array>(adres, { birakilir })
          const bayt = anahtarlik.dosyaAc(ekAad(isletmeId, kayitId, 'foto'), sifreli)
          onbellek.setQueryData(queryKey, fotoAdresi(bayt))
        }
        return true
      }),
    enabled: adresler.includes(undefined),
  })
  return { adresler, okuma }
}

/**
 * Sends a photo, which this phone then needn't read. Tried again, it goes on with the file that has gone up: another
 * one would stand beside it, where only an answer got lost.
 */
export function useFotoGonderici(kayitId: string): (adres: string) => Promise<Kimlik> {
  const kanal = useKanal()
  const onbellek = useQueryClient()
  const [yuklenenler] = useState(() => new Map<string, Kimlik>())
  return async (adres) => {
    const bayt = await baytOku(adres)
    const dosya = yuklenenler.get(adres) ?? (await ekYukle(kanal, kayitId, 'foto', bayt))
    yuklenenler.set(adres, dosya)
    try {
      await ekBagla(kanal, kayitId, 'foto', dosya.id)
    } catch (hata) {
      // It may be refused because the file is gone by now.
      if (!cevapsiz(hata)) yuklenenler.delete(adres)
      throw hata
    }
    // Nobody may see it any more once the user has signed out.
    if (kanal.api.surer()) {
      const queryKey = fotoAnahtari(kanal.isletmeId, kayitId, dosya.id)
      onbellek.setQueryData(queryKey, fotoAdresi(bayt))
    }
    return dosya
  }
}

/** Photos that are still going up, by their addresses on this phone. Whoever opens the repair again finds them. */
export function useGidenFotolar(kayitId: string) {
  const { isletmeId } = useKanal()
  const onbellek = useQueryClient()
  const queryKey = [...ekAnahtari(isletmeId, kayitId), 'gidenler']
  const { data: gidenler = [] } = useQuery<readonly string[]>({
    queryKey,
    queryFn: skipToken,
    gcTime: Number.POSITIVE_INFINITY,
  })
  const degistir = (yap: (adresler: readonly string[]) => readonly string[]) =>
    onbellek.setQueryData<readonly string[]>(queryKey, (simdi = []) => yap(simdi))
  return {
    gidenler,
    gidiyor: (adres: string) => degistir((simdi) => [...simdi, adres]),
    gitti: (adres: string) => degistir((simdi) => simdi.filter((biri) => biri !== adres)),
  }
}

/** Null when the file holds no such record. */
export function useTeslimKaydi(kayitId: string, enabled: boolean) {
  const { api, anahtarla, isletmeId } = useKanal()
  return useOkuma({
    queryKey: [...ekAnahtari(isletmeId, kayitId), 'teslim'],
    queryFn: async () => {
      const sifreli = api.get<Uint8Array>(yol`/shops/${isletmeId}/servis/${kayitId}/teslim`)
      // The keys may fail first.
      sifreli.catch(() => {})
      return await anahtarla(async (anahtarlik) =>
        servisTeslimOku(anahtarlik.dosyaAc(ekAad(isletmeId, kayitId, 'teslim'), await sifreli)),
      )
    },
    enabled,
    ...DEGISMEZ,
  })
}
