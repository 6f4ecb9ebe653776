import * as Application from 'expo-application'
import { Platform } from 'react-native'

/** What the store tells about where the installation came from; only Android's does. */
export async function kurulumKaynagi(): Promise<string | null> {
  return Platform.OS === 'android' ? Application.getInstallReferrerAsync() : null
}
