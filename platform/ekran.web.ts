import { taklitDinle } from './taklit.web'

export async function goruntuyuEngelle(): Promise<void> {}

export async function goruntuyeIzinVer(): Promise<void> {}

export function goruntuDinle(alindi: () => void): () => void {
  return taklitDinle('ekranGoruntusu', alindi)
}

export async function gecisteBulaniklastir(): Promise<void> {}

export async function gecisteGoster(): Promise<void> {}
