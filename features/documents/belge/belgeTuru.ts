import {
  adimlar,
  adimTanimlari,
  type BelgeAdimi,
  type BelgeKesimi,
  BOS_KISI_ICERIGI,
  belgeIcerigi,
  belgeYerine,
  bosTaslak,
  bugun,
  eksik,
  type IslemYonu,
  markaModel,
  parsePriceTry,
  phoneLocal,
  type SatisGarantiYaniti,
  suAn,
  type Taslak,
  type TradeDoc,
  type TradeDocPayload,
  taslakTamamla,
  validateImei,
  yerineKesilir,
} from '@/domain'
import { aktar } from '@/features/checks'
import { belgeAc } from '@/features/keys'
import type { AcikKanal, Kanal } from '@/features/records'
import { yoksaNull, yol } from '@/session'
import { secimiBirak } from '../adimlar/taslakDegisimi'
import { acilirsa, belgeOku } from '../kagitlar'
import { belgeHazirla } from '../kesim/belgeHazirla'
import type { FormTuru } from '../kesim/formTuru'
import type { OrtakGirdi } from '../kesim/kesici'
import { icerikDegisti, kesileniBul } from '../kesim/kesileniBul'
import { yerineBak } from '../kesim/ret'
import type { Kesilmis } from '../kesim/useKesilenPdf'
import { pdfTamamla } from '../pdf/belgePdf'

export interface BelgeFormu {
  taslak: Taslak
}

/** A document that stands, whatever becomes of its PDF. */
export interface KesilenBelge
  extends Kesilmis,
    Pick<TradeDoc, 'id' | 'retainUntil' | 'priceTry' | 'deviceId'> {
  icerik: TradeDocPayload
}

/** A purchase or a sale of one phone. */
export function belgeTuru(tur: IslemYonu): FormTuru<BelgeFormu, BelgeAdimi, KesilenBelge> {
  const taslaklar = (form: BelgeFormu, degis: (t: Taslak, sira: number) => Taslak) => ({
    taslak: degis(form.taslak, 0),
  })
  return {
    alt: tur,
    yeni(imei) {
      const taslak = bosTaslak(tur)
      const okunan = validateImei(imei ?? '')
      if (!okunan.ok) return { form: { taslak } }
      const alici = tur === 'sale' ? aktar.ayiranAl(okunan.imei) : null
      const { ad: fullName, telefon } = alici ?? BOS_KISI_ICERIGI
      return {
        form: {
          taslak: {
            ...taslak,
            yeniCihaz: true,
            okunan: { imei1: okunan.imei, imei2: null },
            kisi: { ...taslak.kisi, fullName, phone: phoneLocal(telefon ?? '') },
          },
        },
        devralinan: aktar.sorguAl(okunan.imei, tur, suAn()),
      }
    },
    async yerineOku(kanal, id) {
      const yerine = await yoksaNull(belgeOku(kanal, id))
      if (!yerine || yerine.batchId || !yerineKesilir(yerine, tur)) return null
      const { docNo, lookupId, encPayload } = yerine
      if (!lookupId || !encPayload) return null
      const icerik = await kanal.anahtarla((anahtarlik) =>
        acilirsa(() => belgeAc(anahtarlik, kanal.isletmeId, lookupId, encPayload)),
      )
      // What doesn't open here has to be typed again.
      const taslak = icerik ? belgeYerine(icerik) : bosTaslak(tur)
      return { yerine: { id, docNo }, form: { taslak } }
    },
    tamamla: ({ taslak }) => ({ taslak: taslakTamamla(taslak, tur) }),
    taslaklar,
    verenler: taslaklar,
    imzalanir: ({ taslak }) => [taslak],
    etiket: ({ taslak }) => cihazEtiketi(taslak),

    adimlar: ({ taslak }) => adimTanimlari(adimlar(taslak)),
    kisiAdimi: 'kisi',
    imzaAdimi: 'imza',
    eksik: (adim, { taslak }, simdi) => eksik(adim, taslak, bugun(), simdi),
    cikisSorusu: 'Belgeden çıkılsın mı?',

    agBekler: true,
    retAdimlari: { secim: ['secim'], imei: ['imei'], imza: ['imza'] },
    secimiBirak: ({ taslak }) => ({ taslak: secimiBirak(taslak) }),
    async bul(kanal, { form, ...ortak }, denemeler) {
      const belge = await kesileniBul(kanal, tur, denemeler)
      return belge && { ...belgeOzeti(belge), ...kesilenHali(kanal, belge, form.taslak, ortak) }
    },
    async hazirla(kanal, { form, yerine: replaces, ...ortak }, { dosyalar, asama }) {
      await yerineBak(kanal, 'belge', replaces)
      asama('İmza ve fotoğraflar şifreleniyor')
      const { govde, icerik } = await belgeHazirla(kanal, form.taslak, ortak, dosyalar.yukle)
      const { lookupId, priceTry, deviceId } = govde
      const adres = yol`/shops/${kanal.isletmeId}/documents`
      return {
        id: lookupId,
        async gonder() {
          const belge = await kanal.api.post<BelgeKesimi>(adres, { ...govde, replaces })
          const { docId: id, docNo, retainUntil } = belge
          return {
            id,
            docNo,
            retainUntil,
            priceTry,
            deviceId,
            status: 'issued',
            icerik,
            eskiHali: false,
          }
        },
      }
    },
    kagitlar: ({ id, icerik }) => [
      {
        baslik: "PDF'i paylaş",
        testID: 'bitti-paylas',
        hazirla: async (kanal, baski) =>
          pdfTamamla(kanal, baski, await belgeOku(kanal, id), icerik),
      },
    ],
    kesilince: async (kanal, { id }, yerine) => {
      if (yerine && tur === 'sale') await garantiyiTasi(kanal, yerine.id, id)
    },
  }
}

const belgeOzeti = ({ id, docNo, retainUntil, priceTry, status, deviceId }: TradeDoc) => ({
  id,
  docNo,
  retainUntil,
  priceTry,
  status,
  deviceId,
})

/** What an earlier attempt has put on paper. What somebody has typed since then is on none. */
export function kesilenHali(
  { anahtarlik, isletmeId }: AcikKanal,
  { priceTry, lookupId, encPayload }: TradeDoc,
  taslak: Taslak,
  { bugun, staffName }: Pick<OrtakGirdi, 'bugun' | 'staffName'>,
): Pick<KesilenBelge, 'icerik' | 'eskiHali'> {
  const icerik = belgeAc(anahtarlik, isletmeId, lookupId ?? '', encPayload ?? '')
  const eskiHali =
    priceTry !== parsePriceTry(taslak.fiyat) ||
    icerikDegisti(icerik, () => belgeIcerigi(taslak, bugun, staffName))
  return { icerik, eskiHali }
}

/** What the customer was promised with a cancelled sale, where the server hasn't taken it over itself. */
async function garantiyiTasi({ api, isletmeId }: Kanal, eskiId: string, yeniId: string) {
  const adres = (id: string) => yol`/shops/${isletmeId}/garanti/belge/${id}`
  const oku = async (id: string) => (await api.get<SatisGarantiYaniti>(adres(id))).warranty
  const eski = await oku(eskiId)
  if (eski && !(await oku(yeniId))) await api.post(adres(yeniId), { days: eski.days })
}

/** What lists call a form: by its phone, as soon as that is known. */
export function cihazEtiketi({ stokCihaz, cihaz }: Taslak): string {
  const { katalog, marka, model } = cihaz
  return markaModel(stokCihaz ?? katalog ?? { brand: marka, model }) || 'Cihaz'
}
