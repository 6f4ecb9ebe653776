import { View } from 'react-native'
import { space } from '@/design'
import { DOC_STATUS_LABEL, DURUMU_BILINMIYOR, fmtAn, fmtDate, tablodan } from '@/domain'
import { useGit } from '@/shell'
import { Dugme, Metin, Rozet, Uyari } from '@/ui'
import { type Kagit, topluMu } from '../kagitlar'
import { useBelgeYolu } from '../useBelgeYolu'
import { onEk } from './kagit'

/** Whether a paper counts, and since when. */
export function KagitDurumu({ kagit }: { kagit: Kagit }) {
  const { status, createdAt, retainUntil } = kagit
  const { label, tone } = tablodan(DOC_STATUS_LABEL, status, DURUMU_BILINMIYOR)
  const uyariyaRagmen = topluMu(kagit)
    ? kagit.lines.some(({ overrideWarning }) => overrideWarning)
    : kagit.overrideWarning
  return (
    <View style={{ gap: space[2] }}>
      <View style={ROZETLER}>
        <Rozet testID={`${onEk(kagit)}-durum`} ton={tone}>
          {label}
        </Rozet>
        {uyariyaRagmen && <Rozet ton="warning">Uyarıya rağmen onaylandı</Rozet>}
      </View>
      <Metin tur="dipnot">
        {fmtAn(createdAt)} · saklama sonu {fmtDate(retainUntil)}
      </Metin>
    </View>
  )
}

const ROZETLER = { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] } as const

export function IptalBildirimi({ kagit }: { kagit: Kagit }) {
  const { status, cancelledAt, cancelReason } = kagit
  if (status !== 'cancelled') return null
  return (
    <Uyari baslik="İptal edildi" simge="xmark.octagon" testID={`${onEk(kagit)}-iptal`} ton="danger">
      {`${cancelledAt ? fmtAn(cancelledAt) : ''} · Sebep: ${cancelReason || '-'}`}
    </Uyari>
  )
}

/** Leads from a cancelled paper to the one in its place, or to the form that writes it. */
export function YerineKesilen({ kagit, acik }: { kagit: Kagit; acik: boolean }) {
  const git = useGit()
  const belgeYolu = useBelgeYolu()
  const { id: yerine, kind, status, replacedBy } = kagit
  if (replacedBy) {
    const pathname = belgeYolu(topluMu(kagit) ? 'toplu' : 'belge')
    return (
      <Dugme
        baslik="Yerine kesilen belgeyi aç"
        onPress={() => git({ pathname, params: { id: replacedBy } })}
        tur="ikincil"
      />
    )
  }
  // The new form takes over what stands in the old one.
  const yaprak = tablodan({ purchase: 'alim', sale: 'satis' } as const, kind, null)
  if (status !== 'cancelled' || !acik || !yaprak) return null
  const pathname = belgeYolu(topluMu(kagit) ? `toplu-${yaprak}` : yaprak)
  return (
    <Dugme
      baslik={topluMu(kagit) ? 'Yerine yeni toplu belge kes' : 'Yerine yeni belge kes'}
      onPress={() => git({ pathname, params: { yerine } })}
      simge="arrow.triangle.2.circlepath"
      testID={`${onEk(kagit)}-yeniden`}
    />
  )
}
