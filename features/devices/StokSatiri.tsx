import { memo } from 'react'
import { ayrilmaz, deviceLabel, type EtkinKapora, fmtDate, fmtTry, type StokKaydi } from '@/domain'
import { Rozet, Satir } from '@/ui'
import type { StokSecimi } from './okunanCihaz'

type Props = {
  kayit: StokKaydi
  secili: boolean
  dokun: StokSecimi['dokun']
  /** The deposit for which the phone is put aside. */
  kapora: EtkinKapora | undefined
  son: boolean
  testID: string
}

/** Drawn again only when it changes, so that typing in the search box stays quick. */
export const StokSatiri = memo(({ kayit: { s, c }, secili, dokun, kapora, son, testID }: Props) => (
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
    sag={
      kapora && (
        <Rozet simge="tag" ton={kapora.overdue ? 'warning' : 'accent'}>
          Ayrıldı
        </Rozet>
      )
    }
    secili={secili}
    son={son}
    testID={testID}
  />
))
