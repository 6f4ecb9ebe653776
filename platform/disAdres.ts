// Addresses come from the server, from scanned codes and from other people's records. Any other
// scheme could start something on the phone that nobody asked for.
const DIS_ADRES = /^(https?|tel|sms|mailto):/i

export const WEB_ADRESI = /^https?:/i

export function disAdresiDenetle(adres: string, izinli = DIS_ADRES): void {
  if (!izinli.test(adres)) throw new Error('This kind of address is not opened')
}
