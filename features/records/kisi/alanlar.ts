// What text fields about somebody else have in common. The phone's own card isn't offered for them.

export const AD_ALANI = {
  autoCapitalize: 'words',
  autoComplete: 'off',
  autoCorrect: false,
  maxLength: 80,
} as const

/** No length limit, as in all fields for numbers: one pasted as "+90 (532) 444 55 66" must arrive whole. */
export const TELEFON_ALANI = {
  autoComplete: 'off',
  keyboardType: 'phone-pad',
} as const
