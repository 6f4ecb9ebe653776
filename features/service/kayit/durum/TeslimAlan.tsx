import { type ComponentProps, useEffect, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { type DurumFormu, type Gelen, type ServisDurumu, servisTeslimBeyani } from '@/domain'
import { ImzaAlani } from '@/features/documents'
import { useSifre } from '@/features/keys'
import { AdliSecim, Alan, HataSatiri, Onay, Uyari } from '@/ui'
import type { DurumAkisi } from './useDurumAkisi'

type Props = Pick<ImzaProps, 'akis' | 'tutulan'> & {
  form: DurumFormu
  degistir: (degisen: Partial<DurumFormu>) => void
  hedef: ServisDurumu
  adAlani: Omit<ComponentProps<typeof Alan>, 'etiket'>
  /** The phone that the customer was lent. */
  yedekCihaz: string | undefined
  yedekHatasi: string | undefined
}

const ALANLAR = [
  { id: 'kendisi', ad: 'Müşterinin kendisi', testID: 'teslim-alan-kendisi' },
  { id: 'baskasi', ad: 'Başkası', testID: 'teslim-alan-baskasi' },
] as const

/** Who takes the phone back, with a signature. */
export function TeslimAlan({
  akis,
  form,
  degistir,
  hedef,
  adAlani,
  tutulan,
  yedekCihaz,
  yedekHatasi,
}: Props) {
  const { muhurler } = useSifre()
  // The shop's keys may be renewed while the customer signs, who won't do so again.
  const imzalanir = muhurler || akis.imzali
  return (
    <>
      {imzalanir && (
        <AdliSecim
          deger={form.alan}
          etiket={hedef === 'teslim_edildi' ? 'Teslim alan' : 'Cihazı geri alan'}
          sec={(alan) => degistir({ alan })}
          secenekler={ALANLAR}
        />
      )}
      {imzalanir && form.alan === 'baskasi' && (
        <Alan
          {...adAlani}
          autoCapitalize="words"
          autoComplete="off"
          autoCorrect={false}
          etiket="Teslim alanın adı"
          maxLength={80}
          testID="teslim-alan-ad"
        />
      )}
      {yedekCihaz && (
        <View testID="teslim-yedek">
          <View style={TASAN}>
            <Onay
              degistir={(yedekAlindi) => degistir({ yedekAlindi })}
              etiket={`Yedek cihazı geri aldım (${yedekCihaz})`}
              secili={form.yedekAlindi}
              testID="teslim-yedek-alindi"
            />
          </View>
          {yedekHatasi && <HataSatiri>{yedekHatasi}</HataSatiri>}
        </View>
      )}
      {imzalanir ? (
        <TeslimImzasi
          akis={akis}
          degisti={(imza) => degistir({ imza })}
          hedef={hedef}
          imza={form.imza}
          tutulan={tutulan}
        />
      ) : (
        <ImzaAlinamaz />
      )}
    </>
  )
}

/** A customer who has signed and left can't do so again: nobody signs for what this phone can't seal. */
export function ImzaAlinamaz() {
  return (
    <Uyari
      baslik="Bu telefonda yeni anahtar yok"
      simge="key"
      testID="teslim-anahtar-yok"
      ton="warning"
    >
      Teslim alanın adı ve imzası burada kaydedilemez. Anahtarı olan bir telefondan teslim edin ya
      da imzayı kayıt kapandıktan sonraki 7 gün içinde oradan ekleyin.
    </Uyari>
  )
}

type ImzaProps = Pick<ComponentProps<typeof ImzaAlani>, 'imza' | 'degisti'> & {
  akis: Pick<DurumAkisi, 'imzali' | 'imzalandi'>
  /** What was signed, also while it doesn't hold: what has changed since may be put back. */
  tutulan: string | null
  hedef: Gelen<ServisDurumu>
}

/** The signature in a card, with what is declared by it. */
export function TeslimImzasi({ akis: { imzalandi }, hedef, tutulan, ...imza }: ImzaProps) {
  const [imzalaniyor, setImzalaniyor] = useState(false)
  const imzali = imzalaniyor || tutulan !== null
  useEffect(() => {
    imzalandi(imzali)
    return () => imzalandi(false)
  }, [imzalandi, imzali])
  return (
    <View style={TASAN}>
      <ImzaAlani {...imza} imzalaniyor={setImzalaniyor} kim="Teslim alan" not={imzaNotu(hedef)} />
    </View>
  )
}

function imzaNotu(hedef: Gelen<ServisDurumu>): string {
  const not = `İmzayla tutanağa “${servisTeslimBeyani(hedef)}” yazılır. İmza telefonda şifrelenir; sonradan değiştirilemez.`
  return hedef === 'iptal' ? `${not} Cihaz dükkânda değilse boş bırakın.` : not
}

/** Rows have an edge of their own. */
const TASAN = { marginHorizontal: -space[4] }
