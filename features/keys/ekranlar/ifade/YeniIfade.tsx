import { type PropsWithChildren, useState } from 'react'
import { anahtarAkisi } from '@/crypto'
import { Metin, Uyari, useCikisSorusu, useKonusuzIs } from '@/ui'
import { RECOVERY_SUPPORT_NOTICE } from '../../kurtarmaIfadesi'
import { DogrulaAdimi } from './DogrulaAdimi'
import { EkranKorumasi } from './EkranKorumasi'
import { GosterAdimi } from './GosterAdimi'
import { UyariAdimi } from './UyariAdimi'

type Adim = 'uyari' | 'goster' | 'dogrula'

const UC_YANLIS = 'Üç kez yanlış yazıldı. Kelimelere yeniden bakın; aynı kelimeler.'
const GORUNTU_ALINDI =
  'Ekran görüntüsü alındı. Güvenliğiniz için yeni kelimeler üretildi; baştan başlayın ve görüntüyü silin.'

const KART_YARIM = {
  baslik: 'Kelimeler henüz kaydedilmedi',
  metin: 'Çıkarsanız kâğıda yazdığınız kelimeler işe yaramaz: sonraki denemede yenileri üretilir.',
}

const basla = (not?: string) => ({
  adim: 'uyari' as Adim,
  kelimeler: anahtarAkisi.newPhrase(),
  not,
})

/** New recovery words on their way onto the owner's card. */
export function useYeniIfade() {
  const [durum, setDurum] = useState(() => basla())
  return {
    ...durum,
    git: (adim: Adim, not?: string) => setDurum((eski) => ({ ...eski, adim, not })),
    bastan: () => setDurum(basla(GORUNTU_ALINDI)),
  }
}

type Props = PropsWithChildren<{
  ifade: ReturnType<typeof useYeniIfade>
  /** The words take the place of earlier ones. */
  yenileme: boolean
  /**
   * Whether words can be saved from this phone now. Nobody writes any down in vain: otherwise the page
   * that holds these steps says why.
   */
  uygunMu: () => Promise<boolean>
  /** Called with words that the owner has written down. */
  tamam: (kelimeler: string[]) => void
  /** Of the work that `tamam` started. */
  hata: unknown
  mesgul: boolean
  /** A screenshot has spoiled the words: what came of them is dropped. */
  birak: () => void
  testID: string
}>

/** The steps to new words: agree, write down, type back. What follows stands in their place. */
export function YeniIfade(props: Props) {
  const { ifade, yenileme, uygunMu, tamam, hata, mesgul, birak, testID, children } = props
  const { adim, kelimeler, not, git, bastan } = ifade
  const [arkada, setArkada] = useState(false)
  useCikisSorusu(adim !== 'uyari', KART_YARIM)
  const baslama = useKonusuzIs(async () => {
    if (await uygunMu()) git('goster')
  })

  function goruntuAlindi() {
    // The words being saved are those on the card. Others would leave the owner with a useless one.
    if (mesgul) return
    birak()
    bastan()
  }

  return (
    <>
      {adim !== 'uyari' && <EkranKorumasi arkada={setArkada} goruntuAlindi={goruntuAlindi} />}
      {not && (
        <Uyari simge="exclamationmark.triangle" testID={testID} ton="warning">
          {not}
        </Uyari>
      )}
      {children ||
        (adim === 'uyari' ? (
          <UyariAdimi devam={baslama} yenileme={yenileme} />
        ) : adim === 'goster' ? (
          <GosterAdimi arkada={arkada} devam={() => git('dogrula')} kelimeler={kelimeler} />
        ) : (
          <DogrulaAdimi
            arkada={arkada}
            geri={() => git('goster', UC_YANLIS)}
            hata={hata}
            kelimeler={kelimeler}
            mesgul={mesgul}
            tamam={() => tamam(kelimeler)}
          />
        ))}
      <Metin tur="dipnot">{RECOVERY_SUPPORT_NOTICE}</Metin>
    </>
  )
}
