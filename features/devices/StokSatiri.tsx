import { ayrilmaz, deviceLabel, fmtDate, fmtTry, type KaporaKaydi, type StokKaydi } from '@/domain'
import { AyrildiRozeti } from '@/features/records'
import { Satir } from '@/ui'
import type { StokSecimi } from './okunanCihaz'

type Props = {
  kayit: StokKaydi
  secili: boolean
  dokun: StokSecimi['dokun']
  /** The deposit for which the phone is put aside. */
  kapora: KaporaKaydi | undefined
  son: boolean
  testID: string
}

export function StokSatiri({ kayit: { s, c }, secili, dokun, kapora, son, testID }: Props) {
  return (
    <Satir
      alt={
        c
          ? [
              `IMEI ${c.imei1}`,
              s.acquiredAt && fmtDate(s.acquiredAt),
              s.priceTry && ayrilmaz(`alış ${fmtTry(s.priceTry)}`),
            ]
              .filter(Boolean)
              .join(' · ')
          : undefined
      }
      baslik={c ? deviceLabel(c) : 'Kayıt bu telefonda açılamadı'}
      onPress={c ? () => dokun(s, c, false) : undefined}
      sag={kapora && <AyrildiRozeti kapora={kapora} />}
      secili={secili}
      son={son}
      testID={testID}
    />
  )
}
