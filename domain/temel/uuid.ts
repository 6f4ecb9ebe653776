/** Writes 16 random bytes as a UUID of version 4. */
export function uuidV4(baytlar: Uint8Array): string {
  if (baytlar.length !== 16) throw new Error('uuid_16_bayt')
  const onaltilik = Array.from(baytlar, (bayt, sira) => {
    const damgali = sira === 6 ? (bayt & 0x0f) | 0x40 : sira === 8 ? (bayt & 0x3f) | 0x80 : bayt
    return damgali.toString(16).padStart(2, '0')
  }).join('')
  return onaltilik.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i

export const uuidMi = (metin: string): boolean => metin.length === 36 && UUID.test(metin)

/** The phone writes ids in small letters, and some servers give them back in capitals. */
export const uuidHali = (metin: string): string => (uuidMi(metin) ? metin.toLowerCase() : metin)
