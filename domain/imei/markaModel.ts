/** "Apple iPhone 13", or what is known of it. */
export function markaModel(cihaz: { brand: string | null; model: string | null }): string {
  return [cihaz.brand, cihaz.model].filter((ad) => ad?.trim()).join(' ')
}
