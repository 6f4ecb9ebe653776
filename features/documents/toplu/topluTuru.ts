import { yeniKimlik } from '@/crypto'
import {
  bosToplu,
  bugun,
  type IslemYonu,
  musterisiyle,
  satirEksigi,
  type Taslak,
  TOPLU_ADIMLAR,
  type TopluAdim,
  type TopluKesim,
  type TopluTaslak,
  type TradeBatch,
  topluEksik,
  topluIcerik,
  topluTamamla,
  topluToplam,
  topluYerine,
  yerineKesilir,
} from '@/domain'
import { stoguOku } from '@/features/devices'
import { topluAc } from '@/features/keys'
import { yoksaNull, yol } from '@/session'
import { beklenenFotoyuKoy } from '../adimlar/foto'
import { acilirsa, topluOku } from '../kagitlar'
import type { FormTuru } from '../kesim/formTuru'
import { icerikDegisti } from '../kesim/kesileniBul'
import { yerineBak } from '../kesim/ret'
import type { Kesilmis } from '../kesim/useKesilenPdf'
import { topluPdfTamamla } from '../pdf/belgePdf'
import { sorgulariYenile } from './sorgulariYenile'
import { topluHazirla } from './topluHazirla'

export interface TopluForm {
  /** The batch's own id, however often it is sent. */
  batchId: string
  toplu: TopluTaslak
}

/** A batch that stands, whatever becomes of its PDF. */
export interface KesilenToplu
  extends Kesilmis,
    Pick<TradeBatch, 'id' | 'retainUntil' | 'totalTry' | 'deviceCount'> {}

/** One person, many phones, one signature. */
export function topluTuru(tur: IslemYonu): FormTuru<TopluForm, TopluAdim, KesilenToplu> {
  const yeniForm = (toplu = bosToplu(tur)): TopluForm => ({ batchId: yeniKimlik(), toplu })
  const ortakDegis = (
    { toplu, ...form }: TopluForm,
    degis: (t: Taslak, sira: number) => Taslak,
  ): TopluForm => ({ ...form, toplu: { ...toplu, ortak: degis(toplu.ortak, 0) } })
  return {
    alt: `batch_${tur}`,
    yeni: () => ({ form: yeniForm() }),
    async yerineOku(kanal, id) {
      const yerine = await yoksaNull(topluOku(kanal, id))
      if (!yerine?.encPayload || !yerineKesilir(yerine, tur)) return null
      const { docNo, encPayload } = yerine
      return kanal.anahtarla(async (anahtarlik) => {
        const icerik = acilirsa(() => topluAc(anahtarlik, kanal.isletmeId, id, encPayload))
        // What doesn't open here has to be typed again.
        if (!icerik) return { yerine: { id, docNo }, form: yeniForm() }
        const stok = tur === 'sale' ? await stoguOku({ ...kanal, anahtarlik }) : []
        return { yerine: { id, docNo }, form: yeniForm(topluYerine(icerik, stok, yeniKimlik)) }
      })
    },
    async tamamla({ batchId = yeniKimlik(), toplu: kayitli }) {
      const toplu = topluTamamla(kayitli, tur)
      return { batchId, toplu: { ...toplu, satirlar: await beklenenFotoyuKoy(toplu.satirlar) } }
    },
    taslaklar(form, degis) {
      const { batchId, toplu } = ortakDegis(form, degis)
      const satirlar = toplu.satirlar.map((satir) => ({ ...satir, t: degis(satir.t) }))
      return { batchId, toplu: { ...toplu, satirlar } }
    },
    verenler: ortakDegis,
    imzalanir: ({ toplu: { ortak, satirlar } }) => satirlar.map(({ t }) => musterisiyle(ortak, t)),
    etiket: ({ toplu }) => `${toplu.satirlar.length} cihaz`,

    adimlar: () => TOPLU_ADIMLAR,
    kisiAdimi: 'kisi',
    imzaAdimi: 'imza',
    eksik: (adim, { toplu }) => topluEksik(adim, toplu, bugun()),
    ilerleme: ({ toplu }) =>
      toplu.satirlar.map(({ id, t }) => `${id} ${satirEksigi(t, bugun())}`).join(),
    cikisSorusu: 'Belgeden çıkılsın mı?',

    // The list is where a phone that was refused can be dealt with.
    retAdimlari: { secim: ['cihazlar'], imei: ['cihazlar'], imza: ['imza'] },
    async bul(kanal, { form: { batchId, toplu }, bugun, staffName }) {
      const bulunan = await yoksaNull(topluOku(kanal, batchId))
      if (!bulunan) return undefined
      const { id, docNo, retainUntil, totalTry, deviceCount, status, encPayload } = bulunan
      const icerik = topluAc(kanal.anahtarlik, kanal.isletmeId, batchId, encPayload ?? '')
      const eskiHali =
        totalTry !== topluToplam(toplu.satirlar) ||
        icerikDegisti(icerik, () => topluIcerik(toplu, bugun, staffName))
      return { id, docNo, retainUntil, totalTry, deviceCount, status, eskiHali }
    },
    async yenile(kanal, form, { yaz, ...arac }) {
      const satirlar = await sorgulariYenile(kanal, form.toplu, {
        ...arac,
        satirlariYaz: (satirlar) =>
          yaz((eski) => ({ ...eski, toplu: { ...eski.toplu, satirlar } })),
      })
      return { ...form, toplu: { ...form.toplu, satirlar } }
    },
    async hazirla(kanal, { yerine: replaces, ...girdi }, arac) {
      await yerineBak(kanal, 'toplu', replaces)
      const { batchId } = girdi.form
      const govde = await topluHazirla(kanal, girdi, arac)
      const adres = yol`/shops/${kanal.isletmeId}/document-batches`
      return {
        id: batchId,
        async gonder() {
          const kesim = await kanal.api.post<TopluKesim>(adres, { ...govde, replaces })
          const { docNo, totalTry, retainUntil, lines } = kesim
          return {
            id: batchId,
            docNo,
            totalTry,
            retainUntil,
            deviceCount: lines.length,
            status: 'issued',
            eskiHali: false,
          }
        },
      }
    },
    kagitlar: ({ id }) => [
      {
        baslik: "PDF'i paylaş",
        testID: 'bitti-paylas',
        hazirla: async (kanal, baski) => topluPdfTamamla(kanal, baski, await topluOku(kanal, id)),
      },
    ],
  }
}
