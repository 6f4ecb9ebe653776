/** Over-the-air updates of the app's bundle. A build without the service counts as switched off. */
import { requireOptionalNativeModule } from 'expo'

export type GuncellemeDurumu = {
  /** The start-up procedure of the service is still running. */
  baslangicSuruyor: boolean
  denetliyor: boolean
  iniyor: boolean
  /** A newer bundle was found. */
  bulundu: boolean
  /** A newer bundle is on the phone and waits for a restart. */
  bekliyor: boolean
  indirmeHatasi: boolean
  /** From 0 to 1. */
  ilerleme?: number
}

export type CalisanPaket = {
  kanal: string | null
  /** Null while the bundle built into the installed app runs. */
  kimlik: string | null
  olusturma: Date | null
}

const Updates: typeof import('expo-updates') | null = requireOptionalNativeModule('ExpoUpdates')
  ? require('expo-updates')
  : null

export const guncellemeAcik: boolean = Updates?.isEnabled ?? false

export const calisanPaket: CalisanPaket = {
  kanal: Updates?.channel || null,
  kimlik: Updates?.isEmbeddedLaunch ? null : (Updates?.updateId ?? null),
  olusturma: Updates?.createdAt ?? null,
}

const HAREKETSIZ: GuncellemeDurumu = {
  baslangicSuruyor: false,
  denetliyor: false,
  iniyor: false,
  bulundu: false,
  bekliyor: false,
  indirmeHatasi: false,
}

function useServisDurumu(servis: typeof import('expo-updates')): GuncellemeDurumu {
  const durum = servis.useUpdates()
  return {
    baslangicSuruyor: durum.isStartupProcedureRunning,
    denetliyor: durum.isChecking,
    iniyor: durum.isDownloading,
    bulundu: durum.isUpdateAvailable,
    bekliyor: durum.isUpdatePending,
    indirmeHatasi: durum.downloadError !== undefined,
    ilerleme: durum.downloadProgress,
  }
}

// Whether the service exists never changes during a run, and so neither does the hook.
export const useGuncelleme: () => GuncellemeDurumu = Updates
  ? () => useServisDurumu(Updates)
  : () => HAREKETSIZ

/** Restarts the app on the newest bundle that has been downloaded. */
export async function yenidenBaslat(): Promise<void> {
  if (!Updates) throw new Error('This build has no update service')
  await Updates.reloadAsync()
}
