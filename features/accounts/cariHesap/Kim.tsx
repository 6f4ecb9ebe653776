/*
 * Shows the holder of an account and lets them be edited in place. `Kim` has three looks: a locked
 * row while `ic` is null, the form while editing, otherwise the rows. `KimDuzenle` has the ledger
 * check the typed fields and passes only the changed ones to `useKimDegistir`.
 */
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
  // Without opened contents there is nothing to fill the form with, so this row has no `onPress`.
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
  // The form is mounted anew for each edit: it starts from the contents of that moment, and
  // cancelling drops what was typed.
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
  const yazma = useKimDegistir(hesapId)
  // The form holds plain strings, so a missing contact, phone or note begins as an empty one;
  // `kimOku` turns the strings back into contents.
  const { form, degisen, alan, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: {
      ad: ic.ad,
      yetkili: ic.yetkili ?? '',
      telefon: ic.telefon ? fmtPhone(ic.telefon) : '',
      not: ic.not ?? '',
    },
    alanlar: kim.alanlar,
    sunucuHatasi: yazma.error,
    kaydet,
  })

  function kaydet() {
    const { hatalar, icerik } = kimOku(form)
    hatalariGoster(hatalar)
    // The errors are already on the fields by now; without contents nothing is sent and the form
    // stays open.
    if (!icerik) return
    yazma.mutate(degisen(icerik), {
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
        onPress={kaydet}
        simge="checkmark"
        testID={`${ad}-${kimYolu}-kaydet`}
        yazma={yazma}
      />
      <Dugme baslik="Vazgeç" devreDisi={yazma.isPending} onPress={kapat} tur="sade" />
    </Kart>
  )
}
