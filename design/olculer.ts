export const space = {
  1: 4,
  2: 8,
  3: 12,
  4: 16,
  5: 20,
  6: 24,
  8: 32,
  10: 40,
  12: 48,
} as const

export const radius = { tile: 8, sm: 8, control: 12, card: 18, sheet: 26, pill: 999 } as const

/** The least height of anything that can be tapped. */
export const hitTarget = 44

export const font = {
  size: {
    bodyWeb: 15,
    bodyMobile: 17,
    footnote: 13,
    caption: 12,
    headline: 17,
    title3: 20,
    title2: 22,
    title1: 28,
    largeTitle: 34,
  },
  weight: { regular: 400, medium: 500, semibold: 600, bold: 700 },
  familyWeb:
    '-apple-system, BlinkMacSystemFont, "SF Pro Text", system-ui, "Segoe UI", Roboto, "Helvetica Neue", Arial, sans-serif',
  familyMonoWeb: 'ui-monospace, "SF Mono", SFMono-Regular, Menlo, Consolas, monospace',
} as const

export const glass = { blur: 24, saturate: 1.8 } as const

export const motion = {
  springWeb: 'cubic-bezier(0.32, 0.72, 0, 1)',
  fastMs: 160,
  baseMs: 260,
} as const
