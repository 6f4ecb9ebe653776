import type { SifirSatiri } from '@/domain'

interface MarkaGrubu {
  brand: string
  models: { model: string; rows: SifirSatiri[] }[]
}

/** New-phone prices by maker and model, everything in the order in which it first occurs. */
export function sifirGrupla(satirlar: readonly SifirSatiri[]): MarkaGrubu[] {
  return [...Map.groupBy(satirlar, ({ brand }) => brand)].map(([brand, markaSatirlari]) => ({
    brand,
    models: [...Map.groupBy(markaSatirlari, ({ model }) => model)].map(([model, rows]) => ({
      model,
      rows,
    })),
  }))
}
