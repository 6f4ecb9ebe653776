import type { MisafirModel, TelefonlarimYaniti } from '@/domain'
import { type Izleme, useIzlemeIslemleri, useIzlenenler } from '../izleme/useIzleme'
import type { TelefonBilgisi } from './telefonFormu'

interface YeniTelefon {
  telefon: MisafirModel
  bilgi: TelefonBilgisi
}

const TELEFONLARIM: Izleme<TelefonlarimYaniti, YeniTelefon> = {
  adres: '/fiyat/telefonlarim',
  anahtar: ['hesap', 'telefonlarim'],
  govde: ({ bilgi }) => bilgi,
  ayni: (kayit, { bilgi }) =>
    kayit.purchasedOn === bilgi.purchasedOn &&
    kayit.warrantyUntil === bilgi.warrantyUntil &&
    Number(kayit.purchasePriceTry) === Number(bilgi.purchasePriceTry),
}

export const useTelefonlarim = () => useIzlenenler(TELEFONLARIM)

export const useTelefonIslemleri = () => useIzlemeIslemleri(TELEFONLARIM)
