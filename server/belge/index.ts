import type {
  BelgeKesimi,
  BelgeKullanimi,
  BelgelerYaniti,
  GarantiSatiri,
  KasaHareketi,
  SatisGarantiYaniti,
  TakasKesimi,
  TopluKesim,
  TradeBatch,
  TradeDoc,
} from '@/domain'
import { ayBasi } from '@/domain'
import { muhurluDosya } from '../anahtarlar'
import { EN_BUYUK_DOSYA } from '../dosyaTuru'
import type { Aile, Dosya, IsletmeIstegi, Yollar } from '../yollar'
import { GUN, SAAT, siradakiAn } from '../zaman'
import { BELGE_SEMASI, belgeOku, topluOku } from './belge'
import { DEFTER_SEMASI, deftereYaz } from './defter'
import {
  belgeninGarantisi,
  cihazinGarantisi,
  GARANTI_SEMASI,
  GarantiGovdesi,
  garantiVer,
  surenGarantiler,
} from './garanti'
import {
  BelgeGovdesi,
  DenetimGovdesi,
  IptalGovdesi,
  ListeSorgusu,
  TakasGovdesi,
  TopluGovde,
} from './govde'
import { suresiDolanlariImhaEt } from './imha'
import { kagitIptalEt } from './iptal'
import { KAGIT_SEMASI, type KagitTuru, kagitBul } from './kagit'
import { kimlikFotosunuSil, pdfBagla } from './kagitDosyalari'
import { belgeKes, takasKes, topluKes } from './kesim'
import { belgeler, kesilenSayisi } from './liste'
import { belgeOdemesiYaz, KasaGovdesi } from './para'

export { BELGE_IMEILERI, belgeDoldur, belgeOdemeleri, belgeOrnekleri } from './doldur'
export { belgeKesenler, belgeToplamlari, satilanCihazlar } from './rapor'

/**
 * Trade documents. Every member issues and reads them; the owner and whoever issued one may cancel it.
 * What names a person comes sealed and is handed back as it came.
 */
export const belgeAilesi: Aile = {
  sema: [KAGIT_SEMASI, BELGE_SEMASI, GARANTI_SEMASI, DEFTER_SEMASI].join('\n'),
  yollar(yol) {
    kesimYollari(yol)
    okumaYollari(yol)
    degisimYollari(yol, 'belge')
    degisimYollari(yol, 'toplu')
    garantiYollari(yol)
  },
  isler: [{ ad: 'documents.purge', her: GUN, sonra: 3 * SAAT, yap: suresiDolanlariImhaEt }],
}

const BELGE = { modul: 'documents' } as const

type Cagri = IsletmeIstegi<unknown, unknown>

const kesen = ({ isletmeId: shopId, kullaniciId: userId }: Cagri) => ({ shopId, userId })
const yeniAn = ({ db, isletmeId, simdi }: Cagri) => siradakiAn(db, isletmeId, simdi)

function kesimYollari(yol: Yollar): void {
  yol.isletme(
    'POST',
    '/documents',
    { ...BELGE, govde: BelgeGovdesi },
    (istek): BelgeKesimi => belgeKes(istek.db, kesen(istek), istek.govde, yeniAn(istek)),
  )
  yol.isletme(
    'POST',
    '/swaps',
    { ...BELGE, govde: TakasGovdesi },
    (istek): TakasKesimi =>
      takasKes(istek.db, kesen(istek), istek.govde, [yeniAn(istek), yeniAn(istek)]),
  )
  yol.isletme(
    'POST',
    '/document-batches',
    { ...BELGE, govde: TopluGovde },
    (istek): TopluKesim => topluKes(istek.db, kesen(istek), istek.govde, yeniAn(istek)),
  )
  yol.isletme(
    'POST',
    '/kasa/belge',
    { modul: 'stock', izin: 'stock.sell', govde: KasaGovdesi },
    (istek): KasaHareketi => belgeOdemesiYaz(istek.db, kesen(istek), istek.govde, istek.simdi),
  )
}

function okumaYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/documents',
    { ...BELGE, sorgu: ListeSorgusu },
    ({ db, isletmeId, sorgu }): BelgelerYaniti => belgeler(db, isletmeId, sorgu),
  )
  yol.isletme(
    'GET',
    '/documents/usage',
    BELGE,
    ({ db, simdi, isletmeId }): BelgeKullanimi => ({
      used: kesilenSayisi(db, isletmeId, `${ayBasi(simdi)}-01`),
    }),
  )
  yol.isletme(
    'POST',
    '/documents/audit-export',
    { ...BELGE, sahip: true, govde: DenetimGovdesi },
    (istek) => {
      const detail = JSON.stringify(istek.govde)
      deftereYaz(istek.db, { ...kesen(istek), event: 'audit_export', detail }, istek.simdi)
    },
  )
}

// --- Documents and batches have the same calls, each on its own path

const YOL = { belge: '/documents/:id', toplu: '/document-batches/:id' } as const

function degisimYollari(yol: Yollar, tur: KagitTuru): void {
  const kagit = ({ db, isletmeId: shopId, yol }: Cagri) => kagitBul(db, { shopId, id: yol.id, tur })
  const oku = ({ db, isletmeId, yol }: Cagri): TradeDoc | TradeBatch =>
    tur === 'belge' ? belgeOku(db, isletmeId, yol.id) : topluOku(db, isletmeId, yol.id)

  yol.isletme('GET', YOL[tur], BELGE, oku)
  yol.isletme('GET', `${YOL[tur]}/files/:fileId`, BELGE, (istek): Dosya => {
    const { id: recordId } = oku(istek)
    const id = istek.yol.fileId ?? ''
    const dosya = muhurluDosya(istek.db, { id, recordId })
    const olay = { ...kesen(istek), event: 'file_read', recordId, detail: id } as const
    deftereYaz(istek.db, olay, istek.simdi)
    return dosya
  })

  yol.isletme('POST', `${YOL[tur]}/pdf`, { ...BELGE, enCokBayt: EN_BUYUK_DOSYA }, (istek) => {
    pdfBagla(istek.db, kagit(istek), istek.bayt, istek.simdi)
    return oku(istek)
  })
  yol.isletme('POST', `${YOL[tur]}/cancel`, { ...BELGE, govde: IptalGovdesi }, (istek) => {
    kagitIptalEt(istek, kagit(istek), istek.govde.reason)
    return oku(istek)
  })
  yol.isletme('DELETE', `${YOL[tur]}/id-photo`, BELGE, (istek) => {
    kimlikFotosunuSil(istek, kagit(istek))
    return oku(istek)
  })
}

function garantiYollari(yol: Yollar): void {
  const kagit = ({ db, isletmeId: shopId, yol }: Cagri) =>
    kagitBul(db, { shopId, id: yol.docId, tur: 'belge' })

  yol.isletme('GET', '/garanti', BELGE, ({ db, simdi, isletmeId }): GarantiSatiri[] =>
    surenGarantiler(db, isletmeId, simdi),
  )
  yol.isletme(
    'GET',
    '/garanti/belge/:docId',
    BELGE,
    (istek): SatisGarantiYaniti => ({
      warranty: belgeninGarantisi(istek.db, kagit(istek), istek.simdi),
    }),
  )
  yol.isletme(
    'POST',
    '/garanti/belge/:docId',
    { ...BELGE, govde: GarantiGovdesi },
    (istek): SatisGarantiYaniti => {
      garantiVer(istek.db, kagit(istek), istek.govde.days)
      return { warranty: belgeninGarantisi(istek.db, kagit(istek), istek.simdi) }
    },
  )
  yol.isletme(
    'GET',
    '/garanti/imei/:imeiBidx',
    BELGE,
    ({ db, simdi, isletmeId: shopId, yol: { imeiBidx } }): SatisGarantiYaniti => ({
      warranty: cihazinGarantisi(db, { shopId, imeiBidx }, simdi),
    }),
  )
}
