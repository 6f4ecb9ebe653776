import { useMemo } from 'react'
import { type AcikIs, type AcikIsTuru, acikIsDizini, acikIsler, bugun, suAn } from '@/domain'
import { useKaporalar } from '@/features/accounts'
import { useIstekler, useUyanSayilari } from '@/features/devices'
import { useServisListesi } from '@/features/service'
import { useAcikYol } from '@/shell'

/** The open jobs of all that this member may see. A source that can't be read costs only its own. */
export function useAcikIsler() {
  const acikYol = useAcikYol()
  const aciklar: Record<AcikIsTuru, boolean> = {
    servis: acikYol('/servis'),
    ayrilan: acikYol('/kapora'),
    istek: acikYol('/istek'),
  }
  const servis = useServisListesi('acik', aciklar.servis)
  const ayrilan = useKaporalar('active', aciklar.ayrilan)
  const istek = useIstekler('open', aciklar.istek)
  const uyanlar = useUyanSayilari(aciklar.istek ? istek.data : undefined)

  const okundu = suAn(Math.max(servis.dataUpdatedAt, ayrilan.dataUpdatedAt, istek.dataUpdatedAt))

  const isler = useMemo<AcikIs[]>(
    () =>
      acikIsler(
        {
          servis: servis.data,
          ayrilan: ayrilan.data,
          istek: istek.data?.map((biri) => ({ ...biri, uyan: uyanlar.get(biri.id) ?? 0 })),
        },
        okundu,
        bugun(okundu),
      ),
    [servis.data, ayrilan.data, istek.data, uyanlar, okundu],
  )
  return {
    isler,
    bul: useMemo(() => acikIsDizini(isler), [isler]),
    turler: (['servis', 'ayrilan', 'istek'] as const).filter((tur) => aciklar[tur]),
    okumalar: [
      ...(aciklar.servis ? [servis] : []),
      ...(aciklar.ayrilan ? [ayrilan] : []),
      ...(aciklar.istek ? [istek] : []),
    ],
  }
}
