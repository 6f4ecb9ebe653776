import { SITE_ADRESI, SITE_ALANI } from '@/domain'
import { light } from './renkler'

export const brand = {
  name: 'Varnocu',
  shortName: 'varnocu',
  tagline: 'Telefoncunun defteri, terazisi ve kasası tek uygulamada.',
  domain: SITE_ALANI,
  urls: {
    site: SITE_ADRESI,
    app: `https://app.${SITE_ALANI}`,
    admin: `https://admin.${SITE_ALANI}`,
    api: `https://api.${SITE_ALANI}`,
  },
} as const

const SAYFA =
  'M14.5 2.75H7A2.25 2.25 0 0 0 4.75 5v14A2.25 2.25 0 0 0 7 21.25h10A2.25 2.25 0 0 0 19.25 19V7.5z'
const KIVRIM = 'M14.5 2.75V5.5a2 2 0 0 0 2 2h2.75'
const ONAY = 'M8.75 14.25l2.25 2.25 4.25-4.75'

/** A page with a folded corner and a check mark, drawn as strokes. */
const logoMark = { viewBox: '0 0 24 24', paths: [SAYFA, KIVRIM, ONAY] } as const

export function logoSvg(renk: string = light.accent, boyut = 64): string {
  const yollar = logoMark.paths.map((yol) => `<path d="${yol}"/>`).join('')
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${boyut}" height="${boyut}" viewBox="${logoMark.viewBox}" fill="none" stroke="${renk}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">${yollar}</svg>`
}

/** The mark in white on a rounded tile of the colour. */
export function logoTileSvg(renk: string = light.accent, boyut = 64): string {
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${boyut}" height="${boyut}" viewBox="${logoMark.viewBox}">` +
    `<rect width="24" height="24" rx="5.4" fill="${renk}"/>` +
    '<g transform="translate(12 12) scale(.74) translate(-12 -12)" stroke-linecap="round" stroke-linejoin="round">' +
    `<path d="${SAYFA}" fill="#fff" stroke="#fff" stroke-width="1.6"/>` +
    `<path d="${KIVRIM}L14.5 2.75" fill="${renk}" fill-opacity=".45"/>` +
    `<path d="${ONAY}" fill="none" stroke="${renk}" stroke-width="2.1"/>` +
    '</g></svg>'
  )
}
