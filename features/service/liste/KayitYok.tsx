import { SERVIS_PANO_ADI } from '@/domain'
import { Bos, Dugme } from '@/ui'
import { EN_COK_KAYIT } from '../sorgular'
import { type ServisSuzgeci, suzgecAdi } from './suzgec'

type Props = {
  suzgec: ServisSuzgeci
  /** How many there are to filter. */
  toplam: number
  /** How many are left for the search. */
  suzulen: number
  /** Searches through all repairs. */
  tumundeAra: () => void
}

/** Why no repair is listed. */
export function KayitYok({ suzgec, toplam, suzulen, tumundeAra }: Props) {
  const { tur, durum, kimde } = suzgec
  if (!toplam) {
    return (
      <Bos
        baslik={tur === 'acik' ? 'Açık servis kaydı yok' : 'Kayıt yok'}
        simge="wrench.and.screwdriver"
        testID="servis-bos"
      >
        Tamire bir telefon geldiğinde "Yeni servis kaydı"yla açın; müşteriye takip kodlu fiş
        verilir.
      </Bos>
    )
  }
  const daraltan = suzgecAdi(suzgec)
  if (suzulen && daraltan) {
    return (
      <Bos
        baslik={`${daraltan} kayıtlarda eşleşen yok`}
        eylem={
          <Dugme
            baslik="Bütün kayıtlarda ara"
            kucuk
            onPress={tumundeAra}
            testID="servis-tumunde-ara"
          />
        }
        simge="questionmark.circle"
      />
    )
  }
  if (suzulen) {
    return (
      <Bos baslik="Eşleşen kayıt yok" simge="questionmark.circle">
        {toplam < EN_COK_KAYIT
          ? 'Aramayı değiştirin.'
          : `En yeni ${EN_COK_KAYIT} kayıt arandı. Daha eskisini etiketini ya da fişini okutarak açın.`}
      </Bos>
    )
  }
  if (kimde === 'bende') {
    return (
      <Bos baslik="Sizde kayıt yok" simge="wrench.and.screwdriver" testID="servis-bende-bos">
        Kayıtta "Kendime al" ile ya da işletme sahibi atayınca burada görünür.
      </Bos>
    )
  }
  return durum ? (
    <Bos
      baslik={`${SERVIS_PANO_ADI[durum]} durumunda kayıt yok`}
      simge="wrench.and.screwdriver"
      testID="servis-pano-bos"
    />
  ) : (
    <Bos
      baslik="Geciken ya da bugün teslim edilecek kayıt yok"
      simge="clock"
      testID="servis-takvim-bos"
    >
      Söz verdiğiniz günler yolunda; 3 günden uzun bekleyen hazır cihaz da yok.
    </Bos>
  )
}
