import { ayrilmaz, fmtTry, kalemTuruAdi, type TamirFiyati } from '@/domain'
import { Rozet, Satir } from '@/ui'

interface Props {
  fiyat: TamirFiyati
  /** Only who writes the prices opens one. */
  duzenle: ((fiyatId: string) => void) | undefined
  son: boolean
  testID: string
}

export function FiyatSatiri({ fiyat, duzenle, son, testID }: Props) {
  const { id, model, work, kind, priceTry, costTry } = fiyat
  const bilgiler = [
    model ?? 'Her model',
    kalemTuruAdi(kind),
    costTry && duzenle && ayrilmaz(`maliyet ${fmtTry(costTry)}`),
  ]
  return (
    <Satir
      baslik={work}
      dip={bilgiler.filter(Boolean).join(' · ')}
      onPress={duzenle && (() => duzenle(id))}
      sag={<Rozet ton="accent">{fmtTry(priceTry)}</Rozet>}
      son={son}
      testID={testID}
    />
  )
}
