import type { DogrulamaSonucu } from './kimlik'
import { taklit } from './taklit.web'

const cevaplar = [...(taklit('kimlikCevaplari') ?? [])]

export async function guvenlikSeviyesi(): Promise<number> {
  return taklit('guvenlikSeviyesi') ?? 1
}

export async function kimlikSor(): Promise<DogrulamaSonucu> {
  return (cevaplar.length > 1 ? cevaplar.shift() : cevaplar[0]) ?? { tamam: true }
}

export async function kimlikSormayiBirak(): Promise<void> {}
