/**
 * Reads what comes back for a call as the table of calls has it, and gives it one form: servers leave out
 * what is empty or null, and write ids and amounts in ways of their own. Whatever isn't a reply of the shop
 * server, such as a host's page or the sign-in of a café's network, counts as none.
 */
import { type Alan, CAGRILAR, cagriBul } from '@/contract/metinler'
import { jsonOku, uuidHali } from '@/domain'
import { type AlanHatasi, ApiHatasi } from './apiHatasi'

export interface GelenCevap {
  durum: number
  /** What the head says that it is. */
  tur: string
  /** Null where it is something else. */
  json: string | null
  bayt: Uint8Array
}

/** `geldi` hears of each part, and what there is of a JSON text by then. */
export async function govdeyiAl(
  cevap: Response,
  geldi: (json: string | null) => void,
): Promise<GelenCevap> {
  const tur = cevap.headers.get('content-type') ?? ''
  const parcalar: Uint8Array[] = []
  const cozucu = new TextDecoder()
  let json = tur.includes('json') ? '' : null
  // A reply without a body has none to read.
  const okuyucu = cevap.status === 204 ? null : cevap.body?.getReader()
  for (let parca = await okuyucu?.read(); parca?.value; parca = await okuyucu?.read()) {
    if (json === null) parcalar.push(parca.value)
    else json += cozucu.decode(parca.value, { stream: true })
    geldi(cevap.ok ? json : null)
  }
  if (json !== null) json += cozucu.decode()
  return { durum: cevap.status, tur, json, bayt: birlestir(parcalar) }
}

function birlestir(parcalar: readonly Uint8Array[]): Uint8Array {
  const tamami = new Uint8Array(parcalar.reduce((boy, parca) => boy + parca.length, 0))
  let yer = 0
  for (const parca of parcalar) {
    tamami.set(parca, yer)
    yer += parca.length
  }
  return tamami
}

const listedeki = (yontem: string, yol: string) =>
  cagriBul(CAGRILAR, yontem, yol.replace(/\?.*/, ''))?.cevap ?? null

/** What a call gives; fails with what the server, or whoever answered in its place, said. */
export function cevabiOku(
  yontem: string,
  yol: string,
  { durum, tur, json, bayt }: GelenCevap,
): unknown {
  const deger = json === null ? undefined : jsonOku(json)
  const yabanci = bayt.length > 0 || (Boolean(json) && deger === undefined)
  if (durum < 200 || durum > 299) {
    // A gateway in front of the server refuses what is too large with a page of its own.
    throw yabanci && durum !== 413 ? cevapDegil(durum) : sunucuHatasi(durum, deger)
  }
  const beklenen = listedeki(yontem, yol)
  if (!beklenen) {
    if (yabanci) throw cevapDegil(durum)
    return deger
  }
  if (beklenen === 'dosya') {
    if (!bayt.length || tur.includes('html')) throw cevapDegil(durum)
    return bayt
  }
  const tam = deger === undefined ? undefined : tamHali(deger, beklenen)
  if (Array.isArray(tam) !== (beklenen.tur === 'liste') || !yeterli(tam, beklenen)) {
    throw cevapDegil(durum)
  }
  return tam
}

/** The full form of a part of what is read from there. */
export function tamamla<Deger>(yol: string, deger: Deger): Deger {
  const beklenen = listedeki('GET', yol)
  return beklenen && beklenen !== 'dosya' ? (tamHali(deger, beklenen) as Deger) : deger
}

const GECICI_DURUMLAR = [502, 503, 504]

/** Somebody else answered, or the server is going down: the call may have got through or not. */
const cevapDegil = (durum: number) =>
  new ApiHatasi(
    GECICI_DURUMLAR.includes(durum) ? durum : 503,
    'sunucu_gecici',
    'Sunucu şu an yanıt vermiyor. Birkaç saniye sonra tekrar deneyin.',
  )

interface HataGovdesi {
  error?: { code?: string; message?: string; fields?: AlanHatasi[] | null }
}

function sunucuHatasi(durum: number, govde: unknown): ApiHatasi {
  if (!govde && GECICI_DURUMLAR.includes(durum)) return cevapDegil(durum)
  const hata = (govde as HataGovdesi | null | undefined)?.error
  return new ApiHatasi(
    durum,
    hata?.code ?? 'sunucu_hatasi',
    hata?.message ??
      (durum === 413
        ? 'Dosya çok büyük. Daha küçük bir dosya seçin.'
        : 'Beklenmeyen bir hata oluştu.'),
    hata?.fields ?? [],
  )
}

const HERHANGI: Alan = { tur: 'deger', sart: false, eksilir: false, alanlar: '*' }

function tamHali(deger: unknown, alan: Alan): unknown {
  if (deger === null || deger === undefined) {
    if (alan.eksilir) return undefined
    return alan.tur === 'liste' ? [] : null
  }
  if (alan.tur === 'tutar') return tutarHali(deger)
  if (typeof deger === 'string') return uuidHali(deger)
  if (typeof deger !== 'object') return deger
  if (Array.isArray(deger)) {
    const oge: Alan = { ...alan, tur: 'deger', eksilir: false }
    return deger.map((biri) => tamHali(biri, oge))
  }
  const kayit = deger as Record<string, unknown>
  const { alanlar } = alan
  if (alanlar === '*') for (const ad in kayit) kayit[ad] = tamHali(kayit[ad], HERHANGI)
  else {
    for (const [ad, alani] of alanlar) {
      const tam = tamHali(kayit[ad], alani)
      if (tam !== kayit[ad]) kayit[ad] = tam
    }
  }
  return kayit
}

/** "150", 150 and "150.0000" as "150.00". What is no such amount stays. */
function tutarHali(deger: unknown): unknown {
  const [, tam, kesir = ''] = /^(-?\d+)(?:\.(\d+))?$/.exec(String(deger)) ?? []
  if (!tam || /[1-9]/.test(kesir.slice(2))) return deger
  return `${tam}.${kesir.slice(0, 2).padEnd(2, '0')}`
}

/** Whether a reply has what it is for. */
function yeterli(deger: unknown, { tur, alanlar }: Alan): boolean {
  if (tur !== 'kayit') return true
  if (typeof deger !== 'object' || !deger) return false
  if (alanlar === '*') return true
  const kayit = deger as Record<string, unknown>
  return [...alanlar].every(([ad, alan]) => {
    const icerik = kayit[ad] ?? null
    return icerik === null ? !alan.sart : yeterli(icerik, alan)
  })
}
