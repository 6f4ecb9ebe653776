import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { type DurumFormu, type Gelen, type ServisDurumu, servisTeslimBeyani } from '@/domain'
import { ImzaAlani } from '@/features/documents'
import { useSifre } from '@/features/keys'
import { AdliSecim, Alan, HataSatiri, Onay, Uyari } from '@/ui'

type Props = {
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
export function TeslimAlan({ form, degistir, hedef, adAlani, yedekCihaz, yedekHatasi }: Props) {
  const { muhurler } = useSifre()
  const imzalanir = muhurler || form.imza !== null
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
        <TeslimImzasi degisti={(imza) => degistir({ imza })} hedef={hedef} imza={form.imza} />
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
  hedef: Gelen<ServisDurumu>
}

/** The signature in a card, with what is declared by it. */
export function TeslimImzasi({ hedef, ...imza }: ImzaProps) {
  return (
    <View style={TASAN}>
      <ImzaAlani {...imza} kim="Teslim alan" not={imzaNotu(hedef)} />
    </View>
  )
}

function imzaNotu(hedef: Gelen<ServisDurumu>): string {
  const not = `İmzayla tutanağa “${servisTeslimBeyani(hedef)}” yazılır. İmza telefonda şifrelenir; sonradan değiştirilemez.`
  return hedef === 'iptal' ? `${not} Cihaz dükkânda değilse boş bırakın.` : not
}

/** Rows have an edge of their own. */
const TASAN = { marginHorizontal: -space[4] }
