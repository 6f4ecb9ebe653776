import { type Taklit, taklit } from './taklit.web'

/**
 * The store of the browser build, for development and tests only: it keeps everything IN THE CLEAR.
 * The strict class has entries of its own, so reading in the wrong class shows up in tests.
 */

const bellek = new Map<string, string>()

// Node, where the store's own tests run, has no localStorage worth keeping anything in.
const kutu =
  typeof window === 'undefined'
    ? {
        getItem: (ad: string) => bellek.get(ad) ?? null,
        setItem: (ad: string, deger: string) => void bellek.set(ad, deger),
        removeItem: (ad: string) => void bellek.delete(ad),
      }
    : window.localStorage

const adres = (ad: string, kati: boolean) => (kati ? `kati:${ad}` : ad)

function calisir(islem: keyof NonNullable<Taklit['depoArizasi']>, ad: string) {
  const bozuklar = taklit('depoArizasi')?.[islem]
  if (bozuklar !== undefined && ad.startsWith(bozuklar)) throw new Error(`depo_${islem}`)
}

export async function oku(ad: string, kati = false): Promise<string | null> {
  calisir('oku', ad)
  return kutu.getItem(adres(ad, kati))
}

export async function yaz(ad: string, deger: string, kati = false): Promise<void> {
  calisir('yaz', ad)
  kutu.setItem(adres(ad, kati), deger)
}

export async function sil(ad: string, kati = false): Promise<void> {
  calisir('sil', ad)
  kutu.removeItem(adres(ad, kati))
}
