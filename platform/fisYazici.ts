/** Receipt printers over Bluetooth. A build may lack them; papers are then shared as files alone. */
import { requireOptionalNativeModule } from 'expo'
import type { YaziciBilgisi } from '@/domain'
import { disarida } from './ortu'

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

/** Ends when the printer has all of it. */
export async function yaziciyaYaz(
  id: string,
  tur: YaziciBilgisi['tur'],
  base64: string,
): Promise<void> {
  await varOlan().yaz(id, tur, base64)
}
