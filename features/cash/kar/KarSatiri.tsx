import { font } from '@/design'
import { fmtDate, fmtTry, fmtUsd, type KarSatisi, markaModel, type ProfitLine } from '@/domain'
import { Metin, paraTonu, Satir, SatirSonu, useTema } from '@/ui'

interface Props {
  satis: KarSatisi
  kar: ProfitLine | undefined
  son: boolean
}

/** A sold phone, and what it has brought. */
export function KarSatiri({ satis, kar, son }: Props) {
  const { model, soldAt, saleDocNo, purchasePriceTry, salePriceTry } = satis
  const gun = kar?.known && kar.daysHeld !== null && `${kar.daysHeld} gün`
  const fiyatlar = [`Alış ${fmtTry(purchasePriceTry)}`, `Satış ${fmtTry(salePriceTry)}`, gun]
  return (
    <Satir
      alt={`${fmtDate(soldAt)} · ${saleDocNo}`}
      baslik={model ? modelYazisi(model) : 'Model bilinmiyor'}
      dip={fiyatlar.filter(Boolean).join(' · ')}
      sag={kar?.known ? <Kazanc {...kar} /> : <Metin tur="dipnot">Alış belgesi yok</Metin>}
      son={son}
      testID={`kar-${saleDocNo}`}
    />
  )
}

const modelYazisi = ({ storageGb, ...ad }: NonNullable<KarSatisi['model']>) =>
  storageGb === null ? markaModel(ad) : `${markaModel(ad)} ${storageGb} GB`

function Kazanc({ profitTry, profitUsd }: Extract<ProfitLine, { known: true }>) {
  const { renk } = useTema()
  return (
    <SatirSonu>
      <Metin sayi style={{ color: renk[paraTonu(profitTry)], fontWeight: font.weight.semibold }}>
        {fmtTry(profitTry)}
      </Metin>
      <Metin sayi tur="dipnot">
        {fmtUsd(profitUsd)}
      </Metin>
    </SatirSonu>
  )
}
