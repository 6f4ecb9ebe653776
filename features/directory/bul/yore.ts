/** Where somebody looks who doesn't tell where they are. */
export interface Yore {
  il: string | null
  ilce: string | null
}

const IL = 'il'
const ARA = '|'

/** As the phone keeps it, also before a province has been chosen. */
export const yoreYaz = ({ il, ilce }: Yore) => [IL, il, ilce].filter(Boolean).join(ARA)

/** Nothing for who has never chosen to look by province. */
export function yoreOku(kayitli: string | null): Yore | null {
  const [isaret, il = null, ilce = null] = kayitli?.split(ARA) ?? []
  return isaret === IL ? { il, ilce } : null
}
