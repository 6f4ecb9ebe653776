/**
 * Temporary files are object addresses of the page. The documents folder is the browser's cache
 * storage or, on Node, where tests run, a map that ends with the process.
 */

export async function dosyaOku(adres: string): Promise<Uint8Array> {
  return new Uint8Array(await (await fetch(adres)).arrayBuffer())
}

export async function dosyaBoyu(adres: string): Promise<number> {
  return (await (await fetch(adres)).blob()).size
}

export async function dosyaSil(adres: string): Promise<void> {
  URL.revokeObjectURL(adres)
}

export const secimiSil = dosyaSil

/** They end with the page. */
export async function kalanSecimleriSil(): Promise<void> {}

export const sonCekilen = (): string | null => null

export async function paylasilanYaz(_ad: string, bayt: Uint8Array): Promise<string> {
  return URL.createObjectURL(new Blob([bayt as BlobPart]))
}

/** They end with the page. */
export async function paylasilanlariSil(): Promise<void> {}

const bellek = new Map<string, Uint8Array>()

type Kutu = {
  adresler(): Promise<string[]>
  oku(adres: string): Promise<Uint8Array | null>
  yaz(adres: string, bayt: Uint8Array): Promise<void>
  sil(adres: string): Promise<void>
  zaman(adres: string): Promise<string | null>
}

const bellekKutusu: Kutu = {
  adresler: async () => [...bellek.keys()],
  oku: async (adres) => bellek.get(adres) ?? null,
  yaz: async (adres, bayt) => void bellek.set(adres, bayt),
  sil: async (adres) => void bellek.delete(adres),
  zaman: async () => null,
}

const ac = () => caches.open('belgeler')

const tarayiciKutusu: Kutu = {
  adresler: async () => (await (await ac()).keys()).map(({ url }) => new URL(url).pathname),
  async oku(adres) {
    const kayit = await (await ac()).match(adres)
    return kayit ? new Uint8Array(await kayit.arrayBuffer()) : null
  },
  async yaz(adres, bayt) {
    const headers = { 'Last-Modified': new Date().toISOString() }
    await (await ac()).put(adres, new Response(bayt as BodyInit, { headers }))
  },
  async zaman(adres) {
    const kayit = await (await ac()).match(adres)
    return kayit?.headers.get('Last-Modified') ?? null
  },
  sil: async (adres) => void (await (await ac()).delete(adres)),
}

const kutu = typeof caches === 'undefined' ? bellekKutusu : tarayiciKutusu

const klasorAdresi = (klasor: string) => `/belgeler/${klasor}/`

export async function belgeAdlari(klasor: string): Promise<string[]> {
  const on = klasorAdresi(klasor)
  const adresler = await kutu.adresler()
  return adresler.flatMap((adres) => (adres.startsWith(on) ? [adres.slice(on.length)] : []))
}

export function belgeOku(klasor: string, ad: string): Promise<Uint8Array | null> {
  return kutu.oku(klasorAdresi(klasor) + ad)
}

export async function belgeZamani(klasor: string, ad: string): Promise<number> {
  const zaman = await kutu.zaman(klasorAdresi(klasor) + ad)
  return zaman === null ? Date.now() : Date.parse(zaman)
}

export function belgeYaz(klasor: string, ad: string, bayt: Uint8Array): Promise<void> {
  return kutu.yaz(klasorAdresi(klasor) + ad, bayt)
}

export function belgeSil(klasor: string, ad: string): Promise<void> {
  return kutu.sil(klasorAdresi(klasor) + ad)
}

export async function belgeTasi(klasor: string, eski: string, yeni: string): Promise<void> {
  const bayt = await belgeOku(klasor, eski)
  if (!bayt) throw new Error('dosya_yok')
  await belgeYaz(klasor, yeni, bayt)
  await belgeSil(klasor, eski)
}
