import type { Gelen } from '../temel/gelen'
import type { Zaman } from '../temel/istanbul'
import { jsonOku, kayitMi } from '../temel/kayit'
import { kirp } from '../temel/metin'
import type { ServisDurumu } from './durum'
import { type DurumFormu, type DurumSartlari, durumFormuDenetle } from './durumFormu'
import {
  SERVIS_TESLIM_SURUMU,
  type ServisKalemi,
  type ServisKaydi,
  type ServisTeslimKaydi,
} from './kayit'
import { acikKalemler } from './ucret/kalem'

// The phone goes back: what whoever takes it declares, and the record that the shop keeps of it.

const TESLIM_BEYANI = 'Cihazımı teslim aldım; çalıştığını kontrol ettim.'
const IADE_BEYANI = 'Cihazımı tamir edilmeden, bıraktığım hâliyle geri aldım.'

export function servisTeslimBeyani(durum: Gelen<ServisDurumu>): string {
  return durum === 'teslim_edildi' ? TESLIM_BEYANI : IADE_BEYANI
}

/**
 * All that the delivery record of this form would say above the signature. Null while something can't be
 * read. The lent phone, the payment and the note to the customer don't stand there.
 */
export function servisTeslimKonusu(
  form: DurumFormu,
  sartlar: Omit<DurumSartlari, 'usdTry' | 'kasa'>,
  items: readonly ServisKalemi[],
): string | null {
  const { ok, ...adimlar } = durumFormuDenetle(
    { ...form, yedekAlindi: true, imza: null, odeme: 'yok', not: '' },
    { ...sartlar, usdTry: '1', kasa: false },
  )
  return ok ? JSON.stringify([adimlar, acikKalemler(items)]) : null
}

const SERVIS_TESLIM_SURESI_MS = 7 * 86_400_000

/** Whether a closed repair can still get the record that it lacks. */
export function servisTeslimSuresiVar(
  { deliveredAt, updatedAt }: Pick<ServisKaydi, 'deliveredAt' | 'updatedAt'>,
  simdi: Zaman,
): boolean {
  const kapanis = Date.parse(deliveredAt ?? updatedAt)
  return new Date(simdi).getTime() - kapanis < SERVIS_TESLIM_SURESI_MS
}

export function servisTeslimBayt({ alan, imza }: ServisTeslimKaydi): Uint8Array {
  return new TextEncoder().encode(JSON.stringify({ v: SERVIS_TESLIM_SURUMU, alan, imza }))
}

const EN_UZUN_AD = 80
const PNG = 'data:image/png;base64,'

/** Null when the file holds no such record. One bad field costs only that field. */
export function servisTeslimOku(bayt: Uint8Array): ServisTeslimKaydi | null {
  const kayit = jsonOku(new TextDecoder().decode(bayt))
  if (!kayitMi(kayit) || kayit.v !== SERVIS_TESLIM_SURUMU) return null
  const { alan, imza } = kayit
  return {
    v: SERVIS_TESLIM_SURUMU,
    alan: (typeof alan === 'string' && kirp(alan.trim(), EN_UZUN_AD)) || null,
    imza: typeof imza === 'string' && imza.startsWith(PNG) ? imza : null,
  }
}
