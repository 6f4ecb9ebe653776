import { createHash } from 'node:crypto'
import type { Veritabani } from '../../veritabani'
import { boya, type Gorunus, type Kutu, telefonCiz } from './cizim'
import { webpYaz } from './webp'

export type { Gorunus } from './cizim'

/** Photos are kept as the drawings they are, and painted when somebody looks at them. */
export const FOTO_SEMASI = `
  CREATE TABLE phone_photos (hash TEXT PRIMARY KEY, drawing TEXT NOT NULL);
`

const BOYLAR = { photo: 144, largePhoto: 480 }

interface Cizim {
  boy: number
  kutular: Kutu[]
}

/** The names of a phone's small and large photo. */
export function fotoYaz(db: Veritabani, gorunus: Gorunus): Record<keyof typeof BOYLAR, string> {
  const kutular = telefonCiz(gorunus)
  const yaz = (boy: number) => {
    const drawing = JSON.stringify({ boy, kutular } satisfies Cizim)
    const hash = createHash('sha256').update(drawing).digest('hex')
    db.yaz('INSERT OR IGNORE INTO phone_photos (hash, drawing) VALUES (?, ?)', hash, drawing)
    return hash
  }
  return { photo: yaz(BOYLAR.photo), largePhoto: yaz(BOYLAR.largePhoto) }
}

/** A WebP image, unless nobody knows the photo. */
export function fotoOku(db: Veritabani, hash: string): Uint8Array | undefined {
  const foto = db.tek<{ drawing: string }>('SELECT drawing FROM phone_photos WHERE hash = ?', hash)
  if (!foto) return undefined
  const { boy, kutular } = JSON.parse(foto.drawing) as Cizim
  return webpYaz(boya(kutular, boy))
}
