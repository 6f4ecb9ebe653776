// Checks what a freshly made Android and Xcode project may ask the phone's user for. Packages bring permissions
// of their own, and an update may bring a new one.
import { globSync, readFileSync } from 'node:fs'

const ANDROID = {
  'Server, map, pushes': ['INTERNET', 'ACCESS_NETWORK_STATE'],
  'Codes and photos': ['CAMERA'],
  'Photos up to Android 9': ['WRITE_EXTERNAL_STORAGE'],
  'Shops nearby, and printers up to Android 11': ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'],
  'Receipt printers': ['BLUETOOTH', 'BLUETOOTH_ADMIN', 'BLUETOOTH_CONNECT', 'BLUETOOTH_SCAN'],
  'Notifications, and reminders that outlive a restart': [
    'POST_NOTIFICATIONS',
    'RECEIVE_BOOT_COMPLETED',
  ],
  'Touches that are felt': ['VIBRATE'],
  'App lock': ['USE_BIOMETRIC', 'USE_FINGERPRINT'],
  'A warning when the recovery phrase is photographed': ['DETECT_SCREEN_CAPTURE'],
}

/** Each with a reason in app.json that users read. */
const IPHONE = [
  'NSBluetoothAlwaysUsageDescription',
  'NSCameraUsageDescription',
  'NSFaceIDUsageDescription',
  // The app asks only for the one below it, but Apple refuses a map without both.
  'NSLocationAlwaysAndWhenInUseUsageDescription',
  'NSLocationWhenInUseUsageDescription',
  'NSPhotoLibraryUsageDescription',
]

function androidIzinleri() {
  const izinler = new Set()
  const engelli = new Set()
  const bildirimler = [
    'android/app/src/main/AndroidManifest.xml',
    ...globSync('{node_modules/{*,@*/*},modules/*}/android/src/main/AndroidManifest.xml'),
  ]
  for (const yol of bildirimler) {
    for (const [etiket, ad] of readFileSync(yol, 'utf8').matchAll(
      /<uses-permission[^>]*?android:name="(?:android\.permission\.)?([^"]+)"[^>]*>/g,
    )) {
      const kume = etiket.includes('tools:node="remove"') ? engelli : izinler
      kume.add(ad)
    }
  }
  return izinler.difference(engelli)
}

function iphoneIzinleri() {
  const [yol] = globSync('ios/*/Info.plist')
  const anahtarlar = readFileSync(yol, 'utf8').matchAll(/<key>(NS\w+UsageDescription)</g)
  return new Set([...anahtarlar].map(([, ad]) => ad))
}

function denetle(telefon, istenen, beklenen) {
  for (const ad of istenen.difference(beklenen)) {
    console.log(`${telefon}: nobody knows what ${ad} is for. Block it, or list it with its use.`)
    process.exitCode = 1
  }
  for (const ad of beklenen.difference(istenen)) {
    console.log(`${telefon}: ${ad} is gone. What needed it?`)
    process.exitCode = 1
  }
}

denetle('Android', androidIzinleri(), new Set(Object.values(ANDROID).flat()))
denetle('iPhone', iphoneIzinleri(), new Set(IPHONE))
