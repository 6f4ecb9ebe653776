import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Bos, HataDurumu, Sayfa, useYazma, Yukleniyor } from '@/ui'

type Props<Hazir> = {
  /** Null where it has to be read first. */
  ilk: () => Hazir | null
  /** Null when what was put aside isn't there. */
  oku: () => Promise<Hazir | null>
  children: (hazir: Hazir) => ReactNode
}

/** Gets ready what a form begins with. It is read once: from then on the form has it. */
export function Hazirlik<Hazir>({ ilk, oku, children }: Props<Hazir>) {
  const [hazir] = useState(ilk)
  const okuma = useYazma(oku)
  const basla = useEffectEvent(() => {
    if (!hazir && okuma.isIdle) okuma.mutate()
  })
  useEffect(() => basla(), [])

  const baslangic = hazir ?? okuma.data
  if (baslangic) return children(baslangic)
  return (
    <Sayfa>
      {baslangic === null ? (
        <Bos baslik="Kayıt bulunamadı" simge="tray.and.arrow.up" testID="bekleyen-yok">
          Bekleyen belge bu telefonda yok: gönderilmiş, silinmiş ya da süresi dolmuş olabilir.
        </Bos>
      ) : okuma.isError ? (
        <HataDurumu hata={okuma.error} yeniden={() => okuma.mutate()} />
      ) : (
        <Yukleniyor />
      )}
    </Sayfa>
  )
}
