import type { MisafirModel } from '@/domain'
import { type useMisafirModeller, useModelArama } from '@/features/market'
import { Bos } from '@/ui'
import { ModelSecimi } from './ModelSecimi'

type Props = {
  katalog: NonNullable<ReturnType<typeof useMisafirModeller>['data']>
  sec: (telefon: MisafirModel) => void
  /** What comes after the choice; stands under the hint of the empty search. */
  sonra?: string
  onek: string
  bosID: string
}

const EN_COK_MODEL = 20

/** Where guests choose a phone. The search runs on their own phone and sends nothing. */
export function TelefonBul({ katalog, sonra, onek, bosID, sec }: Props) {
  const { kutu, aranan, bulunanlar } = useModelArama(katalog.dizin)
  return (
    <ModelSecimi
      baslik="Bulunan telefonlar"
      etiket="Telefon ara"
      kimlik={({ catalogId }) => catalogId}
      kutu={{ ...kutu, placeholder: 'ör. iphone 13 128' }}
      modeller={bulunanlar.slice(0, EN_COK_MODEL)}
      onek={onek}
      sec={sec}
    >
      {aranan ? (
        <Bos baslik="Eşleşen telefon yok" simge="magnifyingglass" testID={`${onek}-eslesme-yok`}>
          Daha kısa yazmayı deneyin (ör. yalnız model adı).
        </Bos>
      ) : (
        <Bos baslik="Telefonunuzu seçin" simge="iphone" testID={bosID}>
          {['Marka, model ya da hafıza yazın; Türkçe harf fark etmez.', sonra]
            .filter(Boolean)
            .join(' ')}
        </Bos>
      )}
    </ModelSecimi>
  )
}
