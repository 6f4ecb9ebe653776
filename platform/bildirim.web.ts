import type { Bildirim, BildirimIzni, Hatirlatma, Jeton } from './bildirim'
import { disarida } from './ortu'
import { taklit, taklitDinle, taklitOlay } from './taklit.web'

let izin = taklit('bildirimIzni') ?? 'sorulmadi'
let son = taklit('sonDokunulan') ?? null
const bekleyenler = new Map<string, ReturnType<typeof setTimeout>>()

export function onPlandaGoster(): void {}

export async function izinDurumu(): Promise<BildirimIzni> {
  return izin
}

export async function izinIste(): Promise<BildirimIzni> {
  return disarida(async () => {
    if (izin === 'sorulmadi') izin = taklit('bildirimCevabi') ?? 'verildi'
    return izin
  })
}

export async function kanaliKur(): Promise<void> {}

export async function jetonAl(): Promise<Jeton> {
  return taklit('bildirimJetonu') ?? { tur: 'android', veri: 'tarayici-jetonu' }
}

export function jetonDinle(degisti: (jeton: Jeton) => void) {
  return taklitDinle('jetonDegisti', degisti)
}

export function gelenDinle(geldi: (bildirim: Bildirim) => void) {
  return taklitDinle('bildirimGeldi', geldi)
}

taklitDinle('bildirimeDokunuldu', (bildirim) => {
  son = bildirim
})

export function dokunulanDinle(dokunuldu: (bildirim: Bildirim) => void) {
  return taklitDinle('bildirimeDokunuldu', dokunuldu)
}

export function sonDokunulan(): Bildirim | null {
  return son
}

export async function hatirlat(hatirlatma: Hatirlatma): Promise<void> {
  await hatirlatmaIptal(hatirlatma.kimlik)
  const { kimlik, veri, saniyeSonra } = hatirlatma
  bekleyenler.set(
    kimlik,
    setTimeout(() => taklitOlay('bildirimGeldi', { kimlik, veri }), saniyeSonra * 1000),
  )
}

export async function hatirlatmaIptal(kimlik: string): Promise<void> {
  clearTimeout(bekleyenler.get(kimlik))
  bekleyenler.delete(kimlik)
}
