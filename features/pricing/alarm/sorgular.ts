import { type AlarmKosulu, type AlarmlarYaniti, alarmOzeti, type MisafirModel } from '@/domain'
import { type Izleme, useIzlemeIslemleri, useIzlenenler } from '../izleme/useIzleme'

interface YeniAlarm {
  telefon: MisafirModel
  kosul: AlarmKosulu
}

const ALARMLAR: Izleme<AlarmlarYaniti, YeniAlarm> = {
  adres: '/fiyat/alarmlar',
  anahtar: ['hesap', 'fiyat-alarmlari'],
  govde: ({ kosul }) => kosul,
  ayni: (alarm, { kosul }) => alarmOzeti(alarm) === alarmOzeti(kosul),
}

export const useAlarmlar = () => useIzlenenler(ALARMLAR)

export function useAlarmIslemleri() {
  const { ekle: kur, sil } = useIzlemeIslemleri(ALARMLAR)
  return { kur, sil }
}
