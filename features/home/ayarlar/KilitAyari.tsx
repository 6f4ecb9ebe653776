import { useState } from 'react'
import { KILIT_SURELERI, PAROLA_YERI, useKilit } from '@/features/keys'
import { Grup, hataMetni, SatirGrubu, Yukleniyor } from '@/ui'

const PAROLA_YOK = `Bu telefonda ekran kilidi yok. Telefonun ${PAROLA_YERI} bölümünden bir parola belirleyin.`

/** When the app asks for its user, or that it doesn't. */
export function KilitAyari() {
  const { hazir, sure, zorunlu, ac, sureSec } = useKilit()
  const [hata, setHata] = useState<string | null>(null)
  if (!hazir) {
    return (
      <Grup baslik="Uygulama kilidi">
        <Yukleniyor />
      </Grup>
    )
  }

  async function sec(ms: number | null) {
    setHata(null)
    await sureSec(ms).catch((hata) => setHata(hataMetni(hata)))
  }
  async function kilitSureSec(ms: number) {
    setHata(null)
    // Nobody locks the app who couldn't open it again.
    const sonuc = sure === null ? await ac() : ({ tamam: true } as const)
    if (sonuc.tamam) await sec(ms)
    else setHata(sonuc.hazirlik === 'parolaYok' ? PAROLA_YOK : sonuc.hata)
  }

  return (
    <SatirGrubu
      baslik="Uygulama kilidi"
      hata={hata ?? undefined}
      not={
        zorunlu
          ? 'Bu telefonda müşteri bilgileri açılabildiği için kilit kapatılamaz. Açılışta ve seçtiğiniz süre sonunda Face ID ya da telefon parolası istenir.'
          : 'Açıksa uygulamaya girerken Face ID ya da telefon parolası istenir. Müşteri bilgisi ve alım-satım belgesi için zorunludur.'
      }
      satirlar={[
        {
          alt: zorunlu ? 'Şifreli veriler bu telefonda' : undefined,
          baslik: 'Kapalı',
          onPress: zorunlu ? undefined : () => sec(null),
          secili: sure === null,
          testID: 'kilit-kapali',
        },
        ...KILIT_SURELERI.map(({ ms, etiket }) => ({
          baslik: etiket,
          onPress: () => kilitSureSec(ms),
          secili: ms === sure,
          testID: `kilit-sure-${ms}`,
        })),
      ]}
      testID="kilit-ayar"
    />
  )
}
