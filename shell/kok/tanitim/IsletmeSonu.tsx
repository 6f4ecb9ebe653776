import { Dugme } from '@/ui'

export function IsletmeSonu({ kapat }: { kapat: () => void }) {
  return <Dugme baslik="Başla" onPress={kapat} testID="tanitim-basla" />
}
