import { AD_ALANI, TELEFON_ALANI } from '@/features/records'
import { Kart } from '@/ui'
import type { ServisTaslagi } from './useServisFormu'
import { Yazi } from './Yazi'

type Props = {
  taslak: ServisTaslagi
  /** Phone and customer are known from an earlier repair. */
  tanidik: boolean
}

/** All that a repair can't do without. */
export function TeslimAlinan({ taslak, tanidik }: Props) {
  return (
    <Kart>
      <Yazi
        ad="cihaz"
        taslak={taslak}
        autoCapitalize="words"
        autoCorrect={false}
        autoFocus={!tanidik}
        etiket="Cihaz"
        maxLength={120}
        placeholder="ör. iPhone 13 Pro"
        testID="servis-cihaz"
      />
      <Yazi
        ad="ad"
        taslak={taslak}
        {...AD_ALANI}
        etiket="Müşteri adı"
        maxLength={100}
        testID="servis-ad"
      />
      <Yazi
        ad="telefon"
        taslak={taslak}
        {...TELEFON_ALANI}
        etiket="Cep telefonu"
        placeholder="05xx xxx xx xx"
        testID="servis-telefon"
      />
      <Yazi
        ad="ariza"
        taslak={taslak}
        autoFocus={tanidik}
        etiket="Arıza"
        maxLength={1000}
        style={{ minHeight: 72 }}
        testID="servis-ariza"
      />
    </Kart>
  )
}
