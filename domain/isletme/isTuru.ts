// What kind of business a shop is: it decides which job the app puts forward.

export const DUKKAN_TURLERI = ['varnocu', 'operator'] as const
type DukkanTuru = (typeof DUKKAN_TURLERI)[number]

const DUKKAN_TURU_ADI: Readonly<Record<DukkanTuru, string>> = {
  varnocu: 'Varnocu',
  operator: 'Operatör bayisi',
}

export const OPERATORLER = ['turkcell', 'turk_telekom', 'vodafone'] as const
export type Operator = (typeof OPERATORLER)[number]

export const OPERATOR_ADI: Readonly<Record<Operator, string>> = {
  turkcell: 'Turkcell',
  turk_telekom: 'Türk Telekom',
  vodafone: 'Vodafone',
}

/** The job put forward in the tab bar. */
export type AnaIsTusu = 'imei' | 'servis' | 'hat' | 'stok'

const ANA_IS_TUSLARI: Readonly<Record<string, { is: AnaIsTusu; modul: string }>> = {
  ikinci_el: { is: 'imei', modul: 'network' },
  tamirci: { is: 'servis', modul: 'service' },
  operator_bayi: { is: 'hat', modul: 'operator' },
  aksesuar: { is: 'stok', modul: 'stock' },
}

/** What each main activity brings to the front of the app. */
export const ANA_IS_ACIKLAMASI: Readonly<Record<string, string>> = {
  ikinci_el: 'Alım-satım belgesi ve IMEI sorgusu öne çıkar.',
  tamirci: 'Servis kayıtları öne çıkar: cihaz al, durum ver, teslim et.',
  operator_bayi: 'Hat satışı ve kampanyalar öne çıkar.',
  aksesuar: 'Stok ve satış öne çıkar.',
}

export function anaIsTusu(
  anaIs: string | null | undefined,
  acikModuller: readonly string[],
): AnaIsTusu {
  const tus = anaIs && Object.hasOwn(ANA_IS_TUSLARI, anaIs) ? ANA_IS_TUSLARI[anaIs] : undefined
  return tus && acikModuller.includes(tus.modul) ? tus.is : 'imei'
}

export function dukkanTuruMetni(tur: string, operatorler: readonly string[]): string | undefined {
  const ad = DUKKAN_TURU_ADI[tur as DukkanTuru]
  const adlar = OPERATORLER.filter((o) => operatorler.includes(o)).map((o) => OPERATOR_ADI[o])
  return tur === 'operator' && adlar.length ? `${ad} · ${adlar.join(', ')}` : ad
}

export interface IsTuruSecimi {
  /** The main activity. */
  ana?: string | null
  isler: readonly string[]
  operatorler: readonly string[]
}

interface IsTuruGovdesi {
  mainActivity?: string
  activities: string[]
  kind: DukkanTuru
  operators: string[]
}

type IsTuruSonucu = { tamam: true; govde: IsTuruGovdesi } | { tamam: false; hata: 'operator' }

/** The fields that save a shop's kind of business. An operator's dealer must name its operators. */
export function isTuruGovdesi({ ana, isler, operatorler }: IsTuruSecimi): IsTuruSonucu {
  const activities = [...new Set(ana ? [ana, ...isler] : isler)].sort()
  const bayi = activities.includes('operator_bayi')
  if (bayi && !operatorler.length) return { tamam: false, hata: 'operator' }
  return {
    tamam: true,
    govde: {
      ...(ana && { mainActivity: ana }),
      activities,
      kind: bayi ? 'operator' : 'varnocu',
      operators: bayi ? [...new Set(operatorler)] : [],
    },
  }
}
