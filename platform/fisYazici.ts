/** Receipt printers over Bluetooth. A build may lack them; papers are then shared as files alone. */
import { requireOptionalNativeModule } from 'expo'
import { Platform } from 'react-native'
import type { YaziciBilgisi } from '@/domain'
import { konumAcik, konumIzni, konumIzniIste, konumuAc } from './konum'
import { disarida } from './ortu'
import { ayarlariAc } from './tarayici'

/** "yok": the phone has no Bluetooth. "izin": the user hasn't allowed it yet. */
export type BluetoothDurumu = 'yok' | 'izin' | 'kapali' | 'acik' | 'bilinmiyor'

interface Modul {
  izinIste(): Promise<{ granted: boolean }>
  durum(): Promise<BluetoothDurumu>
  tara(ms: number): Promise<YaziciBilgisi[]>
  yaz(id: string, tur: YaziciBilgisi['tur'], base64: string): Promise<void>
}

// In `modules/fis-yazici`.
const modul = requireOptionalNativeModule<Modul>('FisYazici')

export const fisYaziciVar: boolean = modul !== null

function varOlan(): Modul {
  if (!modul) throw new Error('fis_yazici_yok')
  return modul
}

/** Whether the user allows what finding and using printers takes. */
export async function yaziciIzni(): Promise<boolean> {
  return modul !== null && (await disarida(() => modul.izinIste())).granted
}

export async function yaziciDurumu(): Promise<BluetoothDurumu> {
  return modul ? modul.durum() : 'yok'
}

/** The classic printers that are paired with the phone, and the LE ones that it hears meanwhile. */
export async function yaziciAra(ms = 6000): Promise<YaziciBilgisi[]> {
  return varOlan().tara(ms)
}

/** Up to Android 11 a phone hears LE printers only while it may tell where it is, and can. */
const KONUM_ISTER = Platform.OS === 'android' && Number(Platform.Version) < 31

/** Whether LE printers stay unheard until `konumlaDuy` was called. */
export async function konumsuzDuymaz(): Promise<boolean> {
  return KONUM_ISTER && !(konumAcik() && (await konumIzni()).verildi)
}

/** Leads the user through what it takes to hear them. */
export async function konumlaDuy(): Promise<void> {
  const { verildi, sorulabilir } = await konumIzniIste()
  if (verildi) await konumuAc()
  else if (!sorulabilir) await ayarlariAc()
}

/** Ends when the printer has all of it. */
export async function yaziciyaYaz(
  id: string,
  tur: YaziciBilgisi['tur'],
  base64: string,
): Promise<void> {
  await varOlan().yaz(id, tur, base64)
}
