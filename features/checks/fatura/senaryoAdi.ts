import { FATURA_SENARYO_LABEL } from '@/domain'

export const senaryoAdi = (kod: string) => FATURA_SENARYO_LABEL[kod] ?? kod
