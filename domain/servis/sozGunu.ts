import { gunMu } from '../temel/gun'
import { tekBosluk } from '../temel/metin'

// Days on which something is expected: the customer's phone, or its return from another workshop.

/** Promised days end when shops close. */
export const sozZamani = (gun: string) => `${gun}T18:00:00+03:00`

/** What is wrong with a chosen day, or null. */
export function sozGunuHatasi(gun: string, bugun: string, okunmuyorsa: string): string | null {
  if (!gunMu(gun)) return okunmuyorsa
  return gun < bugun ? 'Geçmiş bir gün seçilemez.' : null
}

/** After how many days phones are expected back from another workshop. */
export const DIS_SERVIS_DONUS_GUNLERI = [3, 7, 14] as const

type DisServisDenetimi =
  | { ok: true; yer: string; donusAt: string }
  | { ok: false; hatalar: { yer?: string; donus?: string } }

/** `yer` names the workshop or its master. */
export function disServisDenetle(yer: string, donus: string, bugun: string): DisServisDenetimi {
  const yerAdi = tekBosluk(yer)
  const donusHatasi = sozGunuHatasi(donus, bugun, 'Beklenen dönüş gününü seçin.')
  const hatalar = {
    ...((yerAdi.length < 2 || yerAdi.length > 80) && {
      yer: 'Nereye gönderildiğini yazın (atölye ya da usta adı).',
    }),
    ...(donusHatasi && { donus: donusHatasi }),
  }
  return Object.keys(hatalar).length
    ? { ok: false, hatalar }
    : { ok: true, yer: yerAdi, donusAt: sozZamani(donus) }
}
