/** Where the phone is. */
import * as Location from 'expo-location'
// On Android this one also finds phones without Google's services, and asks nothing by itself.
import { Location as AndroidKonumu } from 'expo-location/next'
import { Platform } from 'react-native'
import { disarida } from './ortu'

export type KonumIzni = {
  verildi: boolean
  /** The system would still ask the user; otherwise only its settings help. */
  sorulabilir: boolean
}

/** In degrees. */
export type Nokta = { lat: number; lng: number }

export async function konumIzni(): Promise<KonumIzni> {
  return izin(await Location.getForegroundPermissionsAsync())
}

/** Asks the user for the position while the app is open. */
export async function konumIzniIste(): Promise<KonumIzni> {
  return izin(await disarida(Location.requestForegroundPermissionsAsync))
}

const izin = ({ granted, canAskAgain }: Location.LocationPermissionResponse) => ({
  verildi: granted,
  sorulabilir: canAskAgain,
})

/** Whether the phone is able to find itself at all, whoever may know. */
export function konumAcik(): boolean {
  return Platform.OS !== 'android' || AndroidKonumu.hasLocationServicesEnabled()
}

/** Offers to switch on what finds the phone, where that is off. Only for somebody who has asked to use it. */
export async function konumuAc(): Promise<void> {
  if (!konumAcik()) await disarida(AndroidKonumu.enableLocationServices)
}

/** The last position that the phone knows of, unless it is older than so many milliseconds. */
export async function sonKonum(enEski?: number): Promise<Nokta | null> {
  if (Platform.OS === 'android') return androidKonumu(0, enEski)
  const konum = await Location.getLastKnownPositionAsync(enEski ? { maxAge: enEski } : {})
  return konum && nokta(konum.coords)
}

const BEKLEME_SN = 30
/** A phone that can't find itself gives an old position instead. */
const YENI_MS = 60_000

/** May take long, or forever where there are no satellites and no networks. */
export async function simdikiKonum(): Promise<Nokta> {
  if (Platform.OS === 'android') {
    const konum = await androidKonumu(BEKLEME_SN, YENI_MS)
    if (!konum) throw new Error('konum_yok')
    return konum
  }
  const { coords } = await Location.getCurrentPositionAsync({
    accuracy: Location.Accuracy.Balanced,
  })
  return nokta(coords)
}

async function androidKonumu(timeout: number, enEski = Number.POSITIVE_INFINITY) {
  const konum = await AndroidKonumu.getPosition({ timeout })
  return konum && Date.now() - konum.timestamp <= enEski ? nokta(konum.coordinates) : null
}

const nokta = ({ latitude, longitude }: { latitude: number; longitude: number }): Nokta => ({
  lat: latitude,
  lng: longitude,
})
