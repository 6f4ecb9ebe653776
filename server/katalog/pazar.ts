import {
  enUcuz,
  FIYAT_DURUMU_BASLANGIC,
  fiyatKosulu,
  type KiyasTelefonu,
  modelAnahtari,
  type SecimOnerisi,
  type SecimYaniti,
  type TlTutar,
} from '@/domain'
import { DEGER_EGRILERI } from '../fiyat/dayanak/degerEgrileri'
import { fiyatla } from '../fiyat/fiyatla'
import { degerOrtasi } from '../fiyat/izleme/telefonum'
import type { Veritabani } from '../veritabani'
import { type DegerKaybi, degerKaybi1Yil } from './degerKaybi'
import { ikinciElSatirlari } from './ikinciElFiyat'
import { type KatalogTelefonu, katalogOku } from './katalog'
import { akilliOner, type OneriAdayi, type OneriIstegi } from './oneri/oneri'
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

/** With estimates where too few were sold. They take long, so only who asks for used phones waits. */
const tahminliAdaylar = saklanan((db, simdi) =>
  adaylar(db, simdi).map((aday): OneriAdayi => {
    if (aday.ikinciTry || aday.yurtDisi) return aday
    return { ...aday, ikinciTry: tahminiFiyat(db, aday.id, simdi), ikinciTahmin: true }
  }),
)

const TEMIZ_TELEFON = fiyatKosulu(FIYAT_DURUMU_BASLANGIC)

function tahminiFiyat(db: Veritabani, catalogId: string, simdi: number): TlTutar | null {
  const tahmin = fiyatla(db, { catalogId, condition: TEMIZ_TELEFON }, null, simdi)
  return tahmin.ok ? degerOrtasi(tahmin.sellMinTry, tahmin.sellMaxTry) : null
}

export function telefonOner(db: Veritabani, istek: OneriIstegi, simdi: number): SecimYaniti {
  const pazar = pazarOku(db, simdi)
  const adaylari = istek.tur === 'sifir' ? adaylar : tahminliAdaylar
  const { oneriler, butcede, bilgisiz, elenen } = akilliOner(adaylari(db, simdi), istek, simdi)
  return {
    items: oneriler.flatMap(({ id, tur, fiyatTry, puan, gerekceler }): SecimOnerisi[] => {
      const telefon = pazar.get(id)
      if (!telefon) return []
      const { catalogId, brand, model, storageGb, ikinciTry } = telefon
      return [
        {
          catalogId,
          brand,
          model,
          storageGb,
          kind: tur,
          used: tur === 'ikinci' && ikinciTry !== null,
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
