import type { HafizaliModel } from '@/domain'
import type { EkranYolu, Hedef } from '@/shell'

// The phone catalog stands in three places: two tabs of the guests, and the shop's price screens. Who
// moves on in one of them stays there.

type MisafirKoku = '/fiyatlar' | '/telefonlar'

const misafirYigini = (kok: MisafirKoku) =>
  ({
    isletme: false,
    kok,
    model: `${kok}/model`,
    karsilastir: `${kok}/karsilastir`,
    ozellik: `${kok}/ozellik`,
    // The same from every tab: only one of them has this screen.
    oner: '/telefonlar/sec',
    kacEder: `${kok}/kac-eder`,
    alarm: `${kok}/alarm`,
    telefonum: `${kok}/telefonum`,
  }) as const

const ISLETME_YIGINI = {
  isletme: true,
  model: '/fiyat/model',
  karsilastir: '/fiyat/karsilastir',
  ozellik: '/fiyat/ozellik',
  oner: '/fiyat/oner',
} as const

/** The paths of the place that a screen stands in, for `useGit`. */
export type TelefonYigini = typeof ISLETME_YIGINI | ReturnType<typeof misafirYigini>

const FIYATLAR = misafirYigini('/fiyatlar')
const TELEFONLAR = misafirYigini('/telefonlar')

export function telefonYigini(yol: EkranYolu): TelefonYigini {
  if (/^\/fiyat(\/|$)/.test(yol)) return ISLETME_YIGINI
  return yol.startsWith('/fiyatlar') ? FIYATLAR : TELEFONLAR
}

export type ModelBolumu = 'fiyat' | 'ozellik' | 'sifir'

interface Acilis {
  /** Without it the page takes a storage that is on sale. */
  gb?: number | null
  bolum?: ModelBolumu
}

/** The page of a model, for `useGit`. */
export function modelSayfasi(
  { model: pathname }: Pick<TelefonYigini, 'model'>,
  { brand: marka, model }: Pick<HafizaliModel, 'brand' | 'model'>,
  { gb, bolum }: Acilis = {},
): Hedef {
  return { pathname, params: { marka, model, gb: gb ?? undefined, bolum } }
}
