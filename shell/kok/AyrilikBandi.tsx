import { useIsletmeBaglami } from '@/session'
import { OkunanBant } from './OkunanBant'

/** Tells somebody whose screens have just gone that they no longer belong to the shop. */
export function AyrilikBandi() {
  const { ayrilinan } = useIsletmeBaglami()
  return (
    ayrilinan && (
      <OkunanBant
        baslik="İşletmeden çıkarıldınız"
        key={ayrilinan.id}
        metin={`${ayrilinan.name} kayıtlarına artık erişemezsiniz. Kaydetmedikleriniz silindi.`}
        testID="isletmeden-cikarildi"
      />
    )
  )
}
