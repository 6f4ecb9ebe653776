import { useIsletme, useIsletmeBaglami } from '@/session'
import { useGit } from '@/shell'
import { Dugme, FormHatasi, SatirGrubu } from '@/ui'
import { useModulAc } from '../moduller/modulSorgulari'

/** The modules that the shop could switch on at no cost. */
export function Kilitli() {
  const { ui } = useIsletmeBaglami()
  const sahip = useIsletme().role === 'owner'
  const git = useGit()
  const { mutate, isPending, variables, error } = useModulAc()
  const ucretsizler = ui?.locked.filter(({ free }) => free) ?? []
  return (
    <>
      <SatirGrubu
        baslik="Ücretsiz açabileceğiniz modüller"
        satirlar={ucretsizler.map(({ id, displayName, description }) => ({
          alt: [description, 'Ücretsiz'].filter(Boolean).join('\n'),
          baslik: displayName,
          onPress: () => git({ pathname: '/modul', params: { id } }),
          eylem: sahip && (
            <Dugme
              baslik="Aç"
              devreDisi={isPending}
              kucuk
              mesgul={isPending && variables === id}
              onPress={() => mutate(id)}
              testID={`kilitli-ac-${id}`}
              tur="ikincil"
            />
          ),
          simge: 'plus.circle',
          testID: `kilitli-${id}`,
        }))}
      />
      <FormHatasi hata={error} />
    </>
  )
}
