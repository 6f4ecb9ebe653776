import { Bos, Sayfa } from '@/ui'

export function Kurulmamis() {
  return (
    <Sayfa>
      <Bos baslik="Şifreleme kurulmamış" simge="lock.shield">
        Önce şifrelemeyi kurun.
      </Bos>
    </Sayfa>
  )
}
