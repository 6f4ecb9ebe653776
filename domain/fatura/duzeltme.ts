import { buyukHarf, ymdTr } from '../temel/bicim'
import { tlSayi, tlYaz } from '../temel/para'
import { FATURA_ALANLARI, type Fatura, type FaturaAlani, trTutar } from './fatura'
import { faturaTarihiOku, faturaTutariOku } from './karekod'

// What a QR code told wrong or not at all is typed from the invoice itself.

export type FaturaFormu = Record<FaturaAlani, string>

export function faturaGirdisi({ satici, no, tarih, senaryo, odenecek }: Fatura): FaturaFormu {
  return {
    satici,
    no,
    tarih: tarih ? ymdTr(tarih) : '',
    senaryo: senaryo ?? '',
    odenecek: odenecek ? trTutar(odenecek) : '',
  }
}

type FaturaHatalari = Partial<Record<FaturaAlani, string>>

type FaturaDuzeltmesi = { ok: true; fatura: Fatura } | { ok: false; hatalar: FaturaHatalari }

export function faturaDuzelt(fatura: Fatura, form: FaturaFormu): FaturaDuzeltmesi {
  const bosluksuz = (metin: string) => metin.replace(/\s/g, '')
  const yeni = {
    satici: bosluksuz(form.satici),
    no: buyukHarf(bosluksuz(form.no)).replaceAll('İ', 'I'),
    tarih: faturaTarihiOku(form.tarih.trim()),
    senaryo: form.senaryo.trim().toUpperCase() || null,
    odenecek: yazilanTutar(form.odenecek),
  }
  const hatalar: FaturaHatalari = {
    ...(!/^\d{10,11}$/.test(yeni.satici) && {
      satici: '10 haneli VKN ya da 11 haneli T.C. kimlik no yazın.',
    }),
    ...(!/^[A-Z\d]{1,18}$/.test(yeni.no) && {
      no: 'Fatura numarasını harf ve rakamla yazın (en çok 18).',
    }),
    ...(form.tarih.trim() && !yeni.tarih && { tarih: 'Tarihi GG.AA.YYYY biçiminde yazın.' }),
    ...(form.odenecek.trim() &&
      (!yeni.odenecek || yeni.odenecek.startsWith('-')) && {
        odenecek: 'Tutarı kuruşuyla yazın: 6.171,00',
      }),
  }
  if (Object.keys(hatalar).length) return { ok: false, hatalar }

  // A field typed back to what the code said stays marked: it was typed.
  const elle = FATURA_ALANLARI.filter(
    (alan) => fatura.elle?.includes(alan) || yeni[alan] !== fatura[alan],
  )
  const { elle: _, odenecekTahmin, ...kalan } = fatura
  return {
    ok: true,
    fatura: {
      ...kalan,
      ...yeni,
      ...(odenecekTahmin && yeni.odenecek === fatura.odenecek && { odenecekTahmin }),
      ...(elle.length && { elle }),
    },
  }
}

/** "6.171", "6.171,00" and "6171.5", or the English way "6,171.00". */
const KESIN_TUTAR =
  /^(?:(?:\d+|\d{1,3}(?:\.\d{3})+)(?:,\d{1,2})?|(?:\d+|\d{1,3}(?:,\d{3})+)\.\d{1,2})$/

/**
 * People who type "6.171" mean six thousand, unlike a QR code. What could mean two amounts is refused:
 * "6,171".
 */
function yazilanTutar(yazilan: string): string | null {
  const metin = yazilan.replace(/[₺tl\s]/gi, '')
  if (!KESIN_TUTAR.test(metin)) return null
  const tutar = tlSayi(metin)
  return tutar ? tlYaz(tutar) : faturaTutariOku(metin)
}
