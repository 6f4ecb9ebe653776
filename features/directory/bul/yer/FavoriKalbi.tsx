import { hitTarget } from '@/design'
import { fmtAdet } from '@/domain'
import { Metin, Pressable, Simge, useTema } from '@/ui'
import { useFavori } from '../../favori/useFavori'

/** A place's favourite switch, with how many people have it on. */
export function FavoriKalbi({ id }: { id: string }) {
  const { renk } = useTema()
  const { favori, sayi, degistir } = useFavori(id)
  const eylem = favori ? 'Favorilerden çıkar' : 'Favorilere ekle'
  return (
    <Pressable
      aria-label={sayi === undefined ? eylem : `${eylem}, ${fmtAdet(sayi)} favori`}
      // Browsers read a button's state only this way.
      aria-pressed={favori}
      aria-selected={favori}
      hitSlop={8}
      onPress={degistir}
      role="button"
      style={{
        alignItems: 'center',
        flexDirection: 'row',
        gap: 4,
        justifyContent: 'center',
        minHeight: hitTarget,
        minWidth: hitTarget,
      }}
      testID="bul-favori"
    >
      <Simge
        ad={favori ? 'heart.fill' : 'heart'}
        boyut={22}
        renk={favori ? renk.danger : renk.textSecondary}
      />
      {sayi !== undefined && (
        <Metin testID="bul-favori-sayisi" tur="dipnot">
          {fmtAdet(sayi)}
        </Metin>
      )}
    </Pressable>
  )
}
