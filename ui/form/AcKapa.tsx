import { useContext, useRef } from 'react'
import { type HostInstance, Switch } from 'react-native'
import { azOnceSayilirMi, type Tus } from '@/platform/ciftDokunus'
import { useFormKilitli } from '../dugme/formKilidi'
import { useSayfaKaydirmasi } from '../sayfa/sayfaKaydirmasi'
import { EkranEylemi } from '../tema/eylem'
import { useTema } from '../tema/Tema'

type Props = {
  /** What is switched, for screen readers. */
  etiket: string
  acik: boolean
  degistir: (acik: boolean) => void
  devreDisi?: boolean
  testID?: string
}

/** An on-off switch; it shows `acik`, whatever was pressed. */
export function AcKapa({ etiket, acik, degistir, devreDisi = false, testID }: Props) {
  const { renk } = useTema()
  const eylem = useContext(EkranEylemi)
  const kilitli = useFormKilitli()
  const tus = useRef<Tus>({})
  const topuz = useRef<HostInstance>(null)
  const { basildi } = useSayfaKaydirmasi()
  return (
    <Switch
      {...TOPUZ}
      accessibilityLabel={etiket}
      disabled={devreDisi || kilitli}
      onValueChange={(yeni) => {
        if (!azOnceSayilirMi(tus.current)) return
        eylem.yapildi = true
        basildi(topuz.current)
        degistir(yeni)
      }}
      ref={topuz}
      testID={testID}
      trackColor={{ false: renk.separator, true: renk.accentFill }}
      value={acik}
    />
  )
}

// The browser has a second colour for the switch that is on.
const TOPUZ = { thumbColor: '#ffffff', activeThumbColor: '#ffffff' }
