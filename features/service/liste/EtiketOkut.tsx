import { useState } from 'react'
import type { ServisListesi } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { Dugme, FormHatasi, HataSatiri, useKonusuzIs } from '@/ui'
import { KodTarayici } from '../KodTarayici'
import type { AcilanServis } from '../sorgular'

type Props = {
  /** Those that are on this phone already: a label among them opens at once. */
  eldekiler: readonly AcilanServis[]
  ac: (kayitId: string) => void
}

/** Opens the repair whose label or receipt is held before the camera. */
export function EtiketOkut({ eldekiler, ac }: Props) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const [kamera, setKamera] = useState(false)
  const arama = useKonusuzIs(async (kod: string): Promise<string | null> => {
    const ayni = ({ code }: { code: string }) => code === kod
    const eldeki = eldekiler.find(ayni)
    if (eldeki) return eldeki.id
    const adres = yol`/shops/${id}/servis?q=${kod}&limit=5`
    return (await api.get<ServisListesi>(adres)).tickets.find(ayni)?.id ?? null
  })

  return (
    <>
      <Dugme
        baslik={arama.isPending ? 'Aranıyor' : 'Etiketi okut'}
        mesgul={arama.isPending}
        onPress={() => {
          arama.reset()
          setKamera(true)
        }}
        simge="qrcode.viewfinder"
        testID="servis-etiket-okut"
        tur="ikincil"
      />
      <FormHatasi hata={arama.error} />
      {arama.data === null && (
        <HataSatiri testID="servis-etiket-hata">
          Bu etiket işletmenizin servis kaydına ait değil.
        </HataSatiri>
      )}
      <KodTarayici
        acik={kamera}
        bulundu={(kod) => {
          setKamera(false)
          arama.mutate(kod, { onSuccess: (kayitId) => kayitId && ac(kayitId) })
        }}
        kapat={() => setKamera(false)}
      />
    </>
  )
}
