import { jsonOku, kayitMi, suAn } from '@/domain'
import { tercih } from '@/session'

// The tracking messages that this phone has sent. The server tells only of those that shops write themselves.

interface TakipSmsi {
  kayitId: string
  /** How many statuses the repair had had by then. */
  olay: number
  an: number
  /** No answer came: it may not have gone out. */
  belirsiz: boolean
}

/** The phone's store is made for short texts. */
const EN_COK = 40

async function hepsi(): Promise<TakipSmsi[]> {
  const kayitli = jsonOku((await tercih.oku('takipSmsleri')) ?? '[]')
  if (!Array.isArray(kayitli)) return []
  return kayitli
    .filter(kayitMi)
    .flatMap(({ kayitId, olay, an, belirsiz }) =>
      typeof kayitId === 'string' && typeof olay === 'number' && typeof an === 'number'
        ? { kayitId, olay, an, belirsiz: belirsiz === true }
        : [],
    )
}

/** The newest first. */
export const takipSmsleriOku = async (kayitId: string): Promise<TakipSmsi[]> =>
  (await hepsi()).filter((sms) => sms.kayitId === kayitId)

export async function takipSmsiYaz(sms: Omit<TakipSmsi, 'an'>): Promise<void> {
  const hatirlanan = [{ ...sms, an: suAn() }, ...(await hepsi())].slice(0, EN_COK)
  await tercih.yaz('takipSmsleri', JSON.stringify(hatirlanan))
}
