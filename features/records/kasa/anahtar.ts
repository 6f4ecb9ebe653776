/** Every read of the shop's cash book lies under this key. Whatever moves money invalidates it. */
export const kasaAnahtari = (isletmeId: string) => ['shop', isletmeId, 'kasa'] as const
