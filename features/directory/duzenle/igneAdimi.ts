import type { Konum } from '@/domain'

const ADIM_M = 10
const DERECE_M = 111_320

/** Where a pin can be moved to without seeing the map: north and east in steps. */
const YONLER = {
  kuzey: { ad: 'Kuzeye', kuzey: 1, dogu: 0 },
  guney: { ad: 'Güneye', kuzey: -1, dogu: 0 },
  dogu: { ad: 'Doğuya', kuzey: 0, dogu: 1 },
  bati: { ad: 'Batıya', kuzey: 0, dogu: -1 },
} as const

export const IGNE_EYLEMLERI = Object.entries(YONLER).map(([name, { ad }]) => ({
  name,
  label: `${ad} ${ADIM_M} metre taşı`,
}))

/** The pin after one of its actions, and what to say of that. */
export function igneAdimi({ lat, lng }: Konum, eylem: string) {
  const yon = YONLER[eylem as keyof typeof YONLER]
  if (!yon) return null
  const adim = ADIM_M / DERECE_M
  return {
    konum: {
      lat: lat + yon.kuzey * adim,
      // Degrees of longitude grow narrower towards the pole.
      lng: lng + (yon.dogu * adim) / Math.cos((lat * Math.PI) / 180),
    },
    soz: `İğne ${yon.ad.toLowerCase()} ${ADIM_M} metre taşındı`,
  }
}
