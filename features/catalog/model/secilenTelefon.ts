import type { HafizaFiyati, MisafirModel } from '@/domain'

/** A model in the asked storage, else in the smallest one that is on sale new. */
export function secilenTelefon(
  satirlar: readonly MisafirModel[],
  gb: number,
  satilanlar: readonly Pick<HafizaFiyati, 'storageGb'>[] = [],
): MisafirModel | undefined {
  return (
    satirlar.find(({ storageGb }) => storageGb === gb) ??
    satirlar.find((satir) => satilanlar.some(({ storageGb }) => storageGb === satir.storageGb)) ??
    satirlar[0]
  )
}
