import { taklit } from './taklit.web'

export async function kurulumKaynagi(): Promise<string | null> {
  return taklit('magazaKaynagi') ?? null
}
