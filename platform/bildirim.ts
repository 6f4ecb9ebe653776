/** Notifications: permission, the phone's push token, arrivals and taps, reminders of our own. */
import { requireOptionalNativeModule } from 'expo'
import type {
  DevicePushToken,
  Notification,
  NotificationPermissionsStatus,
} from 'expo-notifications'
import { disarida } from './ortu'

export type BildirimIzni = 'verildi' | 'sorulmadi' | 'reddedildi'

/** The platform's own push token, not that of a relay service. */
export type Jeton = { tur: string; veri: string }

export type Bildirim = {
  /** Identifier of the platform's notification request. */
  kimlik: string
  /** The data as it was sent; whoever reads it checks it. */
  veri: unknown
}

export type Hatirlatma = {
  kimlik: string
  baslik: string
  metin: string
  veri: Record<string, string>
  saniyeSonra: number
}

const KANAL = 'default'

// A development build may lack the service; the app then runs as if permission were refused.
const servis: typeof import('expo-notifications') | null = requireOptionalNativeModule(
  'ExpoPushTokenManager',
)
  ? require('expo-notifications')
  : null

/** How a notification shows while the app is in front. Called once when the app starts. */
export function onPlandaGoster(): void {
  servis?.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: false,
      shouldSetBadge: false,
    }),
  })
}

function izin(durum: NotificationPermissionsStatus): BildirimIzni {
  const gecici = durum.ios?.status === servis?.IosAuthorizationStatus.PROVISIONAL
  if (durum.granted || gecici) return 'verildi'
  return durum.canAskAgain ? 'sorulmadi' : 'reddedildi'
}

export async function izinDurumu(): Promise<BildirimIzni> {
  return servis ? izin(await servis.getPermissionsAsync()) : 'reddedildi'
}

export async function izinIste(): Promise<BildirimIzni> {
  if (!servis) return 'reddedildi'
  const { requestPermissionsAsync } = servis
  return izin(
    await disarida(() =>
      requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true, allowBadge: false } }),
    ),
  )
}

/** Android shows a notification only through a channel; elsewhere this does nothing. */
export async function kanaliKur(): Promise<void> {
  await servis?.setNotificationChannelAsync(KANAL, {
    name: 'Bildirimler',
    importance: servis.AndroidImportance.HIGH,
  })
}

const jeton = ({ type, data }: DevicePushToken): Jeton => ({ tur: type, veri: String(data) })

let sonJeton: string | undefined

export async function jetonAl(): Promise<Jeton> {
  if (!servis) throw new Error('This build has no notification service')
  const alinan = jeton(await servis.getDevicePushTokenAsync())
  sonJeton = alinan.veri
  return alinan
}

function oku({ request }: Notification): Bildirim {
  // Apple's pushes keep data that isn't under "body" in the trigger.
  const tetik = request.trigger as { type?: string; payload?: unknown } | null
  return {
    kimlik: request.identifier,
    veri: request.content.data ?? (tetik?.type === 'push' ? tetik.payload : null),
  }
}

type Birak = () => void

/** Hears a new token. The platform also reports each one that was asked for; those are no news. */
export function jetonDinle(degisti: (jeton: Jeton) => void): Birak {
  const abonelik = servis?.addPushTokenListener((bildirilen) => {
    const yeni = jeton(bildirilen)
    if (yeni.veri === sonJeton) return
    sonJeton = yeni.veri
    degisti(yeni)
  })
  return () => abonelik?.remove()
}

export function gelenDinle(geldi: (bildirim: Bildirim) => void): Birak {
  const abonelik = servis?.addNotificationReceivedListener((yeni) => geldi(oku(yeni)))
  return () => abonelik?.remove()
}

export function dokunulanDinle(dokunuldu: (bildirim: Bildirim) => void): Birak {
  const abonelik = servis?.addNotificationResponseReceivedListener((cevap) =>
    dokunuldu(oku(cevap.notification)),
  )
  return () => abonelik?.remove()
}

/** The last tapped notification, which may have started the app. */
export function sonDokunulan(): Bildirim | null {
  const cevap = servis?.getLastNotificationResponse()
  return cevap ? oku(cevap.notification) : null
}

/** Shows one notification of the app's own after a while; the same identifier replaces it. */
export async function hatirlat(hatirlatma: Hatirlatma): Promise<void> {
  await servis?.scheduleNotificationAsync({
    identifier: hatirlatma.kimlik,
    content: { title: hatirlatma.baslik, body: hatirlatma.metin, data: hatirlatma.veri },
    trigger: {
      type: servis.SchedulableTriggerInputTypes.TIME_INTERVAL,
      seconds: hatirlatma.saniyeSonra,
      channelId: KANAL,
    },
  })
}

export async function hatirlatmaIptal(kimlik: string): Promise<void> {
  await servis?.cancelScheduledNotificationAsync(kimlik)
}
