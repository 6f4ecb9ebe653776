import { useLocalSearchParams } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import type { IsletmeUi } from '@/domain'
import { useIsletme, useIsletmeBaglami } from '@/session'
import { type EkranYolu, useGit, useKokeGit } from '@/shell'
import { Bos, Dugme, FormHatasi, Kart, Metin, Rozet, Sayfa, SimgeKaro, Yukleniyor } from '@/ui'
import { useModulAc } from './modulSorgulari'

/** One module: what it brings, and how to switch it on. */
export function ModulSayfasi() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  const { ui } = useIsletmeBaglami()
  const acma = useModulAc(id)
  const acik = ui?.modules.find((modul) => modul.id === id)
  const kapali = ui?.locked.find((modul) => modul.id === id)
  return (
    <Sayfa>
      {!ui ? (
        <Yukleniyor />
      ) : acik ? (
        <AcikModul
          is={ui.menu.find(({ moduleId }) => moduleId === id)}
          modul={acik}
          simdiAcildi={!acma.isIdle}
        />
      ) : kapali ? (
        <KapaliModul acma={acma} modul={kapali} />
      ) : (
        <Bos baslik="Modül bulunamadı" simge="square.grid.2x2.fill" testID="modul-yok">
          Bu modül artık sunulmuyor ya da işletmenizin türüne uygun değil.
        </Bos>
      )}
    </Sayfa>
  )
}

type AcikProps = {
  modul: IsletmeUi['modules'][number]
  /** The module's first menu entry, if it has any. */
  is?: IsletmeUi['menu'][number]
  simdiAcildi: boolean
}

function AcikModul({ modul, is, simdiAcildi }: AcikProps) {
  const kokeGit = useKokeGit()
  const git = useGit()

  function isiAc(yol: EkranYolu) {
    // First the page goes, which a job in another tab would leave standing here.
    kokeGit('/')
    git(yol)
  }
  return (
    <Bos
      baslik={`${modul.displayName} açık`}
      eylem={
        is && (
          <Dugme
            baslik={`${is.label} aç`}
            onPress={() => isiAc(is.path as EkranYolu)}
            testID="modul-git"
          />
        )
      }
      simge="checkmark.circle"
      testID="modul-acik"
    >
      {simdiAcildi ? 'Modül açıldı. Ana sayfada işleri görünür.' : 'Bu modül işletmenizde açık.'}
    </Bos>
  )
}

type KapaliProps = { modul: IsletmeUi['locked'][number]; acma: ReturnType<typeof useModulAc> }

function KapaliModul({ modul: { id, displayName, description }, acma }: KapaliProps) {
  const sahip = useIsletme().role === 'owner'
  return (
    <>
      <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
        <SimgeKaro ad="plus.circle" boyut={44} ton="green" />
        <View style={{ flex: 1, gap: space[1] }}>
          <Metin role="heading" tur="buyuk">
            {displayName}
          </Metin>
          <Rozet testID="modul-durum" ton="success">
            Ücretsiz
          </Rozet>
        </View>
      </View>
      {description && (
        <Kart testID="modul-aciklama">
          <Metin>{description}</Metin>
        </Kart>
      )}
      {sahip ? (
        <Dugme
          baslik="Ücretsiz aç"
          mesgul={acma.isPending}
          onPress={() => acma.mutate(id)}
          simge="plus.circle"
          testID="modul-ac"
        />
      ) : (
        <Metin testID="modul-sahip" tur="dipnot">
          Modülü işletme sahibi açar.
        </Metin>
      )}
      <FormHatasi hata={acma.error} />
    </>
  )
}
