import { usePreventRemove } from 'expo-router'
import { type PropsWithChildren, useState } from 'react'
import { eminMi, type Soru } from '@/platform/soru'
import { useYarimIs } from '@/session'
import { Dugme } from '../dugme/Dugme'
import { Sayfa } from '../sayfa/Sayfa'
import { alanHatalari } from '../veri/hataMetni'
import { Metin } from '../yazi/Metin'
import { FormHatasi } from './FormHatasi'

export interface AdimTanimi<Id extends string = string> {
  id: Id
  ad: string
  /** The step's fields, as the server names them. */
  alanlar?: readonly string[]
}

interface Secenekler<Id extends string> {
  /** Where it goes on, if it was left. */
  ilk?: Id
  /** While the form is on its way, nobody leaves the step. */
  gonderiliyor?: boolean
  /** Nothing is lost any more. */
  serbest?: boolean | ((adim: Id) => boolean)
  /** Another part of the screen takes care of the way back. */
  icerde?: boolean
  /** Asked before the first step is left for good. Without it the form goes without a word. */
  birakmaSorusu?: Soru
  /** Whoever leaves without that question loses nothing. */
  kayipsiz?: boolean
  /** What "back" does on the first step of a form that stands inside another screen. */
  birak?: () => void
}

/**
 * Walks through the steps of a long form, which lives above them so that nothing typed gets lost. Every
 * way back that a phone has leads to the step before. The list may change on the way; where the step
 * itself goes, the last one takes its place.
 */
export function useAdimlar<Id extends string>(
  adimlar: readonly [AdimTanimi<Id>, ...AdimTanimi<Id>[]],
  {
    ilk = adimlar[0].id,
    gonderiliyor = false,
    serbest = false,
    icerde = false,
    birakmaSorusu,
    kayipsiz = false,
    birak,
  }: Secenekler<Id> = {},
) {
  const [birakildi, setBirakildi] = useState(false)
  const [secilen, git] = useState<Id>(ilk)
  const yeri = (aranan: Id) => {
    const bulunan = adimlar.findIndex(({ id }) => id === aranan)
    return bulunan < 0 ? adimlar.length - 1 : bulunan
  }
  const sira = yeri(secilen)
  const adim = adimlar[sira]?.id ?? secilen
  const ileri = () => git(adimlar[sira + 1]?.id ?? adim)
  // Tapped fast on purpose: several taps may come before the first is drawn.
  const geri = () => git((onceki) => adimlar[yeri(onceki) - 1]?.id ?? adimlar[0].id)

  const birakilabilir = typeof serbest === 'function' ? serbest(adim) : serbest
  const tutulur = gonderiliyor || sira > 0 || Boolean(birakmaSorusu ?? birak)
  const yarim = tutulur && !birakilabilir && !birakildi
  const serbestBirak = usePreventRemove(yarim && !icerde, async ({ repeat }) => {
    if (gonderiliyor) return
    if (sira > 0) return geri()
    if (birak) return birak()
    if (birakmaSorusu && !(await eminMi(birakmaSorusu))) return
    setBirakildi(true)
    repeat()
  })
  useYarimIs(yarim, {
    sor() {
      if (gonderiliyor) return HAYIR
      return birakmaSorusu ? eminMi(birakmaSorusu) : kayipsiz ? EVET : undefined
    },
    birak() {
      setBirakildi(true)
      serbestBirak()
    },
  })
  return {
    adim,
    sira,
    git,
    ileri,
    /** None on the first step of a form that stands alone, and while the form is on its way. */
    geri: gonderiliyor ? undefined : sira > 0 ? geri : birak,
  }
}

const EVET = Promise.resolve(true)
const HAYIR = Promise.resolve(false)

type SayfaProps = PropsWithChildren<{
  adimlar: readonly AdimTanimi[]
  adim: string
  geri?: () => void
  testID: string
}>

export function AdimSayfasi({ adimlar, adim, geri, testID, children }: SayfaProps) {
  const sira = adimlar.findIndex(({ id }) => id === adim)
  return (
    <Sayfa>
      <Metin role="heading" testID={`${testID}-adim`} tur="dipnot">
        Adım {sira + 1} / {adimlar.length} · {adimlar[sira]?.ad}
      </Metin>
      {children}
      {geri && <Dugme baslik="Geri" hizli onPress={geri} testID={`${testID}-geri`} tur="sade" />}
    </Sayfa>
  )
}

type HataProps<Id extends string> = {
  hata: unknown
  adimlar: readonly AdimTanimi<Id>[]
  git: (adim: Id) => void
  testID: string
}

/** Why the form was refused, with the way to the step that holds the refused field. */
export function AdimHatasi<Id extends string>({ hata, adimlar, git, testID }: HataProps<Id>) {
  const reddedilen = Object.keys(alanHatalari(hata))
  const hatali = adimlar.find(({ alanlar }) => alanlar?.some((alan) => reddedilen.includes(alan)))
  return (
    <>
      <FormHatasi hata={hata} />
      {hatali && (
        <Dugme
          baslik={`${hatali.ad} adımına dön`}
          onPress={() => git(hatali.id)}
          testID={`${testID}-hataya-don`}
          tur="sade"
        />
      )}
    </>
  )
}
