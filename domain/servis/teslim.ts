import type { Gelen } from '../temel/gelen'
import type { Zaman } from '../temel/istanbul'
import { jsonOku, kayitMi } from '../temel/kayit'
import { kirp } from '../temel/metin'
import type { ServisDurumu } from './durum'
import {
  type DurumFormu,
  type DurumSartlari,
  durumFormuDenetle,
  gecerliUcret,
  kalacakUcret,
} from './durumFormu'
import {
  SERVIS_TESLIM_SURUMU,
  type ServisKalemi,
  type ServisKaydi,
  type ServisTeslimKaydi,
} from './kayit'
import { kalemSatirTutari, takilanKalemler } from './ucret/kalem'

// The phone goes back: what whoever takes it declares, and the record that the shop keeps of it.

const TESLIM_BEYANI = 'Cihazımı teslim aldım; çalıştığını kontrol ettim.'
const IADE_BEYANI = 'Cihazımı tamir edilmeden, bıraktığım hâliyle geri aldım.'

export function servisTeslimBeyani(durum: Gelen<ServisDurumu>): string {
  return durum === 'teslim_edildi' ? TESLIM_BEYANI : IADE_BEYANI
}

/** What the delivery record says of the repair above the signature, which holds for nothing else. */
export function servisTeslimSartlari(
  kayit: Pick<ServisKaydi, 'status' | 'priceFinalTry' | 'warrantyDays' | 'items'>,
): string {
  const { status, priceFinalTry, warrantyDays } = kayit
  // An item that was just added stands last until the server tells its place.
  const kalemler = takilanKalemler(kayit)
    .map((kalem) => JSON.stringify([kalem.label, kalem.qty, kalemSatirTutari(kalem)]))
    .sort()
  return JSON.stringify([status, Number(priceFinalTry ?? 0), warrantyDays ?? 0, kalemler])
}

/** The same for a form that closes the repair, with who takes the phone. Null while something can't be read. */
export function servisTeslimKonusu(
  form: DurumFormu,
  sartlar: Omit<DurumSartlari, 'usdTry' | 'kasa'>,
  items: ServisKalemi[],
): string | null {
  const denetim = durumFormuDenetle(
    { ...form, yedekAlindi: true },
    { ...sartlar, usdTry: '1', kasa: false },
  )
  if (!denetim.ok) return null
  const { govde, icerik, teslim } = denetim
  const { status, warrantyDays = null } = govde
  const kalan = { status, priceFinalTry: kalacakUcret(form, sartlar.kayit) ?? null }
  const priceFinalTry = gecerliUcret(kalan, icerik ?? sartlar.icerik)
  return JSON.stringify([
    servisTeslimSartlari({ status, priceFinalTry, warrantyDays, items }),
    teslim?.alan ?? null,
  ])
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
