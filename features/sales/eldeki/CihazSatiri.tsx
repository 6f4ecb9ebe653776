import { View } from 'react-native'
import { font } from '@/design'
import { AGING_DAYS, fmtTry, type KaporaKaydi } from '@/domain'
import { type AcilanEslesme, BekleyenMusteri, type ElimdekiSatir } from '@/features/devices'
import { AyrildiRozeti } from '@/features/records'
import { MarkaLogo, Metin, Rozet, Satir, SatirSonu, useTema } from '@/ui'
import { Ayrinti } from './Ayrinti'
import { cihazSozleri, modelAdi } from './sozler'

type Props = {
  s: ElimdekiSatir
  /** The key of its brand's mark. */
  logo: string | null
  /** The deposit for which it is put aside. */
  kapora: KaporaKaydi | undefined
  /** The customers who wait for such a phone. */
  bekleyen: readonly AcilanEslesme[] | undefined
  acik: boolean
  acKapat: (id: string) => void
  son: boolean
}

/** One phone on hand, which opens in place. */
export function CihazSatiri({ s, logo, kapora, bekleyen, acik, acKapat, son }: Props) {
  const { i, o } = s
  return (
    <View testID={`stok-${i.deviceId}`}>
      <Satir
        acilir={acik}
        alt={<AltSatir s={s} />}
        baslik={[modelAdi(s), o.storageGb && `${o.storageGb}\u00a0GB`].filter(Boolean).join(' · ')}
        gorsel={<MarkaLogo boyut={26} logo={logo} marka={o.marka} />}
        onPress={() => acKapat(i.deviceId)}
        sag={
          <SatirSonu>
            <Metin sayi>{i.purchasePriceTry ? fmtTry(i.purchasePriceTry) : '-'}</Metin>
            {kapora ? (
              <AyrildiRozeti kapora={kapora} testID={`stok-ayrili-${i.deviceId}`} />
            ) : bekleyen ? (
              <Rozet
                simge="person.crop.circle"
                testID={`stok-bekleyen-${i.deviceId}`}
                ton="success"
              >
                {`Arayan var: ${bekleyen.length}`}
              </Rozet>
            ) : (
              <Metin tur="dipnot">{cihazSozleri(i).satirda}</Metin>
            )}
          </SatirSonu>
        }
        son={son && !acik}
      />
      {acik && (
        <>
          <Ayrinti s={s} son={son} />
          {bekleyen && <BekleyenMusteri eslesmeler={bekleyen} />}
        </>
      )}
    </View>
  )
}

function AltSatir({ s: { i, o } }: Pick<Props, 's'>) {
  const { renk } = useTema()
  const bilinen = [o.renk, o.kimden].filter(Boolean).join(' · ')
  return (
    <>
      {bilinen && `${bilinen} · `}
      <Metin
        style={
          i.daysInStock > AGING_DAYS && { color: renk.warning, fontWeight: font.weight.semibold }
        }
        tur="dipnot"
      >
        {`${i.daysInStock}\u00a0gün`}
      </Metin>
    </>
  )
}
