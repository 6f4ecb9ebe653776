import { z } from 'zod'
import { metin } from '@/contract'
import { gunMu, type SatisGunu, type SatisKaydi } from '@/domain'
import { alanHatasi } from '../hata'
import type { Aile, IsletmeIstegi } from '../yollar'
import { FIS_SEMASI, fisIptalEt, fisKes } from './fis'
import { FisGovdesi } from './govde'
import { fisOku, satisGunu } from './okuma'

export { satisDoldur, satisOdemeleri } from './doldur'
export { aksesuarAyi, gununFisleri } from './okuma'

/** Sales of the counter: a receipt moves stock and cash book with it. */
export const satisAilesi: Aile = {
  sema: FIS_SEMASI,
  yollar(yol) {
    yol.isletme('POST', '/satis', { ...SATAN, govde: FisGovdesi }, (istek): SatisKaydi => {
      fisKes(istek.db, kim(istek), istek.govde, istek.simdi)
      return oku(istek, istek.govde.id)
    })
    yol.isletme('GET', '/satis/:id', SATAN, (istek): SatisKaydi => oku(istek))
    yol.isletme('GET', '/satis/gun/:day', SATAN, (istek): SatisGunu => {
      const { db, isletmeId: shopId, yol } = istek
      const gun = yol.day ?? ''
      if (!gunMu(gun)) throw alanHatasi('day', 'Tarih geçersiz.')
      return satisGunu(db, { shopId, gun }, goren(istek))
    })

    const IptalGovdesi = z.object({ reason: metin(3, 200) })
    yol.isletme(
      'POST',
      '/satis/:id/iptal',
      { ...SATAN, sahip: true, govde: IptalGovdesi },
      (istek): SatisKaydi => {
        const { db, simdi, yol, govde } = istek
        fisIptalEt(db, kim(istek), { id: yol.id ?? '', ...govde }, simdi)
        return oku(istek)
      },
    )
  },
}

const SATAN = { modul: 'stock', izin: 'stock.sell' } as const

type Cagri = IsletmeIstegi<unknown, unknown>

const kim = ({ isletmeId: shopId, kullaniciId: userId }: Cagri) => ({ shopId, userId })
const goren = ({ kullaniciId: userId, rol }: Cagri) => ({ userId, sahip: rol === 'owner' })

const oku = (istek: Cagri, id = istek.yol.id): SatisKaydi =>
  fisOku(istek.db, istek.isletmeId, id, goren(istek))
