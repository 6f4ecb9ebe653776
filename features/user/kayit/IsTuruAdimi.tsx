import type { IsTuruSecimi } from '@/domain'
import { Dugme } from '@/ui'
import { AnaIsSecici, IsSecici, OperatorSecici } from '../isletme/isSecicileri'
import { useIsTipleri } from '../isletme/useIsTipleri'
import { KayitSayfasi } from './adimlar'
import { type KayitHatalari, operatorBayisi } from './kayit'

type Props = {
  isTuru: IsTuruSecimi
  degistir: (isTuru: IsTuruSecimi) => void
  hatalar: KayitHatalari
  ileri: () => void
  geri?: () => void
}

export function IsTuruAdimi({ isTuru, degistir, hatalar, ileri, geri }: Props) {
  const { data } = useIsTipleri()
  const { ana, isler, operatorler } = isTuru
  const bayi = operatorBayisi(isTuru)

  function sec(degisen: Partial<IsTuruSecimi>) {
    degistir({ ...isTuru, ...degisen })
    // Whether operators are asked for depends on the other two.
    hatalar.degisti('mainActivity', 'activities', 'operators')
  }

  function devam() {
    const anaEksik = Boolean(data?.types.length) && !ana
    const operatorEksik = bayi && !operatorler.length
    hatalar.goster({
      mainActivity: anaEksik ? 'Ana işinizi seçin.' : undefined,
      operators: operatorEksik ? 'Bayisi olduğunuz operatörleri seçin.' : undefined,
    })
    if (!anaEksik && !operatorEksik) ileri()
  }

  return (
    <KayitSayfasi adim="tip" geri={geri}>
      <AnaIsSecici
        deger={ana}
        degistir={(id) => sec({ ana: id, isler: isler.filter((is) => is !== id) })}
        hata={hatalar.hatasi('mainActivity')}
      />
      {ana && (
        <IsSecici
          baslik="Başka yaptığınız işler"
          deger={isler}
          degistir={(secilenler) => sec({ isler: secilenler })}
          haric={ana}
          hata={hatalar.hatasi('activities')}
        />
      )}
      {bayi && (
        <OperatorSecici
          degistir={(secilenler) => sec({ operatorler: secilenler })}
          hata={hatalar.hatasi('operators')}
          operators={operatorler}
        />
      )}
      <Dugme baslik="Devam" onPress={devam} testID="kurulum-devam" />
    </KayitSayfasi>
  )
}
