import { font, hitTarget, radius, space } from '@/design'
import { fmtAdet } from '@/domain'
import { useGit } from '@/shell'
import { Basilan, Metin, Simge, useTema } from '@/ui'
import { useOkunmamisSayisi } from './gelenSorgulari'

/** The way to the inbox, with the number of unread notifications. */
export function GelenDugme() {
  const { renk } = useTema()
  const git = useGit()
  const okunmamis = useOkunmamisSayisi()
  const sayi = fmtAdet(okunmamis)
  return (
    <Basilan
      aria-label={okunmamis ? `Gelen, ${sayi} yeni bildirim` : 'Gelen, yeni bildirim yok'}
      onPress={() => git('/gelen')}
      role="button"
      stil={(basili) => [
        KUTU,
        { backgroundColor: okunmamis ? renk.accentSoft : renk.surface, opacity: basili ? 0.75 : 1 },
      ]}
      testID="ana-gelen"
    >
      <Simge
        ad={okunmamis ? 'bell.badge' : 'bell'}
        boyut={22}
        renk={okunmamis ? renk.accent : renk.textSecondary}
      />
      {okunmamis > 0 && (
        <Metin
          sayi
          style={{ color: renk.accent, fontWeight: font.weight.semibold }}
          testID="gelen-sayi"
        >
          {sayi}
        </Metin>
      )}
    </Basilan>
  )
}

const KUTU = {
  alignItems: 'center',
  borderRadius: radius.pill,
  flexDirection: 'row',
  gap: space[2],
  justifyContent: 'center',
  minHeight: hitTarget,
  minWidth: hitTarget,
  paddingHorizontal: space[3],
} as const
