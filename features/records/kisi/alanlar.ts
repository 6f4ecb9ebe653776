// What text fields about somebody else have in common. The phone's own card isn't offered for them.

export const AD_ALANI = {
  autoCapitalize: 'words',
  autoComplete: 'off',
  autoCorrect: false,
  maxLength: 80,
} as const

export const TELEFON_ALANI = {
  autoComplete: 'off',
  keyboardType: 'phone-pad',
  maxLength: 20,
} as const
