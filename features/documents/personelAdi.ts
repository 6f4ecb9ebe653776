import { jsonOku, kayitMi } from '@/domain'
import { tercih } from '@/session'

// Who issues documents on this phone, as each of its users has typed it last.

async function adlar(): Promise<Record<string, unknown>> {
  const kayitli = jsonOku((await tercih.oku('personelAdi')) ?? '{}')
  // A single name may lie here, and nobody knows whose.
  return kayitMi(kayitli) ? kayitli : {}
}

export async function personelAdiOku(kullaniciId: string): Promise<string> {
  const ad = (await adlar())[kullaniciId]
  return typeof ad === 'string' ? ad : ''
}

export async function personelAdiYaz(kullaniciId: string, ad: string): Promise<void> {
  await tercih.yaz('personelAdi', JSON.stringify({ ...(await adlar()), [kullaniciId]: ad }))
}
