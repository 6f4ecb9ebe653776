export const THEME_PREFS = ['system', 'light', 'dark'] as const

export type TemaTercihi = (typeof THEME_PREFS)[number]

export const THEME_PREF_LABELS: Readonly<Record<TemaTercihi, string>> = {
  system: 'Sistem',
  light: 'Açık',
  dark: 'Koyu',
}
