import type { YaziciBilgisi } from '@/domain'
import type { BluetoothDurumu } from './fisYazici'
import { disarida } from './ortu'
import { taklit, taklitBasildi, taklitEt } from './taklit.web'

const YAKINDAKILER: YaziciBilgisi[] = [
  { id: 'ornek-klasik', ad: 'Örnek yazıcı 58 mm', tur: 'klasik' },
  { id: 'ornek-ble', ad: 'Örnek yazıcı 80 mm', tur: 'ble' },
]

/** Asked each time: a test switches Bluetooth and printers on and off. */
const bluetooth = () => taklit('fisYazici') ?? {}
const yakindakiler = () => bluetooth().yazicilar ?? YAKINDAKILER

export const fisYaziciVar = taklit('fisYazici') !== null

let izinli = false

export async function yaziciIzni(): Promise<boolean> {
  izinli = await disarida(async () => bluetooth().izinCevabi ?? true)
  return izinli
}

export async function yaziciDurumu(): Promise<BluetoothDurumu> {
  const { durum = 'acik' } = bluetooth()
  return durum === 'izin' && izinli ? 'acik' : durum
}

export async function yaziciAra(): Promise<YaziciBilgisi[]> {
  return [...yakindakiler()]
}

export async function konumsuzDuymaz(): Promise<boolean> {
  return bluetooth().konumIster ?? false
}

export async function konumlaDuy(): Promise<void> {
  await disarida(async () => taklitEt({ fisYazici: { ...bluetooth(), konumIster: false } }))
}

const BASMA_MS = 300

/** Keeps the bytes for the test, which reads them as a printer would. */
export async function yaziciyaYaz(id: string, _tur: string, base64: string): Promise<void> {
  await new Promise((bitti) => setTimeout(bitti, BASMA_MS))
  if (!yakindakiler().some((yazici) => yazici.id === id)) throw new Error('The printer is off')
  taklitBasildi(base64)
}
