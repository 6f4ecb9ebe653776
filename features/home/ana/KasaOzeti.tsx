import { fmtTry } from '@/domain'
import { useKasaGunu } from '@/features/cash'
import { useIsletme } from '@/session'
import { useAcikYol, useGit } from '@/shell'
import { Ozet, OzetSerit, paraTonu, useBugun } from '@/ui'

/** Today's cash, for members who may see the cash book. */
export function KasaOzeti() {
  const git = useGit()
  const kasaAcik = useAcikYol()('/kasa')
  const sahip = useIsletme().role === 'owner'
  // The totals aren't sealed, so nothing has to be opened for them.
  const { data } = useKasaGunu(useBugun(), false, kasaAcik)
  if (!kasaAcik || !data) return null
  const { net, giris, cikis } = data.totals
  const kasayaGit = () => git('/kasa')
  return (
    <OzetSerit testID="bugun-kasa">
      {/* Others see only what they have entered themselves, as the cash book calls it too. */}
      <Ozet
        deger={fmtTry(net)}
        etiket={sahip ? 'Kasa neti' : 'Girdiğiniz hareketler'}
        onPress={kasayaGit}
        ton={paraTonu(net)}
      />
      <Ozet deger={fmtTry(giris)} etiket="Giriş" onPress={kasayaGit} />
      <Ozet deger={fmtTry(cikis)} etiket="Çıkış" onPress={kasayaGit} />
    </OzetSerit>
  )
}
