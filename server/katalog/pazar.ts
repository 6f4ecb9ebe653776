import {
  enUcuz,
  type KiyasTelefonu,
  modelAnahtari,
  type SecimOnerisi,
  type SecimYaniti,
  type TlTutar,
} from '@/domain'
import { DEGER_EGRILERI } from '../fiyat/degerEgrileri'
import type { Veritabani } from '../veritabani'
import { type DegerKaybi, degerKaybi1Yil } from './degerKaybi'
import { ikinciElSatirlari } from './ikinciElFiyat'
import { type KatalogTelefonu, katalogOku } from './katalog'
import { akilliOner, type OneriAdayi, type OneriIstegi } from './oneri'
import { saklanan } from './saklanan'
import { sifirSatirlari } from './sifirFiyat'

// What the market says of each phone, to compare phones and to choose among them.

interface PazarTelefonu extends KatalogTelefonu {
  /** At the cheapest store; of a phone that no store has, what its maker asks. */
  sifirTry: TlTutar | null
  /** The middle of what shops sold it for. */
  ikinciTry: TlTutar | null
  kayip: DegerKaybi
}

/** Every phone of the catalog by its id. */
export const pazarOku = saklanan((db, simdi): Map<string, PazarTelefonu> => {
  const sifirlar = sifirSatirlari(db, simdi)
  const ikinciler = new Map(ikinciElSatirlari(db, simdi).map((satir) => [satir.catalogId, satir]))
  return new Map(
    katalogOku(db, simdi).telefonlar.map((telefon) => {
      const { catalogId, bilgi } = telefon
      const sifir = sifirlar.get(catalogId)
      const egri = DEGER_EGRILERI[bilgi.family ?? '']
      return [
        catalogId,
        {
          ...telefon,
          sifirTry: (sifir && (enUcuz(sifir) ?? sifir.official))?.priceTry ?? null,
          ikinciTry: ikinciler.get(catalogId)?.medianTry ?? null,
          kayip: degerKaybi1Yil(egri ?? null, bilgi.releaseDate, simdi),
        },
      ]
    }),
  )
})

export function kiyasla(db: Veritabani, ids: readonly string[], simdi: number): KiyasTelefonu[] {
  const pazar = pazarOku(db, simdi)
  return ids.flatMap((id): KiyasTelefonu[] => {
    const telefon = pazar.get(id)
    if (!telefon) return []
    const { catalogId, brand, model, storageGb, bilgi, ikinciTry, kayip } = telefon
    return [
      {
        catalogId,
        brand,
        model,
        storageGb,
        photo: bilgi.photo,
        specs: bilgi.specs.length > 0 ? bilgi.specs : null,
        newMinTry: telefon.sifirTry,
        used: ikinciTry ? { medianTry: ikinciTry } : null,
        loss1y: kayip.ok
          ? { ok: true, percent: Number(kayip.yuzde) }
          : { ok: false, reason: kayip.neden },
        releaseDate: bilgi.releaseDate,
        abroad: bilgi.abroad,
      },
    ]
  })
}

const adaylar = saklanan((db, simdi) =>
  Array.from(pazarOku(db, simdi).values(), (telefon): OneriAdayi => {
    const { catalogId: id, bilgi, sifirTry, ikinciTry, kayip } = telefon
    return {
      id,
      modelAnahtari: modelAnahtari(telefon),
      yurtDisi: bilgi.abroad,
      sifirTry,
      ikinciTry,
      ikinciTahmin: false,
      ozellikler: bilgi.specs,
      cikis: bilgi.releaseDate,
      kayip,
    }
  }),
)

export function telefonOner(db: Veritabani, istek: OneriIstegi, simdi: number): SecimYaniti {
  const pazar = pazarOku(db, simdi)
  const { oneriler, butcede, bilgisiz, elenen } = akilliOner(adaylar(db, simdi), istek, simdi)
  return {
    items: oneriler.flatMap(({ id, tur, fiyatTry, puan, gerekceler }): SecimOnerisi[] => {
      const telefon = pazar.get(id)
      if (!telefon) return []
      const { catalogId, brand, model, storageGb } = telefon
      return [
        {
          catalogId,
          brand,
          model,
          storageGb,
          kind: tur,
          used: tur === 'ikinci',
          priceTry: fiyatTry,
          score: puan,
          reasons: gerekceler,
        },
      ]
    }),
    inBudget: butcede,
    unknown: bilgisiz,
    eliminated: elenen.map(({ zorunlu, yok, bilgiYok }) => ({
      must: zorunlu,
      missing: yok,
      noInfo: bilgiYok,
    })),
  }
}
