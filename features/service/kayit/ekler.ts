import { useQueryClient } from '@tanstack/react-query'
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
import { birKez, yol } from '@/session'
import { useOkuma } from '@/ui'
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

async function ekGonder(
  kanal: Kanal,
  kayitId: string,
  tur: EkTuru,
  bayt: Uint8Array,
): Promise<Kimlik> {
  const { api, anahtarla, isletmeId } = kanal
  const sifreli = await anahtarla((anahtarlik) =>
    anahtarlik.dosyaMuhurle(ekAad(isletmeId, kayitId, tur), bayt),
  )
  // The server soon drops a file that no record names.
  const dosya = await birKez(() => api.yukle<Kimlik>(yol`/shops/${isletmeId}/files`, sifreli))
  const ek = { fileId: dosya.id }
  await birKez<unknown>(
    () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/${tur}`, ek),
    async () => {
      const simdiki = await servisBul(kanal, kayitId)
      return (simdiki && TURLER[tur].ekli(simdiki, dosya.id)) || undefined
    },
  )
  return dosya
}

/** One download after the other, and then all of them opened in one keyring call. */
async function ekleriOku(
  { api, anahtarla, isletmeId }: Kanal,
  kayitId: string,
  tur: EkTuru,
  adresler: readonly string[],
): Promise<Uint8Array[]> {
  const sifreliler: Uint8Array[] = []
  for (const adres of adresler) sifreliler.push(await api.get<Uint8Array>(adres))
  return anahtarla((anahtarlik) =>
    sifreliler.map((sifreli) => anahtarlik.dosyaAc(ekAad(isletmeId, kayitId, tur), sifreli)),
  )
}

export const teslimGonder = (kanal: Kanal, kayitId: string, teslim: ServisTeslimKaydi) =>
  ekGonder(kanal, kayitId, 'teslim', servisTeslimBayt(teslim))

/**
 * Files never change, so each is read once, as long as somebody works with its repair. They lie apart from the
 * repair's other reads, which start again with all that is written to it.
 */
const DEGISMEZ = { tazelik: Number.POSITIVE_INFINITY, saklama: 10 * 60_000 }
const ekAnahtari = (isletmeId: string, kayitId: string) =>
  ['shop', isletmeId, 'servis-ekleri', kayitId] as const

/** Data addresses of photos, by their ids. */
type Fotolar = Record<string, string>

const fotoAnahtari = (isletmeId: string, kayitId: string, ...idler: readonly string[]) =>
  [...ekAnahtari(isletmeId, kayitId), 'foto', ...idler] as const

const fotoAdresi = (bayt: Uint8Array) => veriAdresi('image/jpeg', bayt)

/** The photos as data addresses. Those that are there stay while another one joins them. */
export function useGirisFotolari(kayitId: string, fotolar: readonly { id: string }[]) {
  const kanal = useKanal()
  const { isletmeId } = kanal
  const onbellek = useQueryClient()
  const idler = fotolar.map(({ id }) => id)
  return useOkuma({
    queryKey: fotoAnahtari(isletmeId, kayitId, ...idler),
    queryFn: async (): Promise<Fotolar> => {
      const queryKey = fotoAnahtari(isletmeId, kayitId)
      const eldekiler = onbellek.getQueriesData<Fotolar>({ queryKey }).map(([, eldeki]) => eldeki)
      const bilinenler: Fotolar = Object.assign({}, ...eldekiler)
      const eksikler = idler.filter((id) => !bilinenler[id])
      if (eksikler.length === 0) return bilinenler
      const adresler = eksikler.map((id) => yol`/shops/${isletmeId}/servis/${kayitId}/foto/${id}`)
      const baytlar = await ekleriOku(kanal, kayitId, 'foto', adresler)
      const okunanlar = baytlar.map((bayt, sira) => [eksikler[sira], fotoAdresi(bayt)])
      return { ...bilinenler, ...Object.fromEntries(okunanlar) }
    },
    select: (adresler) => idler.flatMap((id) => adresler[id] ?? []),
    enabled: idler.length > 0,
    oncekiKalsin: true,
    ...DEGISMEZ,
  })
}

/** Sends a photo, which this phone then needn't read. */
export function useFotoGonderici(kayitId: string): (adres: string) => Promise<Kimlik> {
  const kanal = useKanal()
  const onbellek = useQueryClient()
  return async (adres) => {
    const bayt = await baytOku(adres)
    const dosya = await ekGonder(kanal, kayitId, 'foto', bayt)
    // Nobody may see it any more once the user has signed out.
    if (kanal.api.surer()) {
      const queryKey = fotoAnahtari(kanal.isletmeId, kayitId, dosya.id)
      onbellek.setQueryData<Fotolar>(queryKey, { [dosya.id]: fotoAdresi(bayt) })
    }
    return dosya
  }
}

/** Null when the file holds no such record. */
export function useTeslimKaydi(kayitId: string, enabled: boolean) {
  const kanal = useKanal()
  const { isletmeId } = kanal
  return useOkuma({
    queryKey: [...ekAnahtari(isletmeId, kayitId), 'teslim'],
    queryFn: async () => {
      const adres = yol`/shops/${isletmeId}/servis/${kayitId}/teslim`
      const [bayt] = await ekleriOku(kanal, kayitId, 'teslim', [adres])
      return bayt ? servisTeslimOku(bayt) : null
    },
    enabled,
    ...DEGISMEZ,
  })
}
