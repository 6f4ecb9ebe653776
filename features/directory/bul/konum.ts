import type { Konum } from '@/domain'
import {
  type KonumIzni,
  konumIzni,
  konumIzniIste,
  konumuAc,
  simdikiKonum,
  sonKonum,
} from '@/platform/konum'
import { ayarlariAc } from '@/platform/tarayici'
import { enCok } from '@/session'

/** How a screen begins that would like to know where the user is, without asking for it yet. */
export function konumBaslangici({
  verildi,
  sorulabilir,
  ilSecildi,
}: KonumIzni & { ilSecildi: boolean }): 'al' | 'aciklama' | 'il' {
  if (verildi) return 'al'
  return sorulabilir && !ilSecildi ? 'aciklama' : 'il'
}

/** What the user's wish to use the position leads to. */
export function konumIstegi({ verildi, sorulabilir }: KonumIzni): 'al' | 'sor' | 'ayarlar' {
  if (verildi) return 'al'
  return sorulabilir ? 'sor' : 'ayarlar'
}

const YENI_MS = 10 * 60_000
const BEKLEME_MS = 8000

interface BulunanKonum {
  konum: Konum
  /** From longer ago, as the phone couldn't tell where it is now. */
  eski: boolean
}

/** Where the phone is, once it may tell. Null when it can't. */
export async function konumuBul(): Promise<BulunanKonum | null> {
  try {
    const konum = (await sonKonum(YENI_MS)) ?? (await enCok(BEKLEME_MS, simdikiKonum()))
    return { konum, eski: false }
  } catch {
    const konum = await sonKonum().catch(() => null)
    return konum && { konum, eski: true }
  }
}

/**
 * Where the phone is, for a screen that may use it. Whoever has asked for that may be led through the system's
 * questions, or to its settings.
 */
export async function konumuAl(istendi: boolean): Promise<Konum | null> {
  try {
    const istek = konumIstegi(await konumIzni())
    if (istek === 'ayarlar') {
      if (istendi) await ayarlariAc()
      return null
    }
    if (istek === 'sor' && !(istendi && (await konumIzniIste()).verildi)) return null
    if (istendi) await konumuAc()
  } catch {
    // The permission can't be read. The position may still come.
  }
  return (await konumuBul())?.konum ?? null
}
