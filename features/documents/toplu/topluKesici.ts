import { type TopluKesim, type TradeBatch, topluToplam } from '@/domain'
import { topluAc } from '@/features/keys'
import type { AcikKanal, Kanal } from '@/features/records'
import { birKez, yoksaNull, yol } from '@/session'
import { topluOku } from '../kagitlar'
import { dosyaYukleyici } from '../kesim/belgeHazirla'
import type { KesimIzleyicisi } from '../kesim/useKesim'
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
export function topluKesici(batchId: string, replaces?: string, gonderilmisti = false) {
  const dosyalar = dosyaYukleyici()
  let gonderildi = gonderilmisti

  async function kesilmisi(
    kanal: AcikKanal,
    girdi: TopluGirdisi,
  ): Promise<KesilenToplu | undefined> {
    const toplu = await yoksaNull(topluOku(kanal, batchId))
    if (!toplu) return undefined
    const { id, docNo, retainUntil, totalTry, deviceCount, status, encPayload } = toplu
    const icerik = topluAc(kanal.anahtarlik, kanal.isletmeId, batchId, encPayload ?? '')
    const eskiHali =
      totalTry !== topluToplam(girdi.toplu.satirlar) ||
      JSON.stringify(icerik) !== JSON.stringify(topluGirdiIcerigi(girdi))
    return { id, docNo, retainUntil, totalTry, deviceCount, status, eskiHali }
  }

  return {
    /** Nobody knows whether it exists. */
    gonderildi: () => gonderildi,

    /** What an earlier attempt has made. */
    bul: async ({ anahtarla, ...kanal }: Kanal, girdi: TopluGirdisi) =>
      gonderildi
        ? anahtarla((anahtarlik) => kesilmisi({ ...kanal, anahtarlik }, girdi))
        : undefined,

    kes: (
      { anahtarla, ...kanal }: Kanal,
      girdi: TopluGirdisi,
      { asama, gonderilecek }: KesimIzleyicisi,
    ) =>
      anahtarla(async (anahtarlik): Promise<KesilenToplu> => {
        const acikKanal = { ...kanal, anahtarlik }
        const govde = await topluHazirla(acikKanal, girdi, { batchId, dosyalar, asama })
        gonderildi = true
        await gonderilecek()
        asama('Belge kesiliyor')
        const gonder = async (): Promise<KesilenToplu> => {
          const { lines, ...kesim } = await dosyalar.gonder(() =>
            kanal.api.post<TopluKesim>(yol`/shops/${kanal.isletmeId}/document-batches`, {
              ...govde,
              replaces,
            }),
          )
          return {
            ...kesim,
            id: batchId,
            deviceCount: lines.length,
            status: 'issued',
            eskiHali: false,
          }
        }
        return birKez(gonder, () => kesilmisi(acikKanal, girdi))
      }),
  }
}

export type TopluKesici = ReturnType<typeof topluKesici>
