import { disariAc } from '@/platform/tarayici'

/** For buttons that lead to a call, a chat, a map or a page. Where nothing can open it, nothing happens. */
export const disarida = (adres: string) => () => void disariAc(adres).catch(() => {})
