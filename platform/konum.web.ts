import type { KonumIzni, Nokta } from './konum'
import { disarida } from './ortu'

export async function konumIzni(): Promise<KonumIzni> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' })
  return { verildi: state === 'granted', sorulabilir: state === 'prompt' }
}

/** A browser asks only once somebody wants the position. */
export async function konumIzniIste(): Promise<KonumIzni> {
  try {
    await disarida(oku)
    return { verildi: true, sorulabilir: true }
  } catch {
    return konumIzni()
  }
}

export const konumAcik = (): boolean => true

/** A browser does that by itself. */
export async function konumuAc(): Promise<void> {}

export async function sonKonum(enEski = Number.POSITIVE_INFINITY): Promise<Nokta | null> {
  try {
    return await oku({ maximumAge: enEski, timeout: 0 })
  } catch {
    return null
  }
}

export const simdikiKonum = (): Promise<Nokta> => oku()

const oku = (secenekler?: PositionOptions) =>
  new Promise<Nokta>((bulundu, olmadi) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => bulundu({ lat: coords.latitude, lng: coords.longitude }),
      olmadi,
      secenekler,
    ),
  )
