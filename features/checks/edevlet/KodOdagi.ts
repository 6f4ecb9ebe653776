import { createContext } from 'react'

/**
 * Counts how often the user has wanted to go on while the check lacked something. Each time the portal's
 * code, if that is what is missing, comes under their fingers.
 */
export const KodOdagi = createContext(0)
