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
import { birKez, israrla, yol } from '@/session'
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
  const dosya = await israrla(() => api.yukle<Kimlik>(yol`/shops/${isletmeId}/files`, sifreli))
  const ek = { fileId: dosya.id }
  await birKez<unknown>(
    async () => (await api.post(yol`/shops/${isletmeId}/servis/${kayitId}/${tur}`, ek)) ?? null,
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

export const fotoGonder = async (kanal: Kanal, kayitId: string, adres: string) =>
  ekGonder(kanal, kayitId, 'foto', await baytOku(adres))

export const teslimGonder = (kanal: Kanal, kayitId: string, teslim: ServisTeslimKaydi) =>
  ekGonder(kanal, kayitId, 'teslim', servisTeslimBayt(teslim))

/**
 * Files never change, so what else is written to the repair doesn't have them loaded again. They lie apart
 * from its other reads for that.
 */
const EK_TAZELIGI_MS = 10 * 60_000
const ekAnahtari = (isletmeId: string, kayitId: string) =>
  ['shop', isletmeId, 'servis-ekleri', kayitId] as const

/** The photos as data addresses. Those that are there stay while another one joins them. */
export function useGirisFotolari(kayitId: string, fotolar: readonly { id: string }[]) {
  const kanal = useKanal()
  const { isletmeId } = kanal
  const idler = fotolar.map(({ id }) => id)
  return useOkuma({
    queryKey: [...ekAnahtari(isletmeId, kayitId), 'foto', idler.join()],
    queryFn: async () => {
      const adresler = idler.map((id) => yol`/shops/${isletmeId}/servis/${kayitId}/foto/${id}`)
      const baytlar = await ekleriOku(kanal, kayitId, 'foto', adresler)
      return baytlar.map((bayt) => veriAdresi('image/jpeg', bayt))
    },
    enabled: idler.length > 0,
    oncekiKalsin: true,
    tazelik: EK_TAZELIGI_MS,
  })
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
    tazelik: EK_TAZELIGI_MS,
  })
}
