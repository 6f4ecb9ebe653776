import { ApiHatasi } from '@/session'

interface Sunucu<Kayit> {
  /** The record as it stands by now; undefined once it is gone. */
  oku: () => Promise<Kayit | undefined>
  /** Takes the record whole. */
  yaz: (kayit: Kayit) => Promise<unknown>
}

/**
 * Changes a record that the server takes whole: `degisen`, which was changed here, goes over the record as it stands
 * by now. Another phone may have changed the rest since it was read. What stands there already isn't written again:
 * an earlier try had got through. Gives the record as it then is.
 */
export async function kaydiDegistir<Kayit extends object>(
  degisen: Partial<Kayit>,
  { oku, yaz }: Sunucu<Kayit>,
): Promise<Kayit> {
  const duran = await oku()
  if (!duran) throw new ApiHatasi(404, 'kayit_yok', 'Bu kayıt başka bir telefonda kaldırılmış.')
  const yeni = { ...duran, ...degisen }
  if (JSON.stringify(yeni) !== JSON.stringify(duran)) await yaz(yeni)
  return yeni
}
