import type { Isletme } from '@/domain'
import { bekleyenAnahtari, bekleyenListe } from '@/features/records'
import { useIsletmeBaglami, useOturum } from '@/session'
import { useOkuma } from '@/ui'
import { OkunanBant } from './OkunanBant'

/** Tells somebody whose screens have just gone that they no longer belong to the shop. */
export function AyrilikBandi() {
  const { ayrilinan } = useIsletmeBaglami()
  return ayrilinan && <Ayrildi isletme={ayrilinan} key={ayrilinan.id} />
}

function Ayrildi({ isletme: { id, name } }: { isletme: Isletme }) {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const bekleyenler = useOkuma({
    queryKey: [...bekleyenAnahtari(kullaniciId, id), 'ayrilinca'],
    queryFn: () => bekleyenListe(kullaniciId, id),
  })
  if (bekleyenler.isPending) return null
  // They can't be sent by anybody else: only the owner can see to what was signed.
  const kalan = bekleyenler.data?.filter(({ kesildi }) => !kesildi).length
  const son = kalan
    ? `Gönderilmemiş ${kalan} kayıt var; işletme sahibine haber verin.`
    : 'Kaydetmedikleriniz silindi.'
  return (
    <OkunanBant
      baslik="İşletmeden çıkarıldınız"
      metin={`${name} kayıtlarına artık erişemezsiniz. ${son}`}
      testID="isletmeden-cikarildi"
    />
  )
}
