import { ZodType, z } from 'zod'
import * as anahtarlar from './anahtarlar'
import * as bildirimler from './bildirimler'
import { type Alanlar, alanlariOku, type Cagri } from './cagriDili'
import * as fiyat from './fiyat/govdeler'
import * as hesap from './hesap'
import * as isletme from './isletme'
import * as kaynak from './kaynak/govdeler'
import * as moduller from './moduller'
import * as rehber from './rehber/govdeler'
import * as sms from './sms'
import * as sozlesme from './sozlesme'

const SEMALAR: Readonly<Record<string, unknown>> = {
  ...anahtarlar,
  ...bildirimler,
  ...fiyat,
  ...hesap,
  ...isletme,
  ...kaynak,
  ...moduller,
  ...rehber,
  ...sms,
  ...sozlesme,
}

/** The fields that a call takes, whether its line lists them or names a schema. */
export function govdeAlanlari({ govde }: Pick<Cagri, 'govde'>): Alanlar {
  if (!/^[A-Z]/.test(govde)) return alanlariOku(govde)
  const sema = SEMALAR[govde]
  if (!(sema instanceof ZodType)) throw new Error(`Not a schema: ${govde}`)
  return semaAlanlari(sema)
}

interface JsonSemasi {
  properties?: Record<string, JsonSemasi>
  additionalProperties?: JsonSemasi | boolean
  items?: JsonSemasi
  anyOf?: JsonSemasi[]
  oneOf?: JsonSemasi[]
}

/** The fields that a schema lets through. */
export function semaAlanlari(sema: ZodType): Alanlar {
  const yaz = (json: JsonSemasi): string => {
    const { properties, additionalProperties, items, anyOf = [], oneOf = [] } = json
    if (items) return yaz(items)
    if (!properties && additionalProperties) return '*'
    const kendisi = Object.entries(properties ?? {}).map(([ad, alani]) => {
      const altlari = yaz(alani)
      return altlari ? `${ad}{${altlari}}` : ad
    })
    return [...kendisi, ...[...anyOf, ...oneOf].map(yaz)].filter(Boolean).join(' ')
  }
  return alanlariOku(
    yaz(z.toJSONSchema(sema, { io: 'input', unrepresentable: 'any' }) as JsonSemasi),
  )
}
