import { useState } from 'react'
import { sayfaKopyasi } from '@/domain'
import { panoyaYaz } from '@/platform/pano'
import { Dugme, duyur } from '@/ui'

type Props = { baslik: string; sayfa: string; testID: string }

/** Copies an outside site's answer, for whoever is to look into it. */
export function KopyalaDugmesi({ baslik, sayfa, testID }: Props) {
  const [kopyalanan, setKopyalanan] = useState<string | null>(null)
  const kopyalandi = kopyalanan === sayfa
  return (
    <Dugme
      baslik={kopyalandi ? 'Kopyalandı' : baslik}
      onPress={async () => {
        await panoyaYaz(sayfaKopyasi(sayfa))
        setKopyalanan(sayfa)
        duyur('Kopyalandı')
      }}
      simge={kopyalandi ? 'checkmark' : undefined}
      testID={testID}
      tur="sade"
    />
  )
}
