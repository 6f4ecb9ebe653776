import type { YeniServis } from '@/domain'
import { bekleyenOku, bekleyenSil, bekleyenYaz, type Kanal } from '@/features/records'
import { servisAc, servisBul } from '../sorgular'

// Repairs that came in while there was no network. They wait on the phone, sealed, and are sent once.

export function servisBeklet({ kullaniciId, isletmeId }: Kanal, yeni: YeniServis): Promise<void> {
  const { id, cihaz: etiket } = yeni
  const ozet = { id, tur: 'servis', alt: null, etiket, zaman: Date.now() } as const
  return bekleyenYaz(kullaniciId, isletmeId, ozet, yeni)
}

/** An earlier attempt may have reached the server, so that is asked first. */
export async function bekleyenServisGonder(kanal: Kanal, id: string): Promise<void> {
  const { kullaniciId, isletmeId } = kanal
  const kayit = await bekleyenOku<YeniServis>(kullaniciId, isletmeId, id)
  if (!kayit) return
  if (!(await servisBul(kanal, id))) await servisAc(kanal, kayit.veri)
  await bekleyenSil(kullaniciId, isletmeId, id)
}
