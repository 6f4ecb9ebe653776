import { type TopluKesim, type TradeBatch, topluToplam } from '@/domain'
import { topluAc } from '@/features/keys'
import type { AcikHat, Hat } from '@/features/records'
import { yazVeBak, yoksaNull, yol } from '@/session'
import { topluOku } from '../kagitlar'
import { dosyaYukleyici } from '../kesim/belgeHazirla'
import { type TopluGirdisi, topluGirdiIcerigi, topluHazirla } from './topluHazirla'

/** A batch that stands, whatever becomes of its PDF. */
export interface KesilenToplu
  extends Pick<TradeBatch, 'id' | 'docNo' | 'retainUntil' | 'totalTry' | 'deviceCount' | 'status'> {
  /** An earlier attempt has made it, and the draft has changed since. */
  eskiHali: boolean
}

/**
 * Issues one batch, however often that has to be tried. Every attempt has the same id, and after one
 * without an answer the server is asked for it first: there is one batch or none.
 */
export function topluKesici(batchId: string, replaces?: string) {
  const yukle = dosyaYukleyici()
  let gonderildi = false

  async function kesilmisi(hat: AcikHat, girdi: TopluGirdisi): Promise<KesilenToplu | undefined> {
    const toplu = await yoksaNull(topluOku(hat, batchId))
    if (!toplu) return undefined
    const { id, docNo, retainUntil, totalTry, deviceCount, status, encPayload } = toplu
    const icerik = topluAc(hat.anahtarlik, hat.isletmeId, batchId, encPayload ?? '')
    const eskiHali =
      totalTry !== topluToplam(girdi.toplu.satirlar) ||
      JSON.stringify(icerik) !== JSON.stringify(topluGirdiIcerigi(girdi))
    return { id, docNo, retainUntil, totalTry, deviceCount, status, eskiHali }
  }

  return {
    /** What an earlier attempt has made. */
    bul: async ({ anahtarla, ...hat }: Hat, girdi: TopluGirdisi) =>
      gonderildi ? anahtarla((anahtarlik) => kesilmisi({ ...hat, anahtarlik }, girdi)) : undefined,

    kes: ({ anahtarla, ...hat }: Hat, girdi: TopluGirdisi, asama: (asama: string) => void) =>
      anahtarla(async (anahtarlik): Promise<KesilenToplu> => {
        const acikHat = { ...hat, anahtarlik }
        const govde = await topluHazirla(acikHat, girdi, { batchId, yukle, asama })
        asama('Belge kesiliyor')
        gonderildi = true
        const gonder = async (): Promise<KesilenToplu> => {
          const { lines, ...kesim } = await hat.api.post<TopluKesim>(
            yol`/shops/${hat.isletmeId}/document-batches`,
            { ...govde, replaces },
          )
          return {
            ...kesim,
            id: batchId,
            deviceCount: lines.length,
            status: 'issued',
            eskiHali: false,
          }
        }
        return yazVeBak(gonder, () => kesilmisi(acikHat, girdi))
      }),
  }
}
