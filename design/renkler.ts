export const COLOR_TOKENS = [
  'bg',
  'surface',
  'surfaceAlt',
  'separator',
  'text',
  'textSecondary',
  'textTertiary',
  'accent',
  'accentPressed',
  'onAccent',
  'accentFill',
  'accentFillPressed',
  'accentSoft',
  'success',
  'successSoft',
  'warning',
  'warningSoft',
  'danger',
  'dangerSoft',
  'glass',
  'glassBorder',
  'glassHighlight',
  'glassFallback',
  'focusRing',
  'scrim',
  'tintBlue',
  'tintIndigo',
  'tintTeal',
  'tintGreen',
  'tintOrange',
  'tintRed',
  'tintPink',
  'tintPurple',
  'tintYellow',
  'tintBrown',
  'tintGray',
] as const

export type RenkAdi = (typeof COLOR_TOKENS)[number]
export type Palet = Readonly<Record<RenkAdi, string>>

export const light: Palet = {
  bg: '#f2f2f7',
  surface: '#ffffff',
  surfaceAlt: '#f5f5f8',
  separator: 'rgba(60, 60, 67, 0.16)',
  text: '#1c1c1e',
  textSecondary: 'rgba(60, 60, 67, 0.74)',
  textTertiary: 'rgba(60, 60, 67, 0.73)',
  accent: '#0a63c9',
  accentPressed: '#0853a8',
  onAccent: '#ffffff',
  accentFill: '#0a63c9',
  accentFillPressed: '#0853a8',
  accentSoft: 'rgba(10, 99, 201, 0.08)',
  success: '#146c39',
  successSoft: 'rgba(20, 108, 57, 0.12)',
  warning: '#9a5000',
  warningSoft: 'rgba(214, 120, 0, 0.13)',
  danger: '#b52b24',
  dangerSoft: 'rgba(198, 51, 43, 0.1)',
  glass: 'rgba(255, 255, 255, 0.62)',
  glassBorder: 'rgba(255, 255, 255, 0.7)',
  glassHighlight: 'rgba(255, 255, 255, 0.55)',
  glassFallback: '#fbfbfd',
  focusRing: 'rgba(10, 99, 201, 0.45)',
  scrim: 'rgba(0, 0, 0, 0.28)',
  tintBlue: '#0a6fde',
  tintIndigo: '#5452d1',
  tintTeal: '#1f93ad',
  tintGreen: '#24a148',
  tintOrange: '#ef7d00',
  tintRed: '#e5372c',
  tintPink: '#e5294f',
  tintPurple: '#9b45c9',
  tintYellow: '#e0a800',
  tintBrown: '#957a56',
  tintGray: '#8a8a8f',
}

export const dark: Palet = {
  bg: '#000000',
  surface: '#1c1c1e',
  surfaceAlt: '#2c2c2e',
  separator: 'rgba(84, 84, 88, 0.6)',
  text: '#f5f5f7',
  textSecondary: 'rgba(235, 235, 245, 0.68)',
  textTertiary: 'rgba(235, 235, 245, 0.56)',
  accent: '#3d95ff',
  accentPressed: '#2b84f0',
  onAccent: '#ffffff',
  accentFill: '#0a6fde',
  accentFillPressed: '#0860c2',
  accentSoft: 'rgba(61, 149, 255, 0.14)',
  success: '#3ccf74',
  successSoft: 'rgba(60, 207, 116, 0.16)',
  warning: '#ffad33',
  warningSoft: 'rgba(255, 173, 51, 0.16)',
  danger: '#ff6259',
  dangerSoft: 'rgba(255, 98, 89, 0.16)',
  glass: 'rgba(30, 30, 32, 0.74)',
  glassBorder: 'rgba(255, 255, 255, 0.1)',
  glassHighlight: 'rgba(255, 255, 255, 0.06)',
  glassFallback: '#1c1c1e',
  focusRing: 'rgba(61, 149, 255, 0.55)',
  scrim: 'rgba(0, 0, 0, 0.55)',
  tintBlue: '#0a84ff',
  tintIndigo: '#5e5ce6',
  tintTeal: '#30a8c4',
  tintGreen: '#2fb350',
  tintOrange: '#f08c0a',
  tintRed: '#ff453a',
  tintPink: '#ff375f',
  tintPurple: '#b45ae6',
  tintYellow: '#d9a400',
  tintBrown: '#a08560',
  tintGray: '#7c7c82',
}

export const palettes = { light, dark } as const

/** Red, green, blue and opacity of a palette colour. */
export function kanallar(renk: string): readonly [number, number, number, number] {
  const onaltilik = /^#(..)(..)(..)$/.exec(renk)?.slice(1)
  const sayilar = onaltilik
    ? onaltilik.map((kanal) => Number.parseInt(kanal, 16))
    : (renk.match(/[\d.]+/g) ?? []).map(Number)
  const [kirmizi = 0, yesil = 0, mavi = 0, pay = 1] = sayilar
  return [kirmizi, yesil, mavi, pay]
}

/** How a translucent colour looks on an opaque one. */
export function ustunde(renk: string, zemin: string): string {
  const [alt, [...ust]] = [kanallar(zemin), kanallar(renk)]
  const pay = ust.pop() ?? 1
  const karisim = ust.map((deger, i) => Math.round(deger * pay + (alt[i] ?? 0) * (1 - pay)))
  return `rgb(${karisim.join(', ')})`
}
