import { THEME_PREF_LABELS, THEME_PREFS } from '@/design'
import { FormHatasi, SatirGrubu, useKonusuzIs, useTema } from '@/ui'

/** Light, dark, or as the phone has it. */
export function TemaSecimi({ not }: { not?: string }) {
  const { tercih, tercihSec } = useTema()
  const { mutate, error } = useKonusuzIs(tercihSec)
  return (
    <>
      <SatirGrubu
        baslik="Görünüm"
        not={not}
        satirlar={THEME_PREFS.map((secenek) => ({
          baslik: THEME_PREF_LABELS[secenek],
          onPress: () => mutate(secenek),
          secili: secenek === tercih,
          testID: `tema-${secenek}`,
        }))}
      />
      <FormHatasi hata={error} />
    </>
  )
}
