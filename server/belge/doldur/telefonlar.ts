import type { BelgeKosulu, CatalogEntry, ConditionBody, Taninan } from '@/domain'
import { standartDurum } from '../../fiyat/model/standartDurum'
import { imeiYap } from '../../imei/doldur'
import { kosulPayi, kullanilmis } from '../../katalog/doldur/islemler'
import { fotoOku } from '../../katalog/foto'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { kurBul, type OrnekTelefon } from './katip'

interface TicariTelefon extends Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'> {
  catalogId: string
  colors: string
  releaseDate: string
  fotolar: Uint8Array[]
  buyTry: string
  sellTry: string
  /** The rate at which these prices were set, and the condition that they are for. */
  usdTry: string
  condition: ConditionBody
  family: string
}

/** The phones that shops trade most, with what is recommended for them. */
export const ticariTelefonlar = (db: Veritabani): TicariTelefon[] =>
  db
    .hepsi<
      Omit<TicariTelefon, 'fotolar' | 'condition'> & { largePhoto: string; condition: string }
    >(
      `SELECT c.id AS catalogId, brand, model, storageGb, colors, releaseDate, largePhoto,
         family, buyTry, sellTry, usdTry, condition
       FROM used_bases b JOIN catalog c ON c.id = catalogId JOIN phone_models m ON m.id = modelId
       WHERE source = 'liste' ORDER BY brand, model`,
    )
    .map(({ largePhoto, condition, ...telefon }) => {
      const foto = fotoOku(db, largePhoto)
      return { ...telefon, condition: JSON.parse(condition), fotolar: foto ? [foto, foto] : [] }
    })

export interface KullanilmisTelefon extends OrnekTelefon {
  /** What the shop will ask for it, in lira. */
  satisFiyati: number
}

/** One of them as it came to the shop at that moment, with the price that it is worth. */
export function kullanilmisTelefon(
  db: Veritabani,
  telefon: TicariTelefon,
  { sans, an }: { sans: () => number; an: number },
): KullanilmisTelefon {
  const { brand, model, storageGb, catalogId, releaseDate, fotolar } = telefon
  const releaseMonth = releaseDate.slice(0, 7)
  const standart = standartDurum({ brand, model, releaseMonth }, an)
  if (!standart) throw new Error(`${model} has no release`)
  const condition = kullanilmis(standart, 0, sans)
  const pay = kosulPayi(db, { ...telefon, releaseMonth }, telefon.condition, an)(condition)
  const { faceIdOk: faceidOk, registration, ...kosul } = condition
  const oran = (pay * Number(kurBul(db, an))) / Number(telefon.usdTry)
  const renkler: string[] = JSON.parse(telefon.colors)
  const imei = () =>
    imeiYap(tipKodu(db, telefon) + String(Math.floor(sans() * 1e6)).padStart(6, '0'))
  return {
    catalogId,
    fotolar,
    cihaz: {
      imei1: imei(),
      imei2: sans() < 0.6 ? imei() : null,
      brand,
      model,
      storageGb,
      color: renkler[Math.floor(sans() * renkler.length)] ?? null,
      notes: sans() < 0.15 ? 'Ekranda koruyucu cam takılı' : null,
    },
    kosul: { ...KOSULSUZ, ...kosul, faceidOk } as Taninan<BelgeKosulu>,
    fiyat: yuvarla(Number(telefon.buyTry) * oran * (0.94 + 0.08 * sans())),
    satisFiyati: yuvarla(Number(telefon.sellTry) * oran * (0.98 + 0.08 * sans())),
  }
}

const KOSULSUZ = { screenCracked: false, backGlassCracked: false }

const yuvarla = (lira: number) => Math.round(lira / 250) * 250

/** What the makers' table says, or a made-up code that this model always has. */
function tipKodu(db: Veritabani, { brand, model }: TicariTelefon): string {
  const bilinen = db.tek<{ tac: string }>(
    'SELECT tac FROM type_codes WHERE brand = ? AND model = ?',
    brand,
    model,
  )
  const uydurma = Math.floor(rastgele(`tip kodu ${brand} ${model}`)() * 1e6)
  return bilinen?.tac ?? `35${String(uydurma).padStart(6, '0')}`
}
