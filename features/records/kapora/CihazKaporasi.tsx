import { fmtDate, fmtTry } from '@/domain'
import { useGit } from '@/shell'
import { Dugme } from '@/ui'
import { useEtkinKaporalar } from './sorgular'

type Props = {
  cihazId: string
  /** The phone's name, for the form of a new deposit. */
  ad: string
}

/** Leads from a phone on hand to its deposit, or to taking one. */
export function CihazKaporasi({ cihazId, ad }: Props) {
  const git = useGit()
  const { acik, cihaz } = useEtkinKaporalar()
  if (!acik) return null
  const kapora = cihaz.get(cihazId)
  return kapora ? (
    <Dugme
      baslik={`Ayrıldı · ${fmtTry(kapora.depositTry)} kapora · son gün ${fmtDate(kapora.dueOn)}`}
      onPress={() => git({ pathname: '/kapora/ayrinti', params: { id: kapora.id } })}
      simge="tag"
      testID={`stok-kapora-${cihazId}`}
      tur="ikincil"
    />
  ) : (
    <Dugme
      baslik="Ayır (kapora al)"
      onPress={() => git({ pathname: '/kapora/yeni', params: { cihaz: cihazId, ad } })}
      simge="tag"
      testID={`stok-ayir-${cihazId}`}
      tur="ikincil"
    />
  )
}
