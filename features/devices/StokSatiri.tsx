import { ayrilmaz, deviceLabel, fmtDate, fmtTry, type KaporaKaydi, type StokKaydi } from '@/domain'
import { AyrildiRozeti } from '@/features/records'
import { Satir } from '@/ui'
import type { KatalogModeli } from './okunanCihaz'

type Props = {
  kayit: StokKaydi
  /** Tells of one whose record doesn't open here which phone it is. */
  model: KatalogModeli | undefined
  secili: boolean
  /** Left out where it can't be chosen. */
  dokun: (() => void) | undefined
  /** The deposit for which the phone is put aside. */
  kapora: KaporaKaydi | undefined
  son: boolean
  testID: string
}

export function StokSatiri({ kayit: { s, c }, model, secili, dokun, kapora, son, testID }: Props) {
  return (
    <Satir
      alt={[
        c ? `IMEI ${c.imei1}` : model && deviceLabel(model),
        s.acquiredAt && fmtDate(s.acquiredAt),
        s.priceTry && ayrilmaz(`alış ${fmtTry(s.priceTry)}`),
      ]
        .filter(Boolean)
        .join(' · ')}
      baslik={c ? deviceLabel(c) : 'Kayıt bu telefonda açılamadı'}
      onPress={dokun}
      sag={kapora && <AyrildiRozeti kapora={kapora} />}
      secili={secili}
      son={son}
      testID={testID}
    />
  )
}
