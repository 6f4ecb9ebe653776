type TcKimlikSonucu =
  | { ok: true; tc: string }
  | { ok: false; error: 'empty' | 'non_digit' | 'length' | 'leading_zero' | 'checksum' }

/** The official check of a Turkish identity number. */
export function validateTcKimlik(yazilan: string): TcKimlikSonucu {
  const tc = yazilan.replace(/\s/g, '')
  if (!tc) return { ok: false, error: 'empty' }
  if (!/^\d+$/.test(tc)) return { ok: false, error: 'non_digit' }
  if (tc.length !== 11) return { ok: false, error: 'length' }
  if (tc.startsWith('0')) return { ok: false, error: 'leading_zero' }

  const haneler = [...tc].map(Number)
  const topla = (secim: (sira: number) => boolean) =>
    haneler.reduce((toplam, hane, sira) => (secim(sira) ? toplam + hane : toplam), 0)
  const tekler = topla((sira) => sira < 9 && sira % 2 === 0)
  const ciftler = topla((sira) => sira < 9 && sira % 2 === 1)
  const onuncu = (((tekler * 7 - ciftler) % 10) + 10) % 10
  const onbirinci = topla((sira) => sira < 10) % 10
  if (haneler[9] !== onuncu || haneler[10] !== onbirinci) return { ok: false, error: 'checksum' }
  return { ok: true, tc }
}

type VergiNoSonucu =
  | { ok: true; taxNo: string; kind: 'vkn' | 'tckn' }
  | { ok: false; error: 'empty' | 'non_digit' | 'length' | 'checksum' }

/** Sole traders use their identity number as their tax number, so both are accepted. */
export function validateTaxNo(yazilan: string): VergiNoSonucu {
  const taxNo = yazilan.replace(/\s/g, '')
  if (!taxNo) return { ok: false, error: 'empty' }
  if (!/^\d+$/.test(taxNo)) return { ok: false, error: 'non_digit' }
  if (taxNo.length === 11) {
    return validateTcKimlik(taxNo).ok
      ? { ok: true, taxNo, kind: 'tckn' }
      : { ok: false, error: 'checksum' }
  }
  if (taxNo.length !== 10) return { ok: false, error: 'length' }
  if (Number(taxNo[9]) !== vergiNoKontrolHanesi(taxNo)) return { ok: false, error: 'checksum' }
  return { ok: true, taxNo, kind: 'vkn' }
}

function vergiNoKontrolHanesi(taxNo: string): number {
  let toplam = 0
  for (let sira = 1; sira <= 9; sira++) {
    const kaydirilmis = (Number(taxNo[sira - 1]) + 10 - sira) % 10
    const kalan = (kaydirilmis * 2 ** (10 - sira)) % 9
    toplam += kaydirilmis !== 0 && kalan === 0 ? 9 : kalan
  }
  return (10 - (toplam % 10)) % 10
}
