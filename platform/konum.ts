/** Where the phone is. */
import * as Location from 'expo-location'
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

/** The last position that the phone knows of, unless it is older than so many milliseconds. */
export async function sonKonum(enEski?: number): Promise<Nokta | null> {
  const konum = await Location.getLastKnownPositionAsync(enEski ? { maxAge: enEski } : {})
  return konum && nokta(konum)
}

/** May take long, or forever where there are no satellites and no networks. */
export async function simdikiKonum(): Promise<Nokta> {
  const oku = () => Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced })
  // Android then offers to switch it on first.
  const kapali =
    Platform.OS === 'android' && !(await Location.getProviderStatusAsync()).networkAvailable
  return nokta(await (kapali ? disarida(oku) : oku()))
}

const nokta = ({ coords }: Location.LocationObject) => ({
  lat: coords.latitude,
  lng: coords.longitude,
})
