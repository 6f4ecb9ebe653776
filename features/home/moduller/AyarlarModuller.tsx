import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import type { IsletmeModulu } from '@/domain'
import { useModuller } from '@/features/user'
import { eminMi } from '@/platform/soru'
import { useIsletme } from '@/session'
import { AcKapa, Bekleme, Bos, FormHatasi, Grup, Metin, Rozet, Sayfa, useTema } from '@/ui'
import { useModulDegistir } from './modulSorgulari'

/** All modules of the shop, for its owner to switch on and off. */
export function AyarlarModuller() {
  const moduller = useModuller(useIsletme().id)
  return (
    <Sayfa okumalar={[moduller]}>
      {moduller.data ? (
        <ModulListesi moduller={moduller.data} />
      ) : (
        <Bekleme okumalar={[moduller]} />
      )}
    </Sayfa>
  )
}

function ModulListesi({ moduller }: { moduller: IsletmeModulu[] }) {
  const { mutate, isPending, variables, error } = useModulDegistir()
  // The switch goes where it was pushed, however long the answer takes.
  const gorunen = (modul: IsletmeModulu) =>
    isPending && variables.modul === modul.id ? { ...modul, on: variables.on } : modul

  async function degistir({ id, displayName }: IsletmeModulu, on: boolean) {
    const tamam =
      on ||
      (await eminMi({
        baslik: `${displayName} kapatılsın mı?`,
        metin: 'Menüden ve ana sayfadan kalkar. Kayıtlarınız silinmez; yeniden açınca geri gelir.',
        eylem: 'Kapat',
      }))
    if (tamam) mutate({ modul: id, on })
  }

  if (!moduller.length) {
    return (
      <Bos
        baslik="Şu an eklenebilecek modül yok"
        simge="square.grid.2x2.fill"
        testID="moduller-bos"
      >
        Yeni modüller eklendikçe burada görünür.
      </Bos>
    )
  }
  return (
    <>
      <Grup baslik="Modüller" not="Kapattığınız modülün kayıtları silinmez.">
        {moduller.map((modul, sira) => (
          <ModulSatiri
            degistir={(on) => degistir(modul, on)}
            key={modul.id}
            mesgul={isPending}
            modul={gorunen(modul)}
            son={sira === moduller.length - 1}
          />
        ))}
      </Grup>
      <FormHatasi hata={error} />
    </>
  )
}

type SatirProps = {
  modul: IsletmeModulu
  degistir: (on: boolean) => void
  mesgul: boolean
  son: boolean
}

function ModulSatiri({ modul, degistir, mesgul, son }: SatirProps) {
  const { id, displayName, blurb, description, suggested, on, canToggle } = modul
  const { renk } = useTema()
  const tanitim = blurb ?? description
  return (
    <View
      style={[
        SATIR,
        { borderColor: renk.separator, borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth },
      ]}
      testID={`modul-${id}`}
    >
      <View style={{ flex: 1, gap: 2 }}>
        <View
          style={{
            alignItems: 'center',
            columnGap: space[2],
            flexDirection: 'row',
            flexWrap: 'wrap',
          }}
        >
          <Metin tur="baslik">{displayName}</Metin>
          {suggested && !on && (
            <Rozet testID={`modul-oneri-${id}`} ton="accent">
              İşinize uygun
            </Rozet>
          )}
        </View>
        {tanitim && <Metin tur="ikincil">{tanitim}</Metin>}
        <Metin sayi testID={`modul-durum-${id}`} tur="ikincil">
          {on ? 'Açık' : 'Ücretsiz'}
        </Metin>
      </View>
      {canToggle ? (
        <AcKapa
          acik={on}
          degistir={degistir}
          devreDisi={mesgul}
          etiket={`${displayName} ${on ? 'açık' : 'kapalı'}`}
          testID={`modul-ac-${id}`}
        />
      ) : (
        <View>
          <Rozet ton={on ? 'success' : 'neutral'}>{on ? 'Açık' : 'Kapalı'}</Rozet>
        </View>
      )}
    </View>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: 52,
  paddingHorizontal: space[4],
  paddingVertical: space[2],
} as const
