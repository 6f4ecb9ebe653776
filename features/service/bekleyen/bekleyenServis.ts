import { BOS_YENI_SERVIS, eksigiTamamla, suAn, type YeniServis } from '@/domain'
import {
  bekleyenOku,
  bekleyenSil,
  bekleyenYaz,
  type Kanal,
  yoldakiBitince,
  yoldaTut,
} from '@/features/records'
import { cevapsiz } from '@/session'
import { servisAc, servisBul } from '../sorgular'

// Repairs that the server may not have yet. They wait on the phone, sealed, and are sent once.

/** A form that was left before anybody saved it. Nothing of it is sent. */
export const YARIM_SERVIS = 'yarimServis' as const

/** With a `donem`, the form that is open then still sends it itself. */
export function servisBeklet(
  { kullaniciId, isletmeId }: Kanal,
  yeni: YeniServis,
  donem?: string,
): Promise<void> {
  const { id, cihaz: etiket } = yeni
  const ozet = { id, tur: 'servis', alt: null, etiket, zaman: suAn(), donem } as const
  return bekleyenYaz(kullaniciId, isletmeId, ozet, yeni)
}

class Silindi extends Error {}

/** Fails once the user has deleted what waited: nobody wants it opened any more. */
export async function silinmemisOlmali({ kullaniciId, isletmeId }: Kanal, id: string) {
  if (!(await bekleyenOku(kullaniciId, isletmeId, id))) throw new Silindi()
}

export async function bekleyenServisGonder(kanal: Kanal, id: string): Promise<void> {
  try {
    await yoldaTut(id, gonder(kanal, id))
  } catch (hata) {
    if (!(hata instanceof Silindi)) throw hata
  }
}

/** An earlier attempt may have reached the server, so that is asked first. */
async function gonder(kanal: Kanal, id: string): Promise<void> {
  const { kullaniciId, isletmeId } = kanal
  const kayit = await bekleyenOku<YeniServis>(kullaniciId, isletmeId, id)
  if (!kayit) return
  if (!(await servisBul(kanal, id))) {
    const bos = { ...BOS_YENI_SERVIS, id, cihaz: kayit.ozet.etiket }
    await servisAc(kanal, eksigiTamamla(kayit.veri, bos), () => silinmemisOlmali(kanal, id))
  }
  await bekleyenSil(kullaniciId, isletmeId, id)
}

/** What became of a repair that was deleted here. */
type SilmeSonucu = 'silindi' | 'gitmis' | 'bilinmiyor'

/** Call this once it is deleted: a try may have been on its way, or an earlier one have lost its answer. */
export async function silinenServiseBak(kanal: Kanal, id: string): Promise<SilmeSonucu> {
  await yoldakiBitince(id)
  try {
    return (await servisBul(kanal, id)) ? 'gitmis' : 'silindi'
  } catch (hata) {
    if (cevapsiz(hata)) return 'bilinmiyor'
    throw hata
  }
}
