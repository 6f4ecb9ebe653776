import { type ComponentProps, useState } from 'react'
import { Alan, Dugme, duyur, FormHatasi, Grup, Kart, Satir, type Yazma } from '@/ui'

// The names that a shop offers where it enters something: categories, operators, kinds of sale.

type Adli = { name: string }

const EN_KISA_AD = 2

interface YeniAdProps<Girdi> extends Pick<ComponentProps<typeof Dugme>, 'tur'> {
  etiket: string
  enUzun?: number
  kayit: Yazma<Girdi>
  yeni: (name: string) => Girdi
  testID: string
}

export function YeniAd<Girdi>({
  etiket,
  enUzun = 40,
  kayit,
  yeni,
  testID,
  tur,
}: YeniAdProps<Girdi>) {
  const [yazilan, setYazilan] = useState('')
  // In a long list it comes up below the screen.
  const [eklenen, setEklenen] = useState<string>()
  const ad = yazilan.trim()
  const eklenir = ad.length >= EN_KISA_AD
  const ekle = () => {
    if (!eklenir) return
    kayit.mutate(yeni(ad), {
      onSuccess: () => {
        setYazilan('')
        setEklenen(ad)
        duyur(`${ad} kaydedildi`)
      },
    })
  }
  return (
    <Kart>
      <Alan
        etiket={etiket}
        ipucu={eklenen && !yazilan ? `${eklenen} kaydedildi` : undefined}
        maxLength={enUzun}
        onChangeText={setYazilan}
        onSubmitEditing={ekle}
        returnKeyType="done"
        testID={`${testID}-ad`}
        value={yazilan}
      />
      <FormHatasi hata={kayit.error} />
      <Dugme
        baslik="Ekle"
        devreDisi={!eklenir}
        yazma={kayit}
        onPress={ekle}
        testID={`${testID}-ekle`}
        tur={tur}
      />
    </Kart>
  )
}

/** What an existing name is written with. */
interface YazilanAd extends Adli {
  id: string
  active: boolean
}

interface AdListesiProps<Girdi> {
  baslik: string
  not: string
  adlar: readonly YazilanAd[]
  kayit: Yazma<Girdi>
  /** What is sent for a name that was closed or opened. */
  degisen: (ad: YazilanAd) => Girdi
  /** Each row adds its place. */
  testID: string
}

/** What was once offered is closed, never deleted: older records keep its name. */
export function AdListesi<Girdi>({
  baslik,
  not,
  adlar,
  kayit,
  degisen,
  testID,
}: AdListesiProps<Girdi>) {
  const cevir = ({ id, name, active }: YazilanAd) =>
    kayit.mutate(degisen({ id, name, active: !active }), {
      onSuccess: () => duyur(`${name} kaydedildi`),
    })
  return (
    <Grup baslik={baslik} not={not}>
      {adlar.map((ad, sira) => (
        <Satir
          alt={ad.active ? undefined : 'Kapalı'}
          baslik={ad.name}
          key={ad.id}
          sag={
            <Dugme
              baslik={ad.active ? 'Kapat' : 'Aç'}
              devreDisi={kayit.isPending}
              onPress={() => cevir(ad)}
              testID={`${testID}-${sira}`}
              tur="sade"
            />
          }
          son={sira === adlar.length - 1}
        />
      ))}
    </Grup>
  )
}
