import type {
  IkinciElYaniti,
  IlanlarYaniti,
  KatalogYaniti,
  KiyasYaniti,
  MarkalarYaniti,
  ModellerYaniti,
  ModelOzellik,
  OnerOlcutu,
  OnerTuru,
  OnerZorunlusu,
  SecimYaniti,
  SifirSatiri,
  SifirYaniti,
} from '@/domain'
import { kirp } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'
import { ikinciElFiyatlari, sifirFiyatlari, telefonKatalogu } from './dizinler'

// Phones and their market prices. Nothing that the app writes changes them: they only grow old.

const DAKIKA = 60_000
const SAAT = 60 * DAKIKA

// --- Without a token, so that guests and members share one copy

const halkaAcik = (...parcalar: string[]) => ['public', 'fiyat', ...parcalar]

export function useMisafirModeller(enabled = true) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: halkaAcik('modeller'),
    queryFn: () => api.acik<ModellerYaniti>('GET', '/public/fiyat/modeller'),
    select: telefonKatalogu,
    enabled,
    tazelik: SAAT,
  })
}

export function useMisafirSifir() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: halkaAcik('sifir'),
    queryFn: () => api.acik<SifirYaniti>('GET', '/public/fiyat/sifir'),
    select: sifirFiyatlari,
    tazelik: 5 * DAKIKA,
  })
}

export function useMisafirIkinciEl() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: halkaAcik('ikinci-el'),
    queryFn: () => api.acik<IkinciElYaniti>('GET', '/public/fiyat/ikinci-el'),
    select: ikinciElFiyatlari,
    tazelik: 10 * DAKIKA,
  })
}

/** Everybody who sells a phone new. */
export function useSifirIlanlar({
  brand,
  model,
  storageGb: gb,
}: Pick<SifirSatiri, 'brand' | 'model' | 'storageGb'>) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: halkaAcik('ilanlar', brand, model, `${gb}`),
    queryFn: () =>
      api.acik<IlanlarYaniti>(
        'GET',
        yol`/public/fiyat/ilanlar?brand=${brand}&model=${model}&gb=${gb}`,
      ),
    tazelik: 5 * DAKIKA,
  })
}

/** A model's specifications; nothing is read until it is known which model. */
export function useMisafirOzellik(brand = '', model = '') {
  const { api } = useOturum()
  return useOkuma({
    queryKey: halkaAcik('ozellik', brand, model),
    queryFn: () =>
      api.acik<ModelOzellik>('GET', yol`/public/fiyat/ozellik?brand=${brand}&model=${model}`),
    enabled: brand !== '' && model !== '',
    tazelik: SAAT,
  })
}

/** Phones side by side, in the order of their ids. */
export function useMisafirKarsilastir(catalogIds: readonly string[]) {
  const { api } = useOturum()
  const ids = catalogIds.join(',')
  return useOkuma({
    queryKey: halkaAcik('karsilastir', ids),
    queryFn: () => api.acik<KiyasYaniti>('GET', yol`/public/fiyat/karsilastir?ids=${ids}`),
    enabled: ids !== '',
    tazelik: 5 * DAKIKA,
    oncekiKalsin: true,
  })
}

export interface SecimIstegi {
  /** Whole liras. */
  budgetTry: string
  kind: OnerTuru
  /** The first one weighs most. */
  priorities: readonly OnerOlcutu[]
  musts: readonly OnerZorunlusu[]
}

export const SECIM_TAZELIGI_MS = 5 * DAKIKA

/** The phones that the server recommends; nothing is asked without a request. */
export function useMisafirSecim(istek: SecimIstegi | null) {
  const { api } = useOturum()
  const { budgetTry = '', kind = '', priorities = [], musts = [] } = istek ?? {}
  return useOkuma({
    queryKey: halkaAcik('secim', budgetTry, kind, priorities.join(','), musts.join(',')),
    queryFn: () => api.acik<SecimYaniti>('POST', '/public/fiyat/secim', istek),
    enabled: istek !== null,
    tazelik: SECIM_TAZELIGI_MS,
  })
}

// --- With the member's token

/** What new phones cost, as the chosen shop may see it. */
export function useSifirSatirlari() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ['shop', id, 'pricing', 'new-prices'],
    queryFn: () => api.get<SifirYaniti>(yol`/shops/${id}/price-suggestions/new-prices`),
    select: sifirFiyatlari,
    tazelik: DAKIKA,
  })
}

export function useMarkalar() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['catalog', 'brands'],
    queryFn: () => api.get<MarkalarYaniti>('/catalog/brands'),
    tazelik: SAAT,
  })
}

/** All phones of a maker; nothing is read until one is chosen. */
export function useMarkaKatalogu(marka = '') {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['catalog', 'marka', marka],
    queryFn: () => api.get<KatalogYaniti>(yol`/catalog?brand=${marka}&limit=500`),
    enabled: marka !== '',
    tazelik: SAAT,
  })
}

/** The most phones in one answer of the catalog's search. */
export const KATALOG_ARAMA_SINIRI = 40

/** The server takes no longer text, such as a store's whole title. */
const EN_UZUN_ARAMA = 60

/** Searches the catalog at the server, from two letters on. */
export function useKatalogAra(yazilan: string) {
  const { api } = useOturum()
  const aranan = kirp(yazilan.normalize('NFC').trim(), EN_UZUN_ARAMA)
  return useOkuma({
    queryKey: ['catalog', 'ara', aranan],
    queryFn: () => api.get<KatalogYaniti>(yol`/catalog?q=${aranan}&limit=${KATALOG_ARAMA_SINIRI}`),
    enabled: aranan.length >= 2,
    tazelik: DAKIKA,
    oncekiKalsin: true,
  })
}
