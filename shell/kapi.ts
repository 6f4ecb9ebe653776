import type { Gelen, Izin } from '@/domain'
import type { RotaKaydi } from './rotalar'

/** What a member may do in the chosen shop. */
export interface UyeBaglami {
  rol: Gelen<string> | null | undefined
  moduller: readonly string[]
  izinler: readonly Izin[]
}

type KapiKarari = { acik: true } | { acik: false; neden: string; modul?: string }

/** Whether a member may open a shop screen. The module comes first: its answer is the useful one. */
export function ekranKarari(
  { modul, sadeceSahip, izin }: RotaKaydi,
  { rol, moduller, izinler }: UyeBaglami,
): KapiKarari {
  if (modul && !moduller.includes(modul)) {
    return { acik: false, neden: 'Bu özellik işletmenizde açık değil.', modul }
  }
  if (sadeceSahip && rol !== 'owner') {
    return { acik: false, neden: 'Bu ekranı yalnız işletme sahibi açabilir.' }
  }
  if (izin && !izin.some((anahtar) => izinler.includes(anahtar))) {
    return { acik: false, neden: 'İşletme sahibi size bu izni vermedi.' }
  }
  return { acik: true }
}
