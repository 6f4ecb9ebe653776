import { type PropsWithChildren, useState } from 'react'
import { Dugme, HataSatiri, Kart, Metin, Sayfa, Simge, Uyari, Yukleniyor } from '@/ui'
import type { KilitSonucu } from './durum'
import { useKilit } from './KilitSaglayici'
import { PAROLA_YERI } from './parola'

/** Shows sealed records only on a phone whose app lock is on. */
export function KilitKapisi({ children }: PropsWithChildren) {
  const { hazir, sure } = useKilit()
  if (hazir && sure !== null) return children
  return <Sayfa>{hazir ? <KilitIstegi /> : <Yukleniyor />}</Sayfa>
}

/** Asks to switch the app lock on. */
export function KilitIstegi() {
  const { ac } = useKilit()
  const [mesgul, setMesgul] = useState(false)
  const [sonuc, setSonuc] = useState<KilitSonucu | null>(null)

  async function kilidiAc() {
    setMesgul(true)
    setSonuc(await ac())
    setMesgul(false)
  }

  return (
    <Kart>
      <Simge ad="lock.shield" boyut={32} />
      <Metin tur="baslik">Önce uygulama kilidini açın</Metin>
      <Metin testID="kilit-istegi" tur="ikincil">
        Müşteri bilgisi ve alım-satım belgesi gibi hassas veriler bu telefonda açılacak. Bunun için
        uygulamaya Face ID ya da telefon parolası kilidi gerekir. Şifreli veriler bu telefonda açık
        kaldıkça kilit kapatılamaz.
      </Metin>
      {sonuc && !sonuc.tamam && <Engel {...sonuc} />}
      <Dugme
        baslik="Uygulama kilidini aç"
        mesgul={mesgul}
        onPress={kilidiAc}
        simge="faceid"
        testID="kilit-istegi-ac"
      />
    </Kart>
  )
}

function Engel({ hazirlik, hata }: Extract<KilitSonucu, { tamam: false }>) {
  if (hazirlik === 'parolaYok') {
    return (
      <Uyari
        baslik="Bu telefonda ekran kilidi yok"
        simge="lock.trianglebadge.exclamationmark"
        testID="kilit-istegi-parola-yok"
        ton="warning"
      >
        {`Telefonun ${PAROLA_YERI} bölümünden bir parola belirleyin, sonra yeniden deneyin.`}
      </Uyari>
    )
  }
  return hata && <HataSatiri testID="kilit-istegi-hata">{hata}</HataSatiri>
}
