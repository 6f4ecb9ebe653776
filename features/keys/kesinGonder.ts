import { ApiHatasi, cevapsiz } from '@/session'

/** Waits before each question. A line that broke is mostly back in a moment. */
const SORU_ARALARI_MS = [0, 1500, 3000]
/** Nobody is kept waiting any longer for what the questions may bring. */
const SORMA_SINIRI_MS = 10_000

const bekle = (ms: number) => new Promise<undefined>((gecti) => setTimeout(gecti, ms))

/**
 * Sends a change of the shop's keys. When no answer comes back, the server is asked what holds, so
 * that nobody does again what is done. Gives the answer if there was one. `yeniden`: an earlier
 * attempt had none, so the server is asked before it gets the same again.
 */
export async function kesinGonder<Cevap>(
  gonder: () => Promise<Cevap>,
  gecerliMi: () => Promise<boolean>,
  yeniden = false,
): Promise<Cevap | undefined> {
  if (yeniden && (await gecerliMi())) return undefined
  try {
    return await gonder()
  } catch (hata) {
    if (!cevapsiz(hata)) throw hata
    const gecerli = await Promise.race([ogren(gecerliMi), bekle(SORMA_SINIRI_MS)])
    if (gecerli) return undefined
    throw gecerli === undefined ? belirsiz() : hata
  }
}

/** Undefined when the server can't be asked. */
async function ogren(gecerliMi: () => Promise<boolean>): Promise<boolean | undefined> {
  for (const ara of SORU_ARALARI_MS) {
    await bekle(ara)
    try {
      return await gecerliMi()
    } catch (hata) {
      if (!cevapsiz(hata)) return undefined
    }
  }
}

const belirsiz = () =>
  new ApiHatasi(
    0,
    'sonuc_belirsiz',
    'Sunucudan yanıt gelmedi; işlem tamamlanmış olabilir. Bağlantı gelince yeniden deneyin: tamamlandıysa ikinci kez yapılmaz.',
  )
