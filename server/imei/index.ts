import { z } from 'zod'
import { ImeiField } from '@/contract'
import type {
  AgdakiKayiplarYaniti,
  AgNabzi,
  ImeiLookup,
  ImeiModeli,
  KayiplarimYaniti,
  Kimlik,
  YeniKayipYaniti,
} from '@/domain'
import { yetkisiz } from '../hata'
import { isletmeOku } from '../isletme'
import { arayaniSinirla } from '../sinir'
import type { Aile, IsletmeIstegi, Yollar } from '../yollar'
import { GUN, SAAT } from '../zaman'
import { AgSorgusu, agdakiKayiplar, agNabzi } from './ag'
import { ITIRAZ_SEMASI, ItirazGovdesi, itirazEt } from './itiraz'
import { EN_BUYUK_KANIT, eskiKanitlariSil, KANIT_SEMASI, kanitYaz } from './kanit'
import { KAYIP_SEMASI, kayiplar } from './kayip'
import {
  BelgeGovdesi,
  belgeEkle,
  KapatmaGovdesi,
  kayipKapat,
  kayiplariYokla,
  yenidenOnayla,
} from './kayipSureci'
import { baglamDegistir, imeiSorgula, SORGU_BAGLAMLARI, SORGU_SEMASI } from './sorgu'
import { imeiModeli, TIP_KODU_SEMASI } from './tipKodu'
import { ASKI_SEMASI, kayipAc, YeniKayip } from './yeniKayip'

export {
  bildireniAskiyaAl,
  itirazlariKabulEt,
  itirazlariReddet,
  kanitAc,
  kayipReddet,
  kayipYayinla,
} from './arkaOfis'
export { AG_IMEILERI, agDoldur } from './doldur'
export { sorguyuKullan, sorguyuUnut } from './sorgu'
export { imeiModeli, modelOgren } from './tipKodu'

/** The shops' network of lost and stolen phones, and the models behind IMEIs. */
export const imeiAilesi: Aile = {
  sema: [
    TIP_KODU_SEMASI,
    KANIT_SEMASI,
    KAYIP_SEMASI,
    ASKI_SEMASI,
    SORGU_SEMASI,
    ITIRAZ_SEMASI,
  ].join('\n'),
  yollar(yol) {
    sorguYollari(yol)
    kayipYollari(yol)
    agYollari(yol)
  },
  isler: [
    { ad: 'network.reconfirm', her: GUN, sonra: 10 * SAAT, yap: kayiplariYokla },
    { ad: 'network.evidence', her: GUN, sonra: 4 * SAAT, yap: eskiKanitlariSil },
  ],
}

const AG = { modul: 'network' } as const
/** Of one caller: enough for a shop's busiest hour, and too slow to copy the whole table. */
const MODEL_SINIRI = { enCok: 120, sureMs: SAAT }

function sorguYollari(yol: Yollar): void {
  const context = z.enum(SORGU_BAGLAMLARI)
  yol.isletme(
    'POST',
    '/imei-lookups',
    { ...AG, govde: z.object({ imei: ImeiField, context }) },
    ({ db, simdi, isletmeId: shopId, kullaniciId: userId, govde }): ImeiLookup =>
      imeiSorgula(db, { shopId, userId, ...govde }, simdi),
  )
  yol.isletme(
    'POST',
    '/imei-lookups/:id/baglam',
    { ...AG, govde: z.object({ context }) },
    ({ db, isletmeId: shopId, yol, govde }) =>
      baglamDegistir(db, { shopId, id: yol.id ?? '', ...govde }),
  )
  // Guests learn the model, and nothing of the reports.
  yol.acik(
    'POST',
    '/public/imei-model',
    { govde: z.object({ imei: ImeiField }) },
    (istek): ImeiModeli => {
      arayaniSinirla(istek, 'imei-model', MODEL_SINIRI)
      const { db, govde } = istek
      const { brand = null, model = null, source = null } = imeiModeli(db, govde.imei) ?? {}
      return { brand, model, source }
    },
  )
}

function kayipYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/reports',
    AG,
    ({ db, isletmeId }): KayiplarimYaniti => ({ reports: kayiplar(db, isletmeId) }),
  )
  yol.isletme('POST', '/reports', { ...AG, govde: YeniKayip }, (istek): YeniKayipYaniti => {
    dogrulanmisOlmali(istek, 'Bildirimi yalnız doğrulanmış işletmeler açabilir.')
    bildirebilmeli(istek)
    return { reportId: kayipAc(istek) }
  })
  yol.isletme('POST', '/report-evidence', { ...AG, enCokBayt: EN_BUYUK_KANIT }, (istek): Kimlik => {
    dogrulanmisOlmali(istek, 'Belgeyi yalnız doğrulanmış işletmeler yükleyebilir.')
    bildirebilmeli(istek)
    return { id: kanitYaz(istek.db, istek.isletmeId, istek.bayt, istek.simdi) }
  })

  yol.isletme('POST', '/reports/:id/evidence', { ...AG, govde: BelgeGovdesi }, (istek) => {
    bildirebilmeli(istek)
    belgeEkle(istek.db, hangisi(istek), istek.govde, istek.simdi)
  })
  yol.isletme('POST', '/reports/:id/close', { ...AG, govde: KapatmaGovdesi }, (istek) => {
    bildirebilmeli(istek)
    kayipKapat(istek.db, hangisi(istek), istek.govde, istek.simdi)
  })
  // Any member may answer: a report that nobody answers for is taken down.
  yol.isletme('POST', '/reports/:id/reconfirm', AG, (istek) =>
    yenidenOnayla(istek.db, hangisi(istek), istek.simdi),
  )
}

function agYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/network/reports',
    { ...AG, sorgu: AgSorgusu },
    (istek): AgdakiKayiplarYaniti => {
      dogrulanmisOlmali(istek, 'Ağdaki bildirimleri yalnız doğrulanmış işletmeler görür.')
      return { reports: agdakiKayiplar(istek.db, istek.sorgu) }
    },
  )
  yol.isletme(
    'GET',
    '/network/pulse',
    AG,
    ({ db, simdi, isletmeId }): AgNabzi => agNabzi(db, isletmeId, simdi),
  )
  yol.isletme(
    'POST',
    '/disputes',
    { ...AG, govde: ItirazGovdesi },
    ({ db, simdi, isletmeId: shopId, govde }) => itirazEt(db, { shopId, ...govde }, simdi),
  )
}

type Cagri = Pick<IsletmeIstegi, 'db' | 'isletmeId' | 'bildirir' | 'yol'>

const hangisi = ({ isletmeId: shopId, yol }: Cagri) => ({ shopId, id: yol.id })

function dogrulanmisOlmali({ db, isletmeId }: Cagri, mesaj: string): void {
  if (isletmeOku(db, isletmeId).verification !== 'verified') throw yetkisiz(mesaj)
}

function bildirebilmeli({ bildirir }: Cagri): void {
  if (!bildirir) throw yetkisiz('İşletme sahibi size bildirim izni vermedi.')
}
