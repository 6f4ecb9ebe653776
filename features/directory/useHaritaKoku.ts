import { usePathname } from 'expo-router'
import { haritaKoku } from './yol'

/** The root of the finder that the user is in. */
export const useHaritaKoku = () => haritaKoku(usePathname())
