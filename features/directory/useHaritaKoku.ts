import { usePathname } from 'expo-router'
import { haritaKoku } from './haritaKoku'

/** The root of the finder that the user is in. */
export const useHaritaKoku = () => haritaKoku(usePathname())

/** The page of a place there. */
export const useDukkanSayfasi = (yerId: string) =>
  ({ pathname: `${useHaritaKoku()}/dukkan`, params: { id: yerId } }) as const
