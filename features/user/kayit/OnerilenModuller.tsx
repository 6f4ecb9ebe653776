/*
 * Suggests modules for the new shop and opens those left ticked. The outer component loads the
 * list and decides between choice, error and spinner; ModulSecimi keeps the ticks and sends them.
 * A shop without suggestions passes through without being asked.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import type { IsletmeModulu } from '@/domain'
import { Dugme, FormHatasi, Grup, HataDurumu, Metin, Satir, Yukleniyor } from '@/ui'
import { useModuller } from '../isletme/useModuller'
import { onerilen, useModulSecimi } from '../isletme/useModulSecimi'
import { KayitSayfasi } from './adimlar'

type Props = { shopId: string; bitir: () => void }

/** Offers a new shop the modules that fit what it does. */
export function OnerilenModuller({ shopId, bitir }: Props) {
  const { data, error, refetch } = useModuller(shopId)
  const onerilenler = data && onerilen(data)
  // While data is loading, onerilenler is undefined and this is false, so only a loaded and empty
  // list ends the step.
  const onerisiz = onerilenler?.length === 0
  // bitir is a new function at each render of the parent. As an effect event it stays out of the
  // dependencies, and the effect runs only when onerisiz changes.
  const oneriYok = useEffectEvent(bitir)
  useEffect(() => {
    if (onerisiz) oneriYok()
  }, [onerisiz])

  return (
    <KayitSayfasi adim="moduller">
      {onerilenler?.length ? (
        <ModulSecimi bitir={bitir} moduller={onerilenler} shopId={shopId} />
      ) : error && !data ? (
        <HataDurumu hata={error} yeniden={refetch} />
      ) : (
        <Yukleniyor />
      )}
    </KayitSayfasi>
  )
}

function ModulSecimi({ shopId, bitir, moduller }: Props & { moduller: IsletmeModulu[] }) {
  const { acma, istenmedi } = useModulSecimi(shopId)
  // Keeps what was unticked, not what was ticked, so every suggestion starts out chosen. With
  // three modules and one id in here, secilenler holds two.
  const [istenmeyenler, setIstenmeyenler] = useState<readonly string[]>([])
  const secilenler = moduller.filter(({ id }) => !istenmeyenler.includes(id))

  // Works from the previous state, so quick taps in a row each count.
  function cevir(id: string) {
    setIstenmeyenler((onceki) =>
      onceki.includes(id) ? onceki.filter((diger) => diger !== id) : [...onceki, id],
    )
  }
  return (
    <>
      <Metin tur="ikincil">
        Seçtiğiniz işlere göre. İstediğiniz zaman Ayarlar → Modüller'den açıp kapatabilirsiniz.
      </Metin>
      <View testID="onerilen-moduller">
        <Grup baslik="İşinize uygun modüller">
          {moduller.map(({ id, displayName, blurb, description }, sira) => (
            <Satir
              alt={blurb ?? description ?? undefined}
              baslik={displayName}
              key={id}
              onPress={acma.isPending ? undefined : () => cevir(id)}
              secili={!istenmeyenler.includes(id)}
              son={sira === moduller.length - 1}
              testID={`oneri-${id}`}
            />
          ))}
        </Grup>
      </View>
      <FormHatasi hata={acma.error} />
      <Dugme
        baslik={acmaEtiketi(acma.isPending, secilenler.length)}
        devreDisi={!secilenler.length}
        yazma={acma}
        neden="Açmak için en az bir modül seçin."
        onPress={() =>
          acma.mutate(
            secilenler.map(({ id }) => id),
            { onSuccess: bitir },
          )
        }
        testID="oneri-ac"
      />
      <Dugme
        baslik="Şimdi değil"
        devreDisi={acma.isPending}
        onPress={() => istenmedi.mutate(undefined, { onSettled: bitir })}
        testID="oneri-gec"
        tur="sade"
      />
    </>
  )
}

/**
 * With 2 chosen the label reads "2 modülü aç". Zero gives the bare "Aç", on a button that is
 * disabled then.
 */
function acmaEtiketi(suruyor: boolean, sayi: number): string {
  if (suruyor) return 'Açılıyor'
  return sayi ? `${sayi} modülü aç` : 'Aç'
}
