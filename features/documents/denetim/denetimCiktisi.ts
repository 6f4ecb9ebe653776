import {
  auditCsv,
  auditReportHtml,
  type DenetimGirdisi,
  suAnIso,
  type TradeDocRow,
  todayIstanbul,
} from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import type { AcikKanal, Kanal } from '@/features/records'
import { pdfUret } from '@/platform/yazdir'
import { ApiHatasi, birKez, type Istemci, yol } from '@/session'
import { belgeleriOku, belgeOku, type Kagit, OKUMA_BOYU, topluOku } from '../kagitlar'
import { type Baski, pdfGirdisi, topluPdfGirdisi } from '../pdf'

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
  /** The numbers of documents whose content is damaged. */
  bozuk: string[]
}

/** How far an export has come: after a broken line the next try goes on from there. */
export interface YarimCikti {
  generatedAt: string
  pdfler: Uint8Array[]
  /** What stands in these files, without pictures: thousands of them fill a phone's memory. */
  hepsi: DenetimGirdisi[]
  bozuk: string[]
  /** The documents that these files were made of. */
  bitenler: readonly KagitYeri[]
  /** What was opened for the next file. */
  acilanlar: Map<string, AcilanKagit>
}

export const yeniCikti = (): YarimCikti => ({
  generatedAt: suAnIso(),
  pdfler: [],
  hepsi: [],
  bozuk: [],
  bitenler: [],
  acilanlar: new Map(),
})

/** Hears what is being done. If it throws, nobody waits for the result any more, and the work ends. */
type Ilerle = (asama: string) => void

/** Opens every document of some days and puts them on paper and into a table, all on this phone. */
export async function denetimHazirla(
  { anahtarla, ...kanal }: Pick<Kanal, 'api' | 'isletmeId' | 'anahtarla'>,
  { from, to }: DenetimAraligi,
  { baslik, metinler }: Baski,
  ilerle: Ilerle,
  cikti = yeniCikti(),
): Promise<DenetimCiktisi> {
  const { api, isletmeId } = kanal
  const israrliHat = { ...kanal, api: israrli(api) }
  const kagitlar = await araliktakiler(israrliHat, { from, to })
  // One of them may have been cancelled since.
  if (cikti.bitenler.some((kagit, sira) => kagitAdi(kagit) !== kagitAdi(kagitlar[sira]))) {
    Object.assign(cikti, yeniCikti())
  }
  const { generatedAt, pdfler, hepsi, bozuk, acilanlar } = cikti
  let bakilan = cikti.bitenler.length
  while (bakilan < kagitlar.length || pdfler.length === 0) {
    const { girdiler, bozuklar, sonraki } = await anahtarla((anahtarlik) =>
      bolumAc({ ...israrliHat, anahtarlik }, kagitlar, bakilan, acilanlar, ilerle),
    )
    const bolunur = pdfler.length > 0 || sonraki < kagitlar.length
    const bilgi = {
      from,
      to,
      generatedAt,
      skippedOld: sonraki - bakilan - girdiler.length - bozuklar.length,
      bozuk: bozuklar,
      bolum: bolunur ? pdfler.length + 1 : undefined,
    }
    const html = await auditReportHtml(baslik, bilgi, girdiler, metinler, async () => {
      ilerle('PDF hazırlanıyor')
      await ekranaFirsat()
    })
    pdfler.push(await pdfUret(html))
    hepsi.push(...girdiler.map((girdi) => ({ ...girdi, signatureDataUri: null })))
    bozuk.push(...bozuklar)
    bakilan = sonraki
    cikti.bitenler = kagitlar.slice(0, bakilan)
    acilanlar.clear()
  }

  const csv = new TextEncoder().encode(auditCsv(hepsi))
  ilerle('PDF hazırlanıyor')
  const kayit = { from, to, count: hepsi.length }
  await birKez(() => api.post(yol`/shops/${isletmeId}/documents/audit-export`, kayit))
  return {
    ad: `denetim-${from}-${to}`,
    pdfler,
    csv,
    sayi: hepsi.length,
    eski: kagitlar.length - hepsi.length - bozuk.length,
    bozuk,
  }
}

const ekranaFirsat = () => new Promise((devam) => setTimeout(devam))

/** Thousands of calls outlast many a connection. */
const israrli = (api: Istemci): Istemci => ({
  ...api,
  get: <Cevap>(adres: string) => birKez(() => api.get<Cevap>(adres)),
})

type KagitYeri = Pick<TradeDocRow, 'id' | 'deviceCount' | 'status'>

/** The same only while nobody has cancelled it. */
const kagitAdi = (kagit?: KagitYeri) => `${kagit?.id} ${kagit?.status}`

/** The shop's documents of these days, the oldest first. The server lists the newest first. */
async function araliktakiler(
  kanal: Pick<Kanal, 'api' | 'isletmeId'>,
  { from, to }: DenetimAraligi,
): Promise<KagitYeri[]> {
  const bulunanlar: KagitYeri[] = []
  let before: string | undefined
  for (;;) {
    const sayfa = await belgeleriOku(kanal, { before })
    for (const { id, deviceCount, createdAt, status } of sayfa) {
      const gun = todayIstanbul(createdAt)
      if (gun >= from && gun <= to && status !== 'purged') {
        bulunanlar.push({ id, deviceCount, status })
      }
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
  kanal: AcikKanal,
  kagitlar: readonly KagitYeri[],
  bas: number,
  acilmislar: Map<string, AcilanKagit>,
  ilerle: Ilerle,
): Promise<{ girdiler: DenetimGirdisi[]; bozuklar: string[]; sonraki: number }> {
  const girdiler: DenetimGirdisi[] = []
  const bozuklar: string[] = []
  let sonraki = bas
  let boy = 0
  while (sonraki < kagitlar.length && boy < EN_BUYUK_SAYFA) {
    const siradakiler = kagitlar.slice(sonraki, sonraki + AYNI_ANDA)
    const acilanlar = await Promise.all(
      siradakiler.map(async (kagit, sira) => {
        const ad = kagitAdi(kagit)
        const acilmis = acilmislar.get(ad)
        if (acilmis !== undefined) return acilmis
        ilerle(`${sonraki + sira + 1} / ${kagitlar.length} belge açılıyor`)
        const acilan = await kagitAc(kanal, kagit)
        acilmislar.set(ad, acilan)
        return acilan
      }),
    )
    for (const girdi of acilanlar) {
      if (!girdi) continue
      if ('bozuk' in girdi) {
        bozuklar.push(girdi.bozuk)
        continue
      }
      girdiler.push(girdi)
      boy += (girdi.signatureDataUri?.length ?? 0) + cihazSayisi(girdi) * CIHAZ_METNI
    }
    sonraki += siradakiler.length
  }
  return { girdiler, bozuklar, sonraki }
}

const cihazSayisi = (girdi: DenetimGirdisi) => ('lines' in girdi ? girdi.lines.length : 1)

interface BozukKagit {
  /** Its number. */
  bozuk: string
}

/** Null for a document that was sealed under a key which the shop has given up. */
type AcilanKagit = DenetimGirdisi | BozukKagit | null

async function kagitAc(kanal: AcikKanal, { id, deviceCount }: KagitYeri): Promise<AcilanKagit> {
  if (deviceCount === null) {
    const belge = await belgeOku(kanal, id)
    return acilirsa(kanal.anahtarlik, belge, () => pdfGirdisi(kanal, belge))
  }
  const toplu = await topluOku(kanal, id)
  return acilirsa(kanal.anahtarlik, toplu, () => topluPdfGirdisi(kanal, toplu))
}

/** One document that doesn't open costs none of the others. */
async function acilirsa<Girdi>(
  anahtarlik: Anahtarlik,
  { docNo, encPayload }: Kagit,
  ac: () => Promise<Girdi>,
): Promise<Girdi | BozukKagit | null> {
  try {
    return await ac()
  } catch (hata) {
    if (encPayload && anahtarlik.eskiMi(encPayload)) return null
    if (hata instanceof ApiHatasi) throw hata
    // This fails on a phone that lacks a key of the shop: then nothing tells that the document is damaged.
    void anahtarlik.surum
    return { bozuk: docNo }
  }
}
