import { useState } from 'react'
import { fmtPhone } from '@/domain'
import { aramaSatiri } from '@/features/records'
import { Dugme, duyur, FormHatasi, Kart, SatirGrubu, useYaziFormu } from '@/ui'
import { type HesapSahibi, useDefter } from './defter'
import { KimAlanlari } from './KimAlanlari'
import { type AcilanHesap, useKimDegistir } from './sorgular'

/** Who the account belongs to. */
export function Kim({ hesap: { id, ic } }: { hesap: AcilanHesap }) {
  const { ad, kimYolu, kim, simge } = useDefter()
  const [duzenlenir, setDuzenlenir] = useState(false)
  if (!ic) {
    return (
      <SatirGrubu
        baslik={kim.baslik}
        satirlar={[
          {
            alt: `${kim.acilmiyor}.`,
            baslik: 'Şifreli',
            simge: 'lock',
            testID: `${ad}-sifreli`,
          },
        ]}
      />
    )
  }
  if (duzenlenir) return <KimDuzenle hesapId={id} ic={ic} kapat={() => setDuzenlenir(false)} />
  return (
    <SatirGrubu
      baslik={kim.baslik}
      satirlar={[
        {
          alt: ic.yetkili ? `Yetkili: ${ic.yetkili}` : 'Düzenlemek için dokunun',
          baslik: ic.ad,
          onPress: () => setDuzenlenir(true),
          simge,
          testID: `${ad}-${kimYolu}`,
        },
        !!ic.telefon && aramaSatiri(ic.telefon, `${ad}-ara-tel`),
        !!ic.not && { alt: 'Not', baslik: ic.not, testID: `${ad}-not` },
      ]}
    />
  )
}

type DuzenleProps = { hesapId: string; ic: HesapSahibi; kapat: () => void }

function KimDuzenle({ hesapId, ic, kapat }: DuzenleProps) {
  const { ad, kimYolu, kim, kimOku } = useDefter()
  const [ilk] = useState(ic)
  const yazma = useKimDegistir(hesapId, ilk)
  const { form, alan, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: {
      ad: ilk.ad,
      yetkili: ilk.yetkili ?? '',
      telefon: ilk.telefon ? fmtPhone(ilk.telefon) : '',
      not: ilk.not ?? '',
    },
    alanlar: kim.alanlar,
    sunucuHatasi: yazma.error,
    kaydet,
  })

  function kaydet() {
    const { hatalar, icerik } = kimOku(form)
    hatalariGoster(hatalar)
    if (!icerik) return
    yazma.mutate(icerik, {
      onSuccess() {
        duyur(`${icerik.ad} kaydedildi`)
        kapat()
      },
    })
  }
  return (
    <Kart testID={`${ad}-${kimYolu}-duzenle`}>
      <KimAlanlari alan={alan} />
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik="Kaydet"
        mesgul={yazma.isPending}
        onPress={kaydet}
        simge="checkmark"
        testID={`${ad}-${kimYolu}-kaydet`}
      />
      <Dugme baslik="Vazgeç" devreDisi={yazma.isPending} onPress={kapat} tur="sade" />
    </Kart>
  )
}
