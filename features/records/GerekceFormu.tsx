import { useState } from 'react'
import { gerekceOku } from '@/domain'
import { Alan, Dugme, duyur, FormHatasi, Grup, Kart, type Yazma } from '@/ui'

interface Props {
  baslik: string
  not: string
  ornek: string
  dugme: string
  /** What is said once it is done. */
  bitti: string
  /** Said of a reason that is too short. */
  eksik?: string
  /** What a refusal means. */
  olmadi?: string
  yazma: Yazma<string>
  testID: string
}

/** Corrects a record that holds money. It is never deleted, and says why it doesn't count any more. */
export function GerekceFormu({
  baslik,
  not,
  ornek,
  dugme,
  bitti,
  eksik = 'Gerekçe yazın',
  olmadi,
  yazma,
  testID,
}: Props) {
  const [gerekce, setGerekce] = useState('')
  const [hata, setHata] = useState<string>()

  function kaydet() {
    const okunan = gerekceOku(gerekce)
    setHata(okunan ? undefined : eksik)
    if (okunan) yazma.mutate(okunan, { onSuccess: () => duyur(bitti) })
  }
  return (
    <Grup baslik={baslik} not={not}>
      <Kart>
        <Alan
          etiket="Gerekçe"
          hata={hata}
          maxLength={200}
          onChangeText={(yazilan) => {
            setGerekce(yazilan)
            setHata(undefined)
          }}
          placeholder={ornek}
          testID={`${testID}-gerekce`}
          value={gerekce}
        />
        <FormHatasi hata={yazma.error} olmadi={olmadi} />
        <Dugme baslik={dugme} yazma={yazma} onPress={kaydet} testID={testID} tur="yikici" />
      </Kart>
    </Grup>
  )
}
