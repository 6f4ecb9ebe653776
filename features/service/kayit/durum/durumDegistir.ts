import { buildAad } from '@/crypto'
import {
  type DurumAdimlari,
  fmtTry,
  gecerliUcret,
  kalemToplami,
  type MusteriOnayi,
  musteriKarari,
  type ServisKalemi,
  type ServisKaydi,
  servisAad,
  servisDurumAdi,
  servisKapali,
  servisTamirsiz,
  servisTeslimSartlari,
  stoktanTakilanlar,
} from '@/domain'
import { icerikMuhurle, type Kanal } from '@/features/records'
import { ApiHatasi, birKez, cevapsiz, yol } from '@/session'
import type { AcilanServis } from '../../sorgular'
import { kalemIptalEt } from '../kalem/kalemIptalEt'

type Adimlar = Omit<DurumAdimlari, 'teslim'>

export interface Gecirilecek extends Adimlar {
  /** An earlier try got no answer, and may have got through. */
  denendi: boolean
}

interface Gecis {
  /** False when another phone was faster, or an earlier try with other figures. */
  buradan: boolean
  /** The repair as the server has it now, if somebody had to look. */
  olan: ServisKaydi | undefined
}

interface Arada {
  /** Hears of each part that has gone back to stock, also when the repair then can't be closed. */
  parcaDondu?: (parca: ServisKalemi) => void
  /** Whether the repair goes on though its customer has refused the price. */
  redeRagmen?: (onay: MusteriOnayi) => Promise<boolean>
}

/** Moves a repair on, once, whatever becomes of the connection and whoever else works on it. */
export async function durumDegistir(
  kanal: Pick<Kanal, 'api' | 'anahtarla' | 'isletmeId'>,
  kayit: Pick<ServisKaydi, 'id' | 'status' | 'events' | 'priceFinalTry' | 'items'>,
  { icerik, govde, odeme, denendi }: Gecirilecek,
  { parcaDondu, redeRagmen }: Arada = {},
): Promise<Gecis> {
  const { api, anahtarla, isletmeId } = kanal
  const adres = yol`/shops/${isletmeId}/servis/${kayit.id}`
  const muhurle = async () => {
    if (!icerik) return
    const aad = buildAad(servisAad(isletmeId, kayit.id))
    await api.patch(adres, await icerikMuhurle(anahtarla, aad, icerik))
  }
  const gecmisi = (olan: ServisKaydi, belkiBuradan: boolean): Gecis => ({
    buradan: belkiBuradan && girildigiGibi(olan, { govde, odeme }),
    olan,
  })

  // What the screen shows may be old.
  const simdiki = await api.get<ServisKaydi>(adres)
  if (simdiki.status === govde.status) {
    const gecis = gecmisi(simdiki, denendi)
    // Where the phone is may have been corrected since.
    if (gecis.buradan) await muhurle()
    return gecis
  }
  // The price was entered for the bill on the screen, and the customer may have signed under it.
  const hesabi = ({ items }: Pick<ServisKaydi, 'items'>) =>
    servisKapali(govde.status)
      ? servisTeslimSartlari({ ...FIYATSIZ, status: govde.status, items })
      : govde.status === 'hazir' && kalemToplami(items)
  const baskaHesap = hesabi(simdiki) !== hesabi(kayit)
  // The status is the same, but the repair has moved on and back since, perhaps with another price.
  const gitmis = simdiki.events.length !== kayit.events.length
  if (simdiki.status !== kayit.status || gitmis || baskaHesap) {
    throw aradaDegisti(kayit, simdiki)
  }
  const { approval } = simdiki
  const reddedildi = musteriKarari(simdiki.status, approval) === 'rejected'
  if (approval && reddedildi && !servisTamirsiz(govde.status)) {
    if (redeRagmen && !(await redeRagmen(approval))) throw reddedilmis()
  }

  await muhurle()
  if (servisTamirsiz(govde.status)) {
    // Once it is closed, nothing of it goes back to stock any more.
    for (const parca of stoktanTakilanlar(simdiki.items)) {
      await kalemIptalEt(kanal, kayit.id, parca.id)
      parcaDondu?.(parca)
    }
  }
  return birKez(
    async () => {
      await api.post(`${adres}/durum`, govde)
      return { buradan: true, olan: undefined }
    },
    async (hata) => {
      const olan = await api.get<ServisKaydi>(adres)
      return olan.status === govde.status ? gecmisi(olan, denendi || cevapsiz(hata)) : undefined
    },
  )
}

const FIYATSIZ = { priceFinalTry: null, warrantyDays: null }

/** Whether all that was entered here holds. The money may still be on its way to the cash book. */
function girildigiGibi(
  { events, priceFinalTry, warrantyDays, outsideDueAt, cash }: ServisKaydi,
  { govde, odeme }: Omit<Adimlar, 'icerik'>,
): boolean {
  const an = (zaman?: string | null) => (zaman ? Date.parse(zaman) : null)
  return (
    (govde.priceFinalTry ?? priceFinalTry) === priceFinalTry &&
    // The server may keep "no warranty" as null.
    (govde.warrantyDays ?? warrantyDays ?? 0) === (warrantyDays ?? 0) &&
    (!odeme || !cash || odeme === cash.method) &&
    (govde.note ?? null) === (events.at(-1)?.note ?? null) &&
    (govde.status !== 'dis_serviste' || an(govde.outsideDueAt) === an(outsideDueAt))
  )
}

const reddedilmis = () =>
  new ApiHatasi(409, 'musteri_onaylamadi', 'Durum değişmedi: müşteri ücreti onaylamadı.')

function aradaDegisti(
  { status, priceFinalTry, items }: Pick<ServisKaydi, 'status' | 'priceFinalTry' | 'items'>,
  simdiki: ServisKaydi,
): ApiHatasi {
  const toplam = kalemToplami(simdiki.items)
  const degisenler = [
    simdiki.status !== status && `“${servisDurumAdi(simdiki.status)}” yapıldı`,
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

/** The repair as these steps have left it, where no look tells. */
export function gecirilmis(
  kayit: AcilanServis,
  { icerik, govde }: Adimlar,
  an: string,
): AcilanServis {
  const { status, note } = govde
  if (kayit.status === status) return kayit
  const ic = icerik ?? kayit.ic
  const ucret = govde.priceFinalTry ?? kayit.priceFinalTry
  const priceFinalTry = gecerliUcret({ status, priceFinalTry: ucret }, ic)
  const donenler = servisTamirsiz(status) ? stoktanTakilanlar(kayit.items) : []
  return {
    ...kayit,
    items: kayit.items.map((kalem) =>
      donenler.includes(kalem) ? { ...kalem, voidedAt: an } : kalem,
    ),
    ic,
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
  }
}
