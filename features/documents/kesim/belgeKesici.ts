import {
  type BelgeKesimi,
  belgeIcerigi,
  parsePriceTry,
  suAn,
  type TradeDoc,
  type TradeDocPayload,
} from '@/domain'
import { belgeAc } from '@/features/keys'
import type { AcikKanal, Kanal } from '@/features/records'
import { birKez, yol } from '@/session'
import { belgeHazirla, dosyaYukleyici, type KesimGirdisi } from './belgeHazirla'
import { type KesimDenemesi, kesileniBul } from './kesileniBul'

/** A document that stands, whatever becomes of its PDF. */
export interface Kesilen
  extends Pick<TradeDoc, 'id' | 'docNo' | 'retainUntil' | 'priceTry' | 'status'> {
  icerik: TradeDocPayload
  /** An earlier attempt has made it, and the draft has changed since. */
  eskiHali: boolean
}

interface Secenekler {
  /** The cancelled document in whose place this one comes. */
  replaces?: string
  /** Hears how far it has got. */
  asama: (asama: string) => void
  /** Runs before the document is sent: from then on it may exist. */
  gonderilecek: () => Promise<void>
}

/**
 * Issues one draft, however often that has to be tried. The document exists once or not at all: after an
 * attempt without an answer the server is asked what has become of it before it gets another one.
 */
export function belgeKesici(oncekiler: readonly KesimDenemesi[] = []) {
  let denemeler = oncekiler
  const dosyalar = dosyaYukleyici()

  async function kesilmisi(kanal: AcikKanal, girdi: KesimGirdisi): Promise<Kesilen | undefined> {
    const belge = await kesileniBul(kanal, girdi.taslak.tur, denemeler)
    if (!belge) return undefined
    const { id, docNo, retainUntil, priceTry, status } = belge
    return { id, docNo, retainUntil, priceTry, status, ...kesilenHali(kanal, girdi, belge) }
  }

  return {
    denemeler: () => denemeler,

    /** What an earlier attempt has made. */
    bul: async ({ anahtarla, ...kanal }: Kanal, girdi: KesimGirdisi) =>
      denemeler.length
        ? anahtarla((anahtarlik) => kesilmisi({ ...kanal, anahtarlik }, girdi))
        : undefined,

    kes: ({ anahtarla, ...kanal }: Kanal, girdi: KesimGirdisi, secenekler: Secenekler) =>
      anahtarla(async (anahtarlik): Promise<Kesilen> => {
        const { replaces, asama, gonderilecek } = secenekler
        const acikKanal = { ...kanal, anahtarlik }
        const onceki = await kesilmisi(acikKanal, girdi)
        if (onceki) return onceki

        asama('İmza ve fotoğraflar şifreleniyor')
        const { govde, icerik } = await belgeHazirla(acikKanal, girdi, dosyalar.yukle)
        const { lookupId: sorguId, priceTry } = govde
        if (!denemeler.some((deneme) => deneme.sorguId === sorguId)) {
          denemeler = [...denemeler, { sorguId, an: suAn() }]
        }
        await gonderilecek()

        asama('Belge kesiliyor')
        const gonder = async (): Promise<Kesilen> => {
          const adres = yol`/shops/${kanal.isletmeId}/documents`
          const kesim = await dosyalar.gonder(() =>
            kanal.api.post<BelgeKesimi>(adres, { ...govde, replaces }),
          )
          const { docId: id, docNo, retainUntil } = kesim
          return { id, docNo, retainUntil, priceTry, status: 'issued', icerik, eskiHali: false }
        }
        return birKez(gonder, () => kesilmisi(acikKanal, girdi))
      }),
  }
}

/** What an earlier attempt has put on paper. What somebody has typed since then is on none. */
export function kesilenHali(
  { anahtarlik, isletmeId }: AcikKanal,
  { taslak, bugun, staffName }: KesimGirdisi,
  { priceTry, lookupId, encPayload }: TradeDoc,
): Pick<Kesilen, 'icerik' | 'eskiHali'> {
  const icerik = belgeAc(anahtarlik, isletmeId, lookupId ?? '', encPayload ?? '')
  const yazilan = belgeIcerigi(taslak, bugun, staffName)
  const eskiHali =
    priceTry !== parsePriceTry(taslak.fiyat) || JSON.stringify(icerik) !== JSON.stringify(yazilan)
  return { icerik, eskiHali }
}

export type BelgeKesici = ReturnType<typeof belgeKesici>
