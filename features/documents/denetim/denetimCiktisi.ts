import {
  auditCsv,
  auditReportHtml,
  type DenetimGirdisi,
  type MetinBasliklari,
  type ShopHeader,
  type TradeBatch,
  type TradeDoc,
  type TradeDocRow,
  todayIstanbul,
} from '@/domain'
import { type Anahtarlik, pdfUret } from '@/features/keys'
import type { Anahtarla } from '@/features/records'
import { cevapsiz, type Istemci, yazVeBak, yol } from '@/session'
import { type BelgeSuzgeci, belgeleriOku, OKUMA_BOYU } from '../liste/belgeOku'
import { type PdfOrtami, pdfGirdisi, topluPdfGirdisi } from '../pdf'

export interface DenetimAraligi {
  /** The first day and the last. */
  from: string
  to: string
}

export interface DenetimCiktisi {
  ad: string
  /** One file, or several where the documents are too many for one. */
  pdfler: Uint8Array[]
  csv: Uint8Array
  sayi: number
  /** Documents that no phone can open since the shop's keys were reset. */
  eski: number
}

interface Ortam {
  api: Istemci
  isletmeId: string
  anahtarla: Anahtarla
  /** Hears what is being done. If it throws, nobody waits for the result any more, and the work ends. */
  ilerle: (asama: string) => void
}

interface Baski {
  baslik: ShopHeader
  metinler: MetinBasliklari
}

/** Opens every document of some days and puts them on paper and into a table, all on this phone. */
export async function denetimHazirla(
  { api: istemci, isletmeId, anahtarla, ilerle }: Ortam,
  { from, to }: DenetimAraligi,
  { baslik, metinler }: Baski,
): Promise<DenetimCiktisi> {
  const api = israrli(istemci)
  const kagitlar = await araliktakiler(api, isletmeId, { from, to })
  const generatedAt = new Date().toISOString()
  const pdfler: Uint8Array[] = []
  const hepsi: DenetimGirdisi[] = []
  let bakilan = 0
  do {
    const { girdiler, sonraki } = await anahtarla((anahtarlik) =>
      bolumAc({ api, anahtarlik, isletmeId }, kagitlar, bakilan, ilerle),
    )
    const bolunur = pdfler.length > 0 || sonraki < kagitlar.length
    const bilgi = {
      from,
      to,
      generatedAt,
      skippedOld: sonraki - bakilan - girdiler.length,
      bolum: bolunur ? pdfler.length + 1 : undefined,
    }
    const html = await auditReportHtml(baslik, bilgi, girdiler, metinler, async () => {
      ilerle('PDF hazırlanıyor')
      await ekranaFirsat()
    })
    pdfler.push(await pdfUret(html))
    // The table needs no pictures, and thousands of them fill a phone's memory.
    hepsi.push(...girdiler.map((girdi) => ({ ...girdi, signatureDataUri: null })))
    bakilan = sonraki
  } while (bakilan < kagitlar.length)

  const csv = new TextEncoder().encode(auditCsv(hepsi))
  ilerle('PDF hazırlanıyor')
  const kayit = { from, to, count: hepsi.length }
  await israrla(() => istemci.post(yol`/shops/${isletmeId}/documents/audit-export`, kayit))
  return {
    ad: `denetim-${from}-${to}`,
    pdfler,
    csv,
    sayi: hepsi.length,
    eski: kagitlar.length - hepsi.length,
  }
}

const ekranaFirsat = () => new Promise((devam) => setTimeout(devam))

/** Asks again when no answer came: thousands of calls outlast many a connection. */
const israrla = <Cevap>(iste: () => Promise<Cevap>) =>
  yazVeBak(iste, async (hata) => (cevapsiz(hata) ? iste() : undefined))

const israrli = (api: Istemci): Istemci => ({
  ...api,
  get: <Cevap>(adres: string) => israrla(() => api.get<Cevap>(adres)),
})

type Kagit = Pick<TradeDocRow, 'id' | 'deviceCount'>

const HEPSI: BelgeSuzgeci = { kind: null, from: null, to: null }

/** The shop's documents of these days, the oldest first. The server lists the newest first. */
async function araliktakiler(
  api: Istemci,
  isletmeId: string,
  { from, to }: DenetimAraligi,
): Promise<Kagit[]> {
  const bulunanlar: Kagit[] = []
  let before: string | null = null
  for (;;) {
    const sayfa: TradeDocRow[] = await belgeleriOku(api, isletmeId, HEPSI, before)
    for (const { id, deviceCount, createdAt, status } of sayfa) {
      const gun = todayIstanbul(createdAt)
      if (gun >= from && gun <= to && status !== 'purged') bulunanlar.push({ id, deviceCount })
    }
    const enEski = sayfa[OKUMA_BOYU - 1]
    if (!enEski || todayIstanbul(enEski.createdAt) < from) return bulunanlar.reverse()
    before = enEski.createdAt
  }
}

/** Android prints a page of more than 15 MB blank. */
const EN_BUYUK_SAYFA = 10_000_000
const CIHAZ_METNI = 8000
const AYNI_ANDA = 4

/** Opens documents from `bas` on, as many as fit into one file, and tells with which the next one begins. */
async function bolumAc(
  ortam: PdfOrtami,
  kagitlar: readonly Kagit[],
  bas: number,
  ilerle: Ortam['ilerle'],
): Promise<{ girdiler: DenetimGirdisi[]; sonraki: number }> {
  const girdiler: DenetimGirdisi[] = []
  let sonraki = bas
  let boy = 0
  while (sonraki < kagitlar.length && boy < EN_BUYUK_SAYFA) {
    const siradakiler = kagitlar.slice(sonraki, sonraki + AYNI_ANDA)
    const acilanlar = await Promise.all(
      siradakiler.map((kagit, sira) => {
        ilerle(`${sonraki + sira + 1} / ${kagitlar.length} belge açılıyor`)
        return kagitAc(ortam, kagit)
      }),
    )
    for (const girdi of acilanlar) {
      if (!girdi) continue
      girdiler.push(girdi)
      boy += (girdi.signatureDataUri?.length ?? 0) + cihazSayisi(girdi) * CIHAZ_METNI
    }
    sonraki += siradakiler.length
  }
  return { girdiler, sonraki }
}

const cihazSayisi = (girdi: DenetimGirdisi) => ('lines' in girdi ? girdi.lines.length : 1)

/** Null for a document that was sealed under a key which the shop has given up. */
async function kagitAc(ortam: PdfOrtami, kagit: Kagit): Promise<DenetimGirdisi | null> {
  const { api, anahtarlik, isletmeId } = ortam
  if (kagit.deviceCount === null) {
    const belge = await api.get<TradeDoc>(yol`/shops/${isletmeId}/documents/${kagit.id}`)
    return eskiyseYok(anahtarlik, belge, () => pdfGirdisi(ortam, belge))
  }
  const toplu = await api.get<TradeBatch>(yol`/shops/${isletmeId}/document-batches/${kagit.id}`)
  return eskiyseYok(anahtarlik, toplu, () => topluPdfGirdisi(ortam, toplu))
}

async function eskiyseYok<Girdi>(
  anahtarlik: Anahtarlik,
  { encPayload }: TradeDoc | TradeBatch,
  ac: () => Promise<Girdi>,
): Promise<Girdi | null> {
  try {
    return await ac()
  } catch (hata) {
    if (encPayload && anahtarlik.eskiMi(encPayload)) return null
    throw hata
  }
}
