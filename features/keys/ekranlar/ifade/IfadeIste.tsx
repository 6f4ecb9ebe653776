import type { QueryKey } from '@tanstack/react-query'
import { type PropsWithChildren, type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { anahtarAkisi } from '@/crypto'
import { Dugme, FormHatasi, Kart, Metin, Sayfa, useKonusuzIs, type Yazma } from '@/ui'
import { RECOVERY_SUPPORT_NOTICE } from '../../kurtarmaIfadesi'
import { BekleyenKart, cizilsin } from '../bekleme'
import { EkranKorumasi } from './EkranKorumasi'
import { IfadeGirisi, useIfadeGirisi } from './IfadeGirisi'
import { EKSIK_KELIME } from './ifadeYaz'
import { KelimeOnerileri } from './KelimeOnerileri'

type IfadeIslemi<Sonuc = unknown> = Yazma<string[], Sonuc>

/** Work that the recovery words open. A mistyped word is found before anything slow starts. */
export function useIfadeIslemi<Sonuc>(
  islem: (kelimeler: string[]) => Promise<Sonuc>,
  anahtar?: QueryKey,
): IfadeIslemi<Sonuc> {
  return useKonusuzIs(async (kelimeler: string[]) => {
    anahtarAkisi.checkPhrase(kelimeler)
    await cizilsin()
    const sonuc = await islem(kelimeler)
    // The outcome stays on screen for as long as the user likes; the words don't.
    kelimeler.fill('')
    return sonuc
  }, anahtar)
}

type Props = PropsWithChildren<{
  islem: IfadeIslemi
  baslik: string
  aciklama: string
  dugme: string
  /** Shown while the work runs. */
  bekleme: string
  /** Stands above the question; children stand below it. */
  ust?: ReactNode
  testID: string
}>

/** The page that asks for the twelve words on the owner's card. */
export function IfadeIste(props: Props) {
  const { islem, baslik, aciklama, dugme, bekleme, ust, testID, children } = props
  const giris = useIfadeGirisi()
  const [arkada, setArkada] = useState(false)
  return (
    <Sayfa alt={!islem.isPending && !arkada && <KelimeOnerileri giris={giris} />}>
      <EkranKorumasi arkada={setArkada} />
      {ust}
      <Kart>
        <Metin role="heading" tur="baslik">
          {baslik}
        </Metin>
        <Metin tur="ikincil">{aciklama}</Metin>
        {!arkada && <IfadeGirisi giris={giris} kilitli={islem.isPending} />}
        {islem.error && (
          <View testID={`${testID}-hata`}>
            <FormHatasi hata={islem.error} />
          </View>
        )}
        {!islem.isPending && (
          <Dugme
            baslik={dugme}
            devreDisi={!giris.dolu}
            neden={EKSIK_KELIME}
            onPress={() => islem.mutate(giris.kelimeler)}
            testID={testID}
          />
        )}
      </Kart>
      {islem.isPending && <BekleyenKart metin={bekleme} />}
      {children}
      <Metin tur="dipnot">{RECOVERY_SUPPORT_NOTICE}</Metin>
    </Sayfa>
  )
}
