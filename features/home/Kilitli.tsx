import { useIsletme, useIsletmeBaglami } from '@/session'
import { useGit } from '@/shell'
import { Dugme, Grup, Satir } from '@/ui'
import { useModulAc } from './modulSorgulari'

/** The modules that the shop could switch on at no cost. */
export function Kilitli() {
  const { ui } = useIsletmeBaglami()
  const sahip = useIsletme().role === 'owner'
  const git = useGit()
  const { mutate, isPending, variables } = useModulAc()
  const ucretsizler = ui?.locked.filter(({ free }) => free) ?? []
  if (!ucretsizler.length) return null
  return (
    <Grup baslik="Ücretsiz açabileceğiniz modüller">
      {ucretsizler.map(({ id, displayName, description }, sira) => (
        <Satir
          alt={[description, 'Ücretsiz'].filter(Boolean).join('\n')}
          baslik={displayName}
          key={id}
          onPress={() => git({ pathname: '/modul', params: { id } })}
          sag={
            sahip && (
              <Dugme
                baslik="Aç"
                devreDisi={isPending}
                kucuk
                mesgul={isPending && variables === id}
                onPress={() => mutate(id)}
                testID={`kilitli-ac-${id}`}
                tur="ikincil"
              />
            )
          }
          simge="plus.circle"
          son={sira === ucretsizler.length - 1}
          testID={`kilitli-${id}`}
        />
      ))}
    </Grup>
  )
}
