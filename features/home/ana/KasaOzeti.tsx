import { fmtTry } from '@/domain'
import { useKasaGunu } from '@/features/cash'
import { useAcikYol, useGit } from '@/shell'
import { Ozet, OzetSerit, paraTonu, useBugun } from '@/ui'

/** Today's cash, for members who may see the cash book. */
export function KasaOzeti() {
  const git = useGit()
  const kasaAcik = useAcikYol()('/kasa')
  // The totals aren't sealed, so nothing has to be opened for them.
  const { data } = useKasaGunu(useBugun(), false, kasaAcik)
  if (!kasaAcik || !data) return null
  const { net, giris, cikis } = data.totals
  const kasayaGit = () => git('/kasa')
  return (
    <OzetSerit testID="bugun-kasa">
      <Ozet deger={fmtTry(net)} etiket="Kasa neti" onPress={kasayaGit} ton={paraTonu(net)} />
      <Ozet deger={fmtTry(giris)} etiket="Giriş" onPress={kasayaGit} />
      <Ozet deger={fmtTry(cikis)} etiket="Çıkış" onPress={kasayaGit} />
    </OzetSerit>
  )
}
