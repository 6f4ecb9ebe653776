import type { Page } from '@playwright/test'

/** How a phone remembers its receipt printer, for `depoyaKoy`. */
export const YAZICILI = {
  'vr.tercih.yazici': JSON.stringify({ yazici: { id: 'ornek-klasik', ad: 'RPP', tur: 'klasik' } }),
}

/** What came out of the phone's receipt printer, sheet by sheet, as `kagit` reads it. */
export async function basilanlar(page: Page, sutun = 32): Promise<string[][]> {
  const baytlar = await page.evaluate(
    () => (globalThis as unknown as { __taklit: { basilanlar: string[] } }).__taklit.basilanlar,
  )
  return baytlar.flatMap((base64) => kagit(Buffer.from(base64, 'base64'), sutun))
}

// The letters from byte 128 on, in the printer's code page 857.
const CP857 =
  'ÇüéâäàåçêëèïîıÄÅÉæÆôöòûùİÖÜø£ØŞşáíóúñÑĞğ¿®¬½¼¡«»░▒▓│┤ÁÂÀ©╣║╗╝¢¥┐└┴┬├─┼ãÃ╚╔╩╦╠═╬¤ºªÊËÈ�ÍÎÏ┘┌█▄¦Ì▀ÓßÔÒõÕµ�×ÚÛÙìÿ¯´\u00ad±�¾¶§÷¸°¨·¹³²■\u00a0'

const ESC = 0x1b
const GS = 0x1d
const LF = 0x0a

/** Reads the bytes as a printer does. What one wouldn't understand, or has no room for, is an error. */
function kagit(baytlar: Buffer, sutun: number): string[][] {
  const sayfalar: string[][] = [[]]
  let [sira, satir, karekod] = [0, '', '']
  let [hiza, kat, turkce] = [0, 1, false]
  const al = () => {
    const bayt = baytlar[sira++]
    if (bayt === undefined) throw new Error('The document ends in the middle of an order')
    return bayt
  }
  const satirBas = () => {
    if (karekod) {
      sayfalar.at(-1)?.push(`[${karekod}]`)
      karekod = ''
      return
    }
    const bosluk = sutun - satir.length * kat
    if (bosluk < 0) throw new Error(`Too long for the paper: ${satir}`)
    const sol = [0, Math.floor(bosluk / 2), bosluk][hiza] ?? 0
    sayfalar.at(-1)?.push((' '.repeat(sol) + satir).trimEnd())
    satir = ''
  }
  const komutlar: Record<string, () => void> = {
    [`${ESC} @`]: () => {
      ;[hiza, kat, turkce] = [0, 1, false]
    },
    [`${ESC} t`]: () => {
      turkce = al() === 13
    },
    [`${ESC} a`]: () => {
      hiza = al()
    },
    [`${ESC} E`]: () => void al(),
    [`${ESC} d`]: () => void al(),
    [`${GS} !`]: () => {
      kat = (al() >> 4) + 1
    },
    [`${GS} V`]: () => {
      if (al() !== 66 || al() !== 0) throw new Error('No such cut')
      sayfalar.push([])
    },
    [`${GS} (`]: () => {
      if (al() !== 0x6b) throw new Error('Not a QR code')
      const govde = Array.from({ length: al() + 256 * al() }, al)
      if (govde[1] === 0x50) karekod = String.fromCharCode(...govde.slice(3))
    },
  }
  while (sira < baytlar.length) {
    const bayt = al()
    if (bayt === ESC || bayt === GS) {
      const ad = `${bayt} ${String.fromCharCode(al())}`
      const komut = komutlar[ad]
      if (!komut) throw new Error(`No such order: ${ad}`)
      komut()
    } else if (bayt === LF) {
      satirBas()
    } else if (bayt < 128) {
      satir += String.fromCharCode(bayt)
    } else {
      satir += turkce ? CP857[bayt - 128] : '�'
    }
  }
  return sayfalar.filter((sayfa) => sayfa.length > 0)
}
