import { fmtAdet } from '../temel/bicim'
import type { AgNabzi } from './cevaplar'

const AZ = 'Az'

interface Olcu {
  anahtar: keyof Pick<AgNabzi, 'members' | 'lookups7d' | 'reportsActive'>
  etiket: string
}

/** The card that shows how lively the network is in a province. */
export const AG_CANLILIK = {
  baslik: (il: string) => `${il} ağı`,
  olcu: [
    { anahtar: 'members', etiket: 'Üye varnocu' },
    { anahtar: 'lookups7d', etiket: 'IMEI sorgusu, 7 gün' },
    { anahtar: 'reportsActive', etiket: 'Yayında bildirim' },
  ] satisfies Olcu[],
  az: AZ,
  not: (n: number) =>
    `En az ${n} ayrı dükkândan gelmeyen sayı "${AZ}" yazar. Kişisel bilgi gösterilmez.`,
  davet: 'İlinizdeki varnocuları davet ettikçe ağ güçlenir.',
}

export function canlilikDegeri(n: number | null): string {
  return n === null ? AZ : fmtAdet(n)
}
