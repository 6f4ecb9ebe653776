/** Writes 16 random bytes as a UUID of version 4. */
export function uuidV4(baytlar: Uint8Array): string {
  if (baytlar.length !== 16) throw new Error('uuid_16_bayt')
  const onaltilik = Array.from(baytlar, (bayt, sira) => {
    const damgali = sira === 6 ? (bayt & 0x0f) | 0x40 : sira === 8 ? (bayt & 0x3f) | 0x80 : bayt
    return damgali.toString(16).padStart(2, '0')
  }).join('')
  return onaltilik.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
