/** A screen that waits for its part of the app opens this long after that part is there. */
export const KURULMA_MS = 50
