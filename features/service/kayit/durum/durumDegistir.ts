import { buildAad } from '@/crypto'
import { type DurumAdimlari, SERVIS_DURUM_ADI, type ServisKaydi, servisAad } from '@/domain'
import { icerikMuhurle, type Kanal } from '@/features/records'
import { ApiHatasi, yazVeBak, yol } from '@/session'
import type { AcilanServis } from '../../sorgular'

type Adimlar = Omit<DurumAdimlari, 'teslim'>

/**
 * Moves a repair on, once, whatever becomes of the connection and whoever else works on it. Gives false when
 * it has got there by other figures than these: another phone was faster, or an earlier try.
 */
export async function durumDegistir(
  { api, anahtarla, isletmeId }: Pick<Kanal, 'api' | 'anahtarla' | 'isletmeId'>,
  kayit: Pick<ServisKaydi, 'id' | 'status'>,
  { icerik, govde, odeme }: Adimlar,
): Promise<boolean> {
  const adres = yol`/shops/${isletmeId}/servis/${kayit.id}`
  const girilen = { govde, odeme }

  // What the screen shows may be old, and an earlier attempt may have got through without an answer.
  const simdiki = await api.get<ServisKaydi>(adres)
  if (simdiki.status === govde.status) return girildigiGibi(simdiki, girilen)
  if (simdiki.status !== kayit.status) throw baskaDurumda(simdiki)

  if (icerik) {
    const aad = buildAad(servisAad(isletmeId, kayit.id))
    await api.patch(adres, await icerikMuhurle(anahtarla, aad, icerik))
  }
  return yazVeBak(
    async () => {
      await api.post(`${adres}/durum`, { ...govde, ...(odeme && { method: odeme }) })
      return true
    },
    async () => {
      const olan = await api.get<ServisKaydi>(adres)
      return olan.status === govde.status ? girildigiGibi(olan, girilen) : undefined
    },
  )
}

/** Whether what counts at a closing is what was entered here. */
function girildigiGibi(
  { priceFinalTry, warrantyDays, cash }: ServisKaydi,
  { govde, odeme }: Omit<Adimlar, 'icerik'>,
): boolean {
  return (
    (govde.priceFinalTry ?? priceFinalTry) === priceFinalTry &&
    (govde.warrantyDays ?? warrantyDays) === warrantyDays &&
    (odeme ?? cash?.method) === cash?.method
  )
}

const baskaDurumda = ({ status }: ServisKaydi) =>
  new ApiHatasi(
    409,
    'gecis_yok',
    `Kayıt bu arada “${SERVIS_DURUM_ADI[status]}” yapıldı. Yine de değiştirecekseniz yeniden kaydedin.`,
  )

/** The repair as these steps have left it, for as long as it can't be read again. */
export function gecirilmis(
  kayit: AcilanServis,
  { icerik, govde, odeme }: Adimlar,
  an: string,
): AcilanServis {
  const { status, note } = govde
  if (kayit.status === status) return kayit
  const priceFinalTry = govde.priceFinalTry ?? kayit.priceFinalTry
  return {
    ...kayit,
    ic: icerik ?? kayit.ic,
    status,
    updatedAt: an,
    priceFinalTry,
    events: [...kayit.events, { status, at: an, note }],
    ...(status === 'dis_serviste' && {
      outsideSentAt: an,
      outsideDueAt: govde.outsideDueAt ?? null,
    }),
    ...(status === 'teslim_edildi' && {
      deliveredAt: an,
      warrantyDays: govde.warrantyDays ?? null,
    }),
    ...(odeme && priceFinalTry && { cash: { method: odeme, amountTry: priceFinalTry } }),
  }
}
