// Prices that people type without kuruş: "45000".

const TAM_LIRA = /^[1-9]\d{2,6}$/

export const TAM_LIRA_HATASI = 'Tutarı rakamla yazın (ör. 45000).'

/** Whether the digits are a price: 100 to 9.999.999 lira. */
export function tamLiraMi(rakamlar: string): boolean {
  return TAM_LIRA.test(rakamlar)
}

/** The digits of what was typed or pasted: "45.000,00 ₺" and "45000.00" are 45000. */
export function tamLiraYazisi(yazilan: string): string {
  const [lira = ''] = yazilan.split(/,|(?<!\.\d+)\.(?=\d\d?(?!\d))/)
  return lira.replace(/\D/g, '')
}
