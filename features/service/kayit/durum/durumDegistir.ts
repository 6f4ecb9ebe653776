import { buildAad } from '@/crypto'
import {
  type DurumAdimlari,
  fmtTry,
  kalemToplami,
  SERVIS_DURUM_ADI,
  type ServisKaydi,
  servisAad,
  servisUcretli,
} from '@/domain'
import { icerikMuhurle, type Kanal } from '@/features/records'
import { ApiHatasi, yazVeBak, yol } from '@/session'
import type { AcilanServis } from '../../sorgular'

type Adimlar = Omit<DurumAdimlari, 'teslim'>

interface Gecis {
  /** False when it has got there by other figures than these: another phone was faster, or an earlier try. */
  buradan: boolean
  /** The repair as the server has it now; it needn't say. */
  olan: ServisKaydi | undefined
}

/** Moves a repair on, once, whatever becomes of the connection and whoever else works on it. */
export async function durumDegistir(
  { api, anahtarla, isletmeId }: Pick<Kanal, 'api' | 'anahtarla' | 'isletmeId'>,
  kayit: Pick<ServisKaydi, 'id' | 'status' | 'updatedAt' | 'priceFinalTry' | 'items'>,
  { icerik, govde, odeme }: Adimlar,
): Promise<Gecis> {
  const adres = yol`/shops/${isletmeId}/servis/${kayit.id}`
  const muhurle = async () => {
    if (!icerik) return
    const aad = buildAad(servisAad(isletmeId, kayit.id))
    await api.patch(adres, await icerikMuhurle(anahtarla, aad, icerik))
  }
  const gecmisi = (olan: ServisKaydi): Gecis => ({
    buradan: girildigiGibi(olan, { govde, odeme }),
    olan,
  })

  // What the screen shows may be old, and an earlier attempt may have got through without an answer.
  const simdiki = await api.get<ServisKaydi>(adres)
  if (simdiki.status === govde.status) {
    const gecis = gecmisi(simdiki)
    // Where the phone is may have been corrected since.
    if (gecis.buradan) await muhurle()
    return gecis
  }
  // The price was entered for the bill on the screen.
  const baskaHesap =
    servisUcretli(govde.status) && kalemToplami(simdiki.items) !== kalemToplami(kayit.items)
  if (simdiki.status !== kayit.status || simdiki.updatedAt !== kayit.updatedAt || baskaHesap) {
    throw aradaDegisti(kayit, simdiki)
  }

  await muhurle()
  return yazVeBak(
    async () => {
      const girilen = { ...govde, ...(odeme && { method: odeme }) }
      const olan = await api.post<ServisKaydi | undefined>(`${adres}/durum`, girilen)
      return { buradan: true, olan: olan?.id === kayit.id ? olan : undefined }
    },
    async () => {
      const olan = await api.get<ServisKaydi>(adres)
      return olan.status === govde.status ? gecmisi(olan) : undefined
    },
  )
}

/** Whether all that was entered here holds. */
function girildigiGibi(
  { events, priceFinalTry, warrantyDays, outsideDueAt, cash }: ServisKaydi,
  { govde, odeme }: Omit<Adimlar, 'icerik'>,
): boolean {
  const an = (zaman?: string | null) => (zaman ? Date.parse(zaman) : null)
  return (
    (govde.priceFinalTry ?? priceFinalTry) === priceFinalTry &&
    (govde.warrantyDays ?? warrantyDays) === warrantyDays &&
    (odeme ?? cash?.method) === cash?.method &&
    (govde.note ?? null) === (events.at(-1)?.note ?? null) &&
    (govde.status !== 'dis_serviste' || an(govde.outsideDueAt) === an(outsideDueAt))
  )
}

function aradaDegisti(
  { status, priceFinalTry, items }: Pick<ServisKaydi, 'status' | 'priceFinalTry' | 'items'>,
  simdiki: ServisKaydi,
): ApiHatasi {
  const toplam = kalemToplami(simdiki.items)
  const degisenler = [
    simdiki.status !== status && `“${SERVIS_DURUM_ADI[simdiki.status]}” yapıldı`,
    simdiki.priceFinalTry !== priceFinalTry && `son ücreti ${fmtTry(simdiki.priceFinalTry)} oldu`,
    toplam !== kalemToplami(items) && `kalem toplamı ${fmtTry(toplam)} oldu`,
  ].filter(Boolean)
  const olan = degisenler.join(', ') || 'başka telefonda değişti'
  return new ApiHatasi(
    409,
    'gecis_yok',
    `Kayıt bu arada ${olan}. Yine de değiştirecekseniz yeniden kaydedin.`,
  )
}

/** The repair as these steps have left it, where neither the answer nor another look tells. */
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
