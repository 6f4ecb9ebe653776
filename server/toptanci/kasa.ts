import type { OdemeYolu } from '@/domain'
import { cakisma } from '../hata'
import {
  gunSayildi,
  hareketIptalEt,
  hareketYaz,
  karsiHareketYaz,
  kasadakiHareket,
  tl,
} from '../kasa'
import type { HareketSatiri } from '../veresiye'
import type { Veritabani } from '../veritabani'

/** What is paid to wholesalers, as the cash book has it. */

interface Kim {
  shopId: string
  userId: string
}

export const odemeAnahtari = (hareketId: string) => `tedarikci:${hareketId}`

export function odemeyiKasayaYaz(
  db: Veritabani,
  kim: Kim,
  { id, kind, amount, canceledAt }: HareketSatiri,
  method: OdemeYolu,
  simdi: number,
): void {
  if (kind !== 'payment' || canceledAt) {
    throw cakisma('kasaya_islenmez', 'Kasaya yalnız geçerli bir ödeme işlenir.')
  }
  if (kasadakiHareket(db, kim.shopId, odemeAnahtari(id))) {
    throw cakisma('kasada_var', 'Bu ödeme kasaya işlenmiş.')
  }
  const hareket = hareketYaz(
    db,
    {
      ...kim,
      dir: 'cikis',
      amountTry: tl(amount),
      method,
      kategori: { ad: 'Tedarikçi ödemesi' },
      source: 'tedarikci',
      tekrarAnahtari: odemeAnahtari(id),
    },
    simdi,
  )
  kasaHareketiniBagla(db, id, hareket.id)
}

/** Takes a cancelled payment back out of the cash book; once it has been counted, the money comes back in today. */
export function odemeyiKasadanAl(
  db: Veritabani,
  kim: Kim,
  { id }: HareketSatiri,
  simdi: number,
): void {
  const hareket = db.tek<{ id: string; day: string }>(
    'SELECT id, day FROM cash_moves WHERE id = ?',
    kasadakiHareket(db, kim.shopId, odemeAnahtari(id)),
  )
  if (!hareket) {
    // Somebody has taken it out by hand.
    kasaHareketiniBagla(db, id, null)
  } else if (gunSayildi(db, kim.shopId, hareket.day)) {
    karsiHareketYaz(
      db,
      {
        ...kim,
        neyin: odemeAnahtari(id),
        kategori: { ad: 'Tedarikçi iadesi' },
        source: 'tedarikci',
        tekrarAnahtari: `tedarikci_iade:${id}`,
      },
      simdi,
    )
  } else {
    const reason = 'Toptancı ödemesi iptal edildi'
    hareketIptalEt(db, { shopId: kim.shopId, id: hareket.id, reason }, simdi)
  }
}

function kasaHareketiniBagla(db: Veritabani, hareketId: string, cashMoveId: string | null): void {
  db.yaz('UPDATE ledger_moves SET cashMoveId = ? WHERE id = ?', cashMoveId, hareketId)
}
