import { ApiHatasi, birKez, cevapsiz } from '@/session'

/**
 * Sends a change of the shop's keys, which nobody may do again once it is done. Gives the answer if there
 * was one; where none came and the server can't be asked either, the failure says so. `yeniden`: an
 * earlier attempt had no answer, so the server is asked before it gets the same again.
 */
export async function kesinGonder<Cevap>(
  gonder: () => Promise<Cevap>,
  gecerliMi: () => Promise<boolean>,
  yeniden = false,
): Promise<Cevap | undefined> {
  if (yeniden && (await gecerliMi())) return undefined
  let belirsiz = false
  async function bak(hata: unknown) {
    if (!cevapsiz(hata)) return undefined
    belirsiz = true
    const gecerli = await gecerliMi()
    belirsiz = false
    return gecerli ? null : undefined
  }
  try {
    return (await birKez<Cevap | null>(gonder, bak)) ?? undefined
  } catch (hata) {
    throw belirsiz ? sonucBelirsiz() : hata
  }
}

const sonucBelirsiz = () =>
  new ApiHatasi(
    0,
    'sonuc_belirsiz',
    'Sunucudan yanıt gelmedi; işlem tamamlanmış olabilir. Bağlantı gelince yeniden deneyin: tamamlandıysa ikinci kez yapılmaz.',
  )
