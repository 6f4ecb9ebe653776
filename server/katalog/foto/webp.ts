// Writes lossless WebP files. Drawings of a few plain colours come out at one or two kilobytes.

export interface Resim {
  en: number
  boy: number
  /** One pixel after the other, as 0xRRGGBB. */
  noktalar: Uint32Array
}

export function webpYaz(resim: Resim): Uint8Array {
  const bitler = new BitYazici()
  bitler.yaz(0x2f, 8)
  bitler.yaz(resim.en - 1, 14)
  bitler.yaz(resim.boy - 1, 14)
  // No transparency and version 0; no transforms, no colour cache, one set of codes for all pixels.
  bitler.yaz(0, 1 + 3 + 1 + 1 + 1)

  const parcalar = parcala(resim)
  const kodlar = ALFABELER.map((alfabe, kanal) => {
    const simgeler = parcalar.filter((parca) => parca.kanal === kanal).map(({ simge }) => simge)
    return kodYaz(bitler, new Set(simgeler), alfabe)
  })
  for (const { kanal, simge, ek, ekBit } of parcalar) {
    bitler.yazKod(kodlar[kanal]?.[simge])
    bitler.yaz(ek, ekBit)
  }
  return riff(bitler.baytlar())
}

function riff(veri: Buffer): Uint8Array {
  const dolgu = veri.length % 2
  const bas = Buffer.alloc(20)
  bas.write('RIFF', 0, 'latin1')
  bas.writeUInt32LE(veri.length + dolgu + 12, 4)
  bas.write('WEBPVP8L', 8, 'latin1')
  bas.writeUInt32LE(veri.length, 16)
  return Buffer.concat([bas, veri, Buffer.alloc(dolgu)])
}

class BitYazici {
  private readonly dolanlar: number[] = []
  private birikim = 0
  private bit = 0

  /** The lowest bit first. */
  yaz(deger: number, bitSayisi: number): void {
    this.birikim |= deger << this.bit
    this.bit += bitSayisi
    while (this.bit >= 8) {
      this.dolanlar.push(this.birikim & 0xff)
      this.birikim >>>= 8
      this.bit -= 8
    }
  }

  /** A symbol that is alone in its channel has no code. */
  yazKod(kod: Kod | undefined): void {
    if (kod) this.yaz(kod.deger, kod.bit)
  }

  baytlar(): Buffer {
    return Buffer.from([...this.dolanlar, this.birikim])
  }
}

// --- Pixels as new colours, or as copies of the pixel above or to the left

const YESIL = 0
const KIRMIZI = 1
const MAVI = 2
const SAYDAMLIK = 3
const UZAKLIK = 4
/** How many symbols each channel knows. Lengths of copies stand behind the greens. */
const ALFABELER = [256 + 24, 256, 256, 256, 40]
const EN_UZUN_KOPYA = 4096
const EN_KISA_KOPYA = 3

interface Parca {
  kanal: number
  simge: number
  ek: number
  ekBit: number
}

function parcala({ en, noktalar }: Resim): Parca[] {
  const parcalar: Parca[] = []
  const ekle = (kanal: number, simge: number, ek = 0, ekBit = 0) =>
    parcalar.push({ kanal, simge, ek, ekBit })
  const ayniSayisi = (yer: number, geri: number) => {
    if (yer < geri) return 0
    const son = Math.min(noktalar.length, yer + EN_UZUN_KOPYA)
    let i = yer
    while (i < son && noktalar[i] === noktalar[i - geri]) i++
    return i - yer
  }
  for (let yer = 0; yer < noktalar.length; ) {
    const ust = ayniSayisi(yer, en)
    const sol = ayniSayisi(yer, 1)
    const uzunluk = Math.max(ust, sol)
    if (uzunluk < EN_KISA_KOPYA) {
      const renk = noktalar[yer] ?? 0
      ekle(YESIL, (renk >> 8) & 0xff)
      ekle(KIRMIZI, renk >> 16)
      ekle(MAVI, renk & 0xff)
      ekle(SAYDAMLIK, 0xff)
      yer++
      continue
    }
    const { simge, ek, ekBit } = uzunlukKodu(uzunluk)
    ekle(YESIL, 256 + simge, ek, ekBit)
    // The format numbers the neighbours: the one above is the first, the left one the second.
    ekle(UZAKLIK, ust >= sol ? 0 : 1)
    yer += uzunluk
  }
  return parcalar
}

function uzunlukKodu(uzunluk: number): Omit<Parca, 'kanal'> {
  const deger = uzunluk - 1
  if (deger < 4) return { simge: deger, ek: 0, ekBit: 0 }
  const enUst = 31 - Math.clz32(deger)
  const ekBit = enUst - 1
  return {
    simge: 2 * enUst + ((deger >> ekBit) & 1),
    ek: deger & ((1 << ekBit) - 1),
    ekBit,
  }
}

// --- Codes

interface Kod {
  deger: number
  bit: number
}

const KOD_BOYU_SIRASI = [17, 18, 0, 1, 2, 3, 4, 5, 16, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15]

/** Gives the symbols that occur their codes, and writes how long those are: readers need no more. */
function kodYaz(bitler: BitYazici, kullanilan: ReadonlySet<number>, alfabe: number): Kod[] {
  if (kullanilan.size <= 1) {
    // One symbol of eight bits, which then takes no bits at all.
    bitler.yaz(0b101, 3)
    bitler.yaz([...kullanilan][0] ?? 0, 8)
    return []
  }
  const boylar = kodBoylari(kullanilan, alfabe)
  const boyBoylari = kodBoylari(new Set(boylar), KOD_BOYU_SIRASI.length)
  bitler.yaz(0, 1)
  bitler.yaz(KOD_BOYU_SIRASI.length - 4, 4)
  for (const boy of KOD_BOYU_SIRASI) bitler.yaz(boyBoylari[boy] ?? 0, 3)
  bitler.yaz(0, 1)
  const boyKodlari = kodlarKur(boyBoylari)
  for (const boy of boylar) bitler.yazKod(boyKodlari[boy])
  return kodlarKur(boylar)
}

/** All codes are of one length, or one bit shorter where that many aren't needed. */
function kodBoylari(kullanilan: ReadonlySet<number>, alfabe: number): number[] {
  const bit = Math.ceil(Math.log2(kullanilan.size))
  let kisalar = 2 ** bit - kullanilan.size
  return Array.from({ length: alfabe }, (_, simge) => {
    if (!kullanilan.has(simge)) return 0
    return kisalar-- > 0 ? bit - 1 : bit
  })
}

function kodlarKur(boylar: readonly number[]): Kod[] {
  const kodlar: Kod[] = []
  let sonraki = 0
  for (let bit = 1; bit <= Math.max(...boylar); bit++) {
    sonraki <<= 1
    boylar.forEach((boy, simge) => {
      if (boy === bit) kodlar[simge] = { deger: tersi(sonraki++, bit), bit }
    })
  }
  return kodlar
}

/** Codes stand in the file with their highest bit first. */
function tersi(deger: number, bitSayisi: number): number {
  let ters = 0
  for (let i = 0; i < bitSayisi; i++) ters = (ters << 1) | ((deger >> i) & 1)
  return ters
}
