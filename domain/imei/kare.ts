import { boxesToLines, type ImeiReading, imeiFromText, type TextBox } from './imeiOku'

// What a camera frame says. Barcodes carry their own check and are trusted at once; recognised text
// only when two readings in a row agree.

/** A frame of the live view. The boxes are fractions of the view. */
export interface CanliOkuma {
  barkodlar: readonly string[]
  kutular: readonly TextBox[]
  /** The phone's recognition has failed, at least in part. That isn't to say that there was nothing to read. */
  okunamadi?: boolean
}

/** The part of the view that is read, as fractions of it; the origin is the top-left corner. */
export interface OkumaAlani {
  x: number
  y: number
  w: number
  h: number
}

export const TUM_ALAN: OkumaAlani = { x: 0, y: 0, w: 1, h: 1 }

/** A frame as phones read it: a whole picture, of which the view shows the middle. */
export interface KameraKaresi {
  /** Of the upright picture, in its pixels. `y` is measured upwards from the picture's top. */
  barkodlar: readonly TextBox[]
  kutular: readonly TextBox[]
  okunamadi: boolean
  /** The picture as the camera took it, and by how many degrees it has to be turned. */
  resim: { w: number; h: number; donus: number }
  gorunum: { w: number; h: number }
}

/** What the user sees of a frame. A barcode beside the view may belong to another phone. */
export function gorunenKare(kare: KameraKaresi): CanliOkuma {
  const { barkodlar, kutular, okunamadi, resim, gorunum } = kare
  const [en, boy] = resim.donus % 180 === 0 ? [resim.w, resim.h] : [resim.h, resim.w]
  // The picture fills the view, so one of its sides is cropped.
  const olcek = Math.max(gorunum.w / en, gorunum.h / boy)
  const w = gorunum.w / olcek
  const h = gorunum.h / olcek
  const gorunumde = (kutu: TextBox): TextBox => ({
    text: kutu.text,
    x: (kutu.x - (en - w) / 2) / w,
    y: (kutu.y + (boy + h) / 2) / h,
    w: kutu.w / w,
    h: kutu.h / h,
  })
  return {
    barkodlar: alandakiKutular(barkodlar.map(gorunumde), TUM_ALAN).map(({ text }) => text),
    kutular: kutular.map(gorunumde),
    okunamadi,
  }
}

function alandakiKutular(kutular: readonly TextBox[], alan: OkumaAlani): TextBox[] {
  return kutular.filter((kutu) => {
    const x = kutu.x + kutu.w / 2
    const y = 1 - (kutu.y + kutu.h / 2)
    return x >= alan.x && x <= alan.x + alan.w && y >= alan.y && y <= alan.y + alan.h
  })
}

type YaziKarari =
  | { tur: 'imei'; sonuc: ImeiReading }
  /** To be compared with the next reading. After any other verdict the key is forgotten. */
  | { tur: 'bekle'; anahtar: string }
  | { tur: 'yok' }

/** Judges a still picture, and the text of a live frame. */
export function yaziyiDegerlendir(sonuc: ImeiReading, sonAnahtar: string | null): YaziKarari {
  if (!sonuc.imei1) return { tur: 'yok' }
  const anahtar = `${sonuc.imei1}/${sonuc.imei2 ?? ''}`
  return anahtar === sonAnahtar ? { tur: 'imei', sonuc } : { tur: 'bekle', anahtar }
}

type KareKarari = YaziKarari | { tur: 'imeisiz_barkod' }

export function kareyiDegerlendir(
  { barkodlar, kutular }: CanliOkuma,
  alan: OkumaAlani,
  sonAnahtar: string | null,
): KareKarari {
  for (const barkod of barkodlar) {
    const sonuc = imeiFromText([barkod])
    if (sonuc.imei1) return { tur: 'imei', sonuc }
  }
  const okunan = imeiFromText(boxesToLines(alandakiKutular(kutular, alan)))
  const karar = yaziyiDegerlendir(okunan, sonAnahtar)
  return karar.tur === 'yok' && barkodlar.length > 0 ? { tur: 'imeisiz_barkod' } : karar
}
