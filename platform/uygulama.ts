/** What the phone and the build know about this app. */
import * as Application from 'expo-application'
import Constants from 'expo-constants'
import { Platform } from 'react-native'

/** The kind of phone, as the server calls it. */
export type Sistem = 'ios' | 'android'

export const sistem: Sistem = Platform.OS === 'ios' ? 'ios' : 'android'

/** The name under the app's icon. */
export const uygulamaAdi: string | null = Application.applicationName

/** Version and build number of the installed app, which an over-the-air update doesn't change. */
export const yerelSurum: string | null = Application.nativeApplicationVersion
export const derleme: string | null = Application.nativeBuildVersion

/** The build's own settings. */
export const yapi: { surum?: string; apiUrl?: string; otaKanal?: string; haritaUrl?: string } = {
  surum: Constants.expoConfig?.version,
  apiUrl: Constants.expoConfig?.extra?.apiUrl,
  otaKanal: Constants.expoConfig?.extra?.otaKanal,
  haritaUrl: Constants.expoConfig?.extra?.haritaUrl,
}

export function kurulumZamani(): Promise<Date> {
  return Application.getInstallationTimeAsync()
}
