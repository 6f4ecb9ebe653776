import type { TlTutar } from '../temel/bicim'
import { gunKaydir, gunMu } from '../temel/gun'
import { type KisiIcerigi, type KisiYazisi, kisiOku } from '../temel/kisi'
import { EN_COK_TUTAR, tlSayi, tlYaz, tutarOku } from '../temel/para'
import { KAPORA_EN_UZUN_GUN } from './kapora'

/** As typed, apart from the last day. */
export interface KaporaFormu extends Required<KisiYazisi> {
  kapora: string
  fiyat: string
  sonGun: string
}

export interface KaporaFormuSonucu {
  hatalar: Partial<Record<keyof KaporaFormu, string>>
  govde: { depositTry: TlTutar; priceTry: TlTutar | null; dueOn: string } | null
  /** To be sealed, apart from what the server may read. */
  icerik: KisiIcerigi | null
}

export const KAPORA_SON_GUN_HATASI = `Son gün bugün ile ${KAPORA_EN_UZUN_GUN} gün sonrası arasında olmalı.`
export const KAPORA_FIYAT_AZ = 'Fiyat kaporadan az olamaz.'

export const kaporaSonGunu = (gun: string, bugun: string) =>
  gunMu(gun) && gun >= bugun && gun <= gunKaydir(bugun, KAPORA_EN_UZUN_GUN)

export function kaporaFormu(
  { kapora, fiyat, sonGun, ...kisi }: KaporaFormu,
  bugun: string,
): KaporaFormuSonucu {
  const depositTry = tutarOku(kapora)
  const fiyatHatasi = fiyat.trim() && yanlisFiyat(fiyat, depositTry)
  const { hatalar: kisiHatalari, icerik } = kisiOku(kisi)
  const hatalar: KaporaFormuSonucu['hatalar'] = {
    ...kisiHatalari,
    ...(!depositTry && { kapora: 'Kapora tutarını yazın (0,01 – 10.000.000 ₺).' }),
    ...(fiyatHatasi && { fiyat: fiyatHatasi }),
    ...(!kaporaSonGunu(sonGun, bugun) && { sonGun: KAPORA_SON_GUN_HATASI }),
  }
  if (!depositTry || !icerik || Object.keys(hatalar).length) {
    return { hatalar, govde: null, icerik: null }
  }
  const okunan = tlSayi(fiyat)
  return {
    hatalar,
    govde: { depositTry, priceTry: okunan && tlYaz(okunan), dueOn: sonGun },
    icerik,
  }
}

function yanlisFiyat(yazilan: string, depositTry: TlTutar | null): string | undefined {
  const fiyat = tlSayi(yazilan)
  if (!fiyat?.lte(EN_COK_TUTAR)) return 'Fiyatı yazın ya da boş bırakın.'
  return depositTry && fiyat.lt(depositTry) ? KAPORA_FIYAT_AZ : undefined
}
