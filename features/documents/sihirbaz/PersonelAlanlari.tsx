import { useEffect, useState } from 'react'
import { STAFF_CONFIRM_LABEL } from '@/domain'
import { useOturum } from '@/session'
import { Alan, Grup, Kart, Onay } from '@/ui'
import { personelAdiOku } from '../personelAdi'

/** Who issues documents, as this user has typed it last time. */
export function usePersonelAdi(ilk?: string) {
  const kullaniciId = useOturum().kullanici?.id
  const [ad, setAd] = useState(ilk)
  useEffect(() => {
    if (!kullaniciId) return
    const oku = personelAdiOku(kullaniciId).catch(() => '')
    oku.then((kayitli) => setAd((yazilan) => yazilan ?? kayitli))
  }, [kullaniciId])
  return { ad: ad ?? '', adYaz: setAd }
}

type Props = ReturnType<typeof usePersonelAdi> & {
  onay: boolean
  onayla: (onay: boolean) => void
  ipucu: string
}

/** The member of the shop who stands behind the document. */
export function PersonelAlanlari({ ad, adYaz, onay, onayla, ipucu }: Props) {
  return (
    <>
      <Kart>
        <Alan
          autoCapitalize="words"
          autoComplete="off"
          autoCorrect={false}
          etiket="Düzenleyen personel (isteğe bağlı)"
          ipucu={ipucu}
          maxLength={60}
          onChangeText={adYaz}
          testID="personel-adi"
          value={ad}
        />
      </Kart>
      <Grup>
        <Onay
          degistir={onayla}
          eksik={!onay}
          etiket={STAFF_CONFIRM_LABEL}
          secili={onay}
          testID="personel-onay"
        />
      </Grup>
    </>
  )
}
