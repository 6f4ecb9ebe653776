import { font, glass, hitTarget, motion, radius } from './olculer'
import { COLOR_TOKENS, dark, light, type Palet } from './renkler'

const YAZI_BOYLARI = [
  ['body', font.size.bodyWeb],
  ['footnote', font.size.footnote],
  ['caption', font.size.caption],
  ['headline', font.size.headline],
  ['title3', font.size.title3],
  ['title2', font.size.title2],
  ['title1', font.size.title1],
  ['large-title', font.size.largeTitle],
] as const

const KOSELER = ['sm', 'control', 'card', 'sheet', 'pill'] as const

/** The tokens as custom properties for web pages, which follow the system unless `data-theme` says otherwise. */
export function themeCss(): string {
  const koyu = renkSatirlari(dark)
  return `${[
    ':root {',
    `  --font: ${font.familyWeb};`,
    `  --font-mono: ${font.familyMonoWeb};`,
    ...YAZI_BOYLARI.map(([ad, boy]) => `  --fs-${ad}: ${boy / 16}rem;`),
    ...KOSELER.map((ad) => `  --r-${ad}: ${radius[ad]}px;`),
    `  --hit: ${hitTarget}px;`,
    `  --glass-blur: ${glass.blur}px;`,
    `  --glass-saturate: ${glass.saturate};`,
    `  --ease: ${motion.springWeb};`,
    `  --t-fast: ${motion.fastMs}ms;`,
    `  --t-base: ${motion.baseMs}ms;`,
    ...renkSatirlari(light),
    '  color-scheme: light;',
    '}',
    '@media (prefers-color-scheme: dark) {',
    '  :root:not([data-theme="light"]) {',
    ...koyu,
    '    color-scheme: dark;',
    '  }',
    '}',
    ':root[data-theme="dark"] {',
    ...koyu,
    '  color-scheme: dark;',
    '}',
    '@media (prefers-contrast: more), (prefers-reduced-transparency: reduce) {',
    '  :root { --c-glass: var(--c-glass-fallback); --glass-blur: 0px; --glass-saturate: 1; }',
    '}',
    '@media (prefers-reduced-motion: reduce) {',
    '  :root { --t-fast: 0ms; --t-base: 0ms; }',
    '}',
  ].join('\n')}\n`
}

function renkSatirlari(palet: Palet): string[] {
  return COLOR_TOKENS.map(
    (ad) => `  --c-${ad.replace(/[A-Z]/g, (harf) => `-${harf.toLowerCase()}`)}: ${palet[ad]};`,
  )
}
