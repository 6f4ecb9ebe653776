import { useState } from 'react'
import type { IsTuruSecimi } from '@/domain'
import { Dugme } from '@/ui'
import { AnaIsSecici, IsSecici, OperatorSecici } from '../isletme/isSecicileri'
import { useIsTipleri } from '../isletme/useIsTipleri'
import { KayitSayfasi } from './adimlar'
import { operatorBayisi } from './kayit'

type Props = {
  isTuru: IsTuruSecimi
  degistir: (isTuru: IsTuruSecimi) => void
  /** What the server refused, by field. */
  sunucuHatalari: Record<string, string>
  ileri: () => void
  geri?: () => void
}

export function IsTuruAdimi({ isTuru, degistir, sunucuHatalari, ileri, geri }: Props) {
  const { data } = useIsTipleri()
  const [hatalar, setHatalar] = useState<{ ana?: string; operatorler?: string }>({})
  const { ana, isler, operatorler } = isTuru
  const bayi = operatorBayisi(isTuru)

  function sec(degisen: Partial<IsTuruSecimi>) {
    degistir({ ...isTuru, ...degisen })
    setHatalar({})
  }

  function devam() {
    const anaEksik = Boolean(data?.types.length) && !ana
    const operatorEksik = bayi && !operatorler.length
    setHatalar({
      ana: anaEksik ? 'Ana işinizi seçin.' : undefined,
      operatorler: operatorEksik ? 'Bayisi olduğunuz operatörleri seçin.' : undefined,
    })
    if (!anaEksik && !operatorEksik) ileri()
  }

  return (
    <KayitSayfasi adim="tip" geri={geri}>
      <AnaIsSecici
        deger={ana}
        degistir={(id) => sec({ ana: id, isler: isler.filter((is) => is !== id) })}
        hata={hatalar.ana ?? sunucuHatalari.mainActivity}
      />
      {ana && (
        <IsSecici
          baslik="Başka yaptığınız işler"
          deger={isler}
          degistir={(secilenler) => sec({ isler: secilenler })}
          haric={ana}
          hata={sunucuHatalari.activities}
        />
      )}
      {bayi && (
        <OperatorSecici
          degistir={(secilenler) => sec({ operatorler: secilenler })}
          hata={hatalar.operatorler ?? sunucuHatalari.operators}
          operators={operatorler}
        />
      )}
      <Dugme baslik="Devam" onPress={devam} testID="kurulum-devam" />
    </KayitSayfasi>
  )
}
