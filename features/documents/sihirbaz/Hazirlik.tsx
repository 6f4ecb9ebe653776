import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { bekleyenAnahtari, bekleyenSil, useKanal, useYolda } from '@/features/records'
import { eminMi } from '@/platform/soru'
import { ApiHatasi } from '@/session'
import { Bos, Dugme, HataDurumu, Metin, Sayfa, useKonusuzIs, Yukleniyor } from '@/ui'

type Props<Hazir> = {
  /** Null where it has to be read first. */
  ilk: () => Hazir | null
  /** Null when what was put aside isn't there. */
  oku: () => Promise<Hazir | null>
  /** Its record on this phone. */
  kayitId?: string
  children: (hazir: Hazir) => ReactNode
}

/** Gets ready what a form begins with. It is read once: from then on the form has it. */
export function Hazirlik<Hazir>({ ilk, oku, kayitId, children }: Props<Hazir>) {
  const [hazir] = useState(ilk)
  const okuma = useKonusuzIs(oku)
  const kesiliyor = useYolda(kayitId)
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
        <>
          <HataDurumu hata={okuma.error} yeniden={() => okuma.mutate()} />
          {kayitId && !(okuma.error instanceof ApiHatasi) && (
            <KaydiSil id={kayitId} silindi={() => okuma.mutate()} />
          )}
        </>
      ) : (
        <>
          <Yukleniyor />
          {kesiliyor && (
            <Metin style={{ textAlign: 'center' }} tur="ikincil">
              Belge kesiliyor…
            </Metin>
          )}
        </>
      )}
    </Sayfa>
  )
}

/** For a form that can't be read on this phone: as long as it is kept, the home screen leads back to it. */
function KaydiSil({ id, silindi }: { id: string; silindi: () => void }) {
  const { kullaniciId, isletmeId } = useKanal()
  const silme = useKonusuzIs(
    () => bekleyenSil(kullaniciId, isletmeId, id),
    bekleyenAnahtari(kullaniciId, isletmeId),
  )
  async function sil() {
    const silinsin = await eminMi({
      baslik: 'Kayıt silinsin mi?',
      metin: 'Bu telefonda bekleyen belge silinirse geri gelmez.',
      eylem: 'Sil',
    })
    if (silinsin) silme.mutate(undefined, { onSuccess: silindi })
  }
  return (
    <>
      <Metin style={{ textAlign: 'center' }} tur="dipnot">
        Yeniden deneyince de açılmıyorsa kayıt bozulmuş olabilir; silip belgeyi baştan girin.
      </Metin>
      <Dugme
        baslik="Kaydı sil"
        mesgul={silme.isPending}
        onPress={sil}
        testID="bekleyen-sil"
        tur="sade"
      />
    </>
  )
}
