import { useState } from 'react'
import { fmtPhone } from '@/domain'
import { Dugme, Kart } from '@/ui'
import { EpostaFormu } from '../giris/EpostaFormu'
import { KodFormu } from '../giris/KodFormu'
import { NumaraFormu } from '../giris/NumaraFormu'
import type { KodBekleyen } from '../giris/useYarimKod'
import { useIletisimEkle } from './useIletisimEkle'

// Adds a second way of signing in. A code that was sent there proves that it is the person's own.

type Props = { kapat: () => void }
type EkleProps = Props & { bekleyen: KodBekleyen }

export function TelefonEkle({ bekleyen, kapat }: EkleProps) {
  const [numara, setNumara] = useState('')
  const { hedef, kodIste, onayla } = useIletisimEkle('phone', bekleyen, kapat)

  if (hedef) {
    return <KoduOnayla hedef={`${fmtPhone(hedef)} numarasına`} kapat={kapat} onayla={onayla} />
  }
  return (
    <Kart testID="hesap-ekle">
      <NumaraFormu
        autoFocus
        dugmeID="hesap-ekle-gonder"
        gonder={kodIste}
        ipucu="Numaranıza 6 haneli kod gönderilir. Numara işletmesi olmayan boş bir hesaptaysa o hesap kapanır, numara bu hesaba geçer."
        numara={numara}
        setNumara={setNumara}
        testID="hesap-ekle-deger"
      >
        {(suruyor) => <Vazgec devreDisi={suruyor} kapat={kapat} />}
      </NumaraFormu>
    </Kart>
  )
}

export function EpostaEkle({ bekleyen, kapat }: EkleProps) {
  const [eposta, setEposta] = useState('')
  const { hedef, kodIste, onayla } = useIletisimEkle('email', bekleyen, kapat)

  if (hedef) return <KoduOnayla hedef={`${hedef} adresine`} kapat={kapat} onayla={onayla} />
  return (
    <Kart testID="hesap-ekle">
      <EpostaFormu
        dugme={{ baslik: 'Kod gönder', suruyor: 'Gönderiliyor', testID: 'hesap-ekle-gonder' }}
        eposta={eposta}
        epostaAlani={{
          autoFocus: true,
          ipucu:
            'Adres işletmesi olmayan boş bir hesaptaysa o hesap kapanır, adres bu hesaba geçer.',
          testID: 'hesap-ekle-deger',
        }}
        gonder={kodIste}
        setEposta={setEposta}
        sifre="yeni"
        sifreAlani={{
          ipucu: 'E-postayla girerken kullanılır. En az 8 karakter.',
          testID: 'hesap-ekle-sifre',
        }}
      >
        {(suruyor) => <Vazgec devreDisi={suruyor} kapat={kapat} />}
      </EpostaFormu>
    </Kart>
  )
}

function Vazgec({ devreDisi, kapat }: Props & { devreDisi: boolean }) {
  return <Dugme baslik="Vazgeç" devreDisi={devreDisi} onPress={kapat} tur="sade" />
}

type OnayProps = Props & { hedef: string; onayla: (kod: string) => Promise<void> }

function KoduOnayla({ hedef, onayla, kapat }: OnayProps) {
  return (
    <Kart testID="hesap-ekle-kod">
      <KodFormu
        baslik="Ekle"
        dugmeID="hesap-ekle-onayla"
        etiket="Doğrulama kodu"
        geri={{ baslik: 'Vazgeç', onPress: kapat }}
        gonder={onayla}
        hedef={hedef}
        testID="hesap-kod"
      />
    </Kart>
  )
}
