// ZIP archives whose entries are stored as they are: small files need no compression.

let tablo: Uint32Array | undefined

function crcTablosu(): Uint32Array {
  tablo ??= Uint32Array.from({ length: 256 }, (_, bayt) => {
    let kalan = bayt
    for (let bit = 0; bit < 8; bit++) kalan = (kalan >>> 1) ^ (kalan & 1 ? 0xedb88320 : 0)
    return kalan
  })
  return tablo
}

export function crc32(baytlar: Uint8Array): number {
  const tablo = crcTablosu()
  let crc = 0xffffffff
  for (const bayt of baytlar) crc = (crc >>> 8) ^ (tablo[(crc ^ bayt) & 0xff] ?? 0)
  return ~crc >>> 0
}

const YEREL_IMZA = 0x04034b50
const DIZIN_IMZASI = 0x02014b50
const SON_IMZASI = 0x06054b50
const YEREL_BOY = 30
const DIZIN_BOY = 46
const SON_BOY = 22

const SURUM = 20
/** Names are in UTF-8. */
const BAYRAK = 0x0800
/** The first day of 2000, so that the same content always gives the same file. */
const TARIH = 0x2821

export function zipStored(girdiler: readonly (readonly [ad: string, icerik: Uint8Array])[]) {
  const kodlayici = new TextEncoder()
  const dosyalar = girdiler.map(([ad, icerik]) => ({ ad: kodlayici.encode(ad), icerik }))
  const boy = dosyalar.reduce(
    (toplam, { ad, icerik }) => toplam + YEREL_BOY + DIZIN_BOY + 2 * ad.length + icerik.length,
    SON_BOY,
  )
  const arsiv = new Uint8Array(boy)
  const gorunum = new DataView(arsiv.buffer)
  let yer = 0
  const yaz16 = (...degerler: number[]) => {
    for (const deger of degerler) {
      gorunum.setUint16(yer, deger, true)
      yer += 2
    }
  }
  const yaz32 = (...degerler: number[]) => {
    for (const deger of degerler) {
      gorunum.setUint32(yer, deger, true)
      yer += 4
    }
  }
  const ekle = (baytlar: Uint8Array) => {
    arsiv.set(baytlar, yer)
    yer += baytlar.length
  }

  const yazilanlar = dosyalar.map(({ ad, icerik }) => {
    const dosya = { ad, crc: crc32(icerik), boy: icerik.length, yer }
    yaz32(YEREL_IMZA)
    yaz16(SURUM, BAYRAK, 0, 0, TARIH)
    yaz32(dosya.crc, dosya.boy, dosya.boy)
    yaz16(ad.length, 0)
    ekle(ad)
    ekle(icerik)
    return dosya
  })
  const dizin = yer
  for (const dosya of yazilanlar) {
    yaz32(DIZIN_IMZASI)
    yaz16(SURUM, SURUM, BAYRAK, 0, 0, TARIH)
    yaz32(dosya.crc, dosya.boy, dosya.boy)
    yaz16(dosya.ad.length, 0, 0, 0, 0)
    yaz32(0, dosya.yer)
    ekle(dosya.ad)
  }
  const dizinBoyu = yer - dizin
  yaz32(SON_IMZASI)
  yaz16(0, 0, dosyalar.length, dosyalar.length)
  yaz32(dizinBoyu, dizin)
  return arsiv
}

/** The texts in an archive that was written here. Anything that is no archive holds none. */
export function zipOku(arsiv: Uint8Array): Map<string, string> {
  const gorunum = new DataView(arsiv.buffer, arsiv.byteOffset, arsiv.byteLength)
  const cozucu = new TextDecoder()
  const metinler = new Map<string, string>()
  let yer = 0
  while (yer + YEREL_BOY <= arsiv.length && gorunum.getUint32(yer, true) === YEREL_IMZA) {
    if (gorunum.getUint16(yer + 8, true) !== 0) throw new Error('zip: sıkıştırılmış girdi')
    const boy = gorunum.getUint32(yer + 18, true)
    const adBoyu = gorunum.getUint16(yer + 26, true)
    const basi = yer + YEREL_BOY + adBoyu + gorunum.getUint16(yer + 28, true)
    const ad = cozucu.decode(arsiv.subarray(yer + YEREL_BOY, yer + YEREL_BOY + adBoyu))
    const icerik = arsiv.subarray(basi, basi + boy)
    if (crc32(icerik) !== gorunum.getUint32(yer + 14, true)) {
      throw new Error(`zip: CRC uymuyor (${ad})`)
    }
    metinler.set(ad, cozucu.decode(icerik))
    yer = basi + boy
  }
  return metinler
}
