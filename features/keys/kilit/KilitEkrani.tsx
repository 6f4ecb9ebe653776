import { ActivityIndicator, ScrollView, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { type OtaBildirimi, useAcilisDurumu } from '@/shell'
import { Dugme, HataSatiri, Metin, Simge, useTema } from '@/ui'
import type { KilitDurumu } from './durum'
import { bildir } from './kilit'
import { Perde } from './Perde'
import { PAROLA_YERI } from './parola'

type Props = {
  durum: KilitDurumu
  /** A blank cover while the settings are being read; null hides nothing. */
  perde: 'bos' | 'kilit' | null
}

/** Hides the whole app, whatever it shows, until its user has been recognised. */
export function KilitEkrani({ durum, perde }: Props) {
  const { renk } = useTema()
  return (
    <Perde acik={perde !== null}>
      <View
        style={{ backgroundColor: renk.bg, flex: 1 }}
        testID={perde === 'kilit' ? 'kilit-ekrani' : 'kilit-ortu'}
      >
        {perde === 'kilit' && <Icerik {...durum} />}
      </View>
    </Perde>
  )
}

function Icerik({ soru, pencere, uyari }: KilitDurumu) {
  const { renk } = useTema()
  const { top, bottom } = useSafeAreaInsets()
  const { tutuluyor, ota } = useAcilisDurumu()
  const parolaYok = uyari.hazirlik === 'parolaYok'
  return (
    <ScrollView
      contentContainerStyle={{
        alignItems: 'center',
        flexGrow: 1,
        gap: space[4],
        justifyContent: 'center',
        padding: space[6],
        paddingBottom: space[6] + bottom,
        paddingTop: space[6] + top,
      }}
      // Older Androids take any field with the focus for an open keyboard, which would cost the first tap.
      keyboardShouldPersistTaps="handled"
    >
      <Simge
        ad={parolaYok ? 'lock.trianglebadge.exclamationmark' : 'lock.fill'}
        boyut={44}
        renk={parolaYok ? renk.warning : undefined}
      />
      <Metin role="heading" style={ORTALI} tur="buyuk">
        {parolaYok ? 'Bu telefonda ekran kilidi yok' : 'varnocu kilitli'}
      </Metin>
      <Metin style={ORTALI} tur="ikincil">
        {parolaYok
          ? `Müşteri bilgilerini korumak için telefonun ${PAROLA_YERI} bölümünden bir parola belirleyin, sonra yeniden deneyin.`
          : 'Devam etmek için kimliğinizi doğrulayın.'}
      </Metin>
      {uyari.hata && (
        <HataSatiri style={ORTALI} testID="kilit-hata">
          {uyari.hata}
        </HataSatiri>
      )}
      {tutuluyor && ota ? (
        <Guncelleme {...ota} />
      ) : (
        <Dugme
          baslik={parolaYok ? 'Yeniden dene' : 'Kilidi aç'}
          // Under an open prompt it can't be reached, unless the prompt failed to show.
          mesgul={soru !== null && pencere.acildi === null}
          onPress={() => bildir({ tur: 'dugme' })}
          simge={parolaYok ? 'arrow.clockwise' : 'lock.open'}
          testID="kilit-ac"
        />
      )}
    </ScrollView>
  )
}

/** The app is about to restart, so unlocking it now would be in vain. */
function Guncelleme({ ilerleme, arkaPlanaAl }: OtaBildirimi) {
  const yuzde = ilerleme === null ? '' : ` · %${Math.round(ilerleme * 100)}`
  return (
    <View style={{ alignItems: 'center', gap: space[2] }} testID="kilit-ota">
      <ActivityIndicator />
      <Metin sayi style={ORTALI}>{`Yeni sürüm yükleniyor${yuzde}`}</Metin>
      <Metin style={ORTALI} tur="dipnot">
        Birkaç saniye sürer, uygulama kendiliğinden yeniden açılır.
      </Metin>
      {arkaPlanaAl && (
        <Dugme
          baslik="Arka plana al"
          onPress={arkaPlanaAl}
          testID="kilit-ota-arka-plan"
          tur="sade"
        />
      )}
    </View>
  )
}

const ORTALI = { textAlign: 'center' } as const
