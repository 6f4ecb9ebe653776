import { bildirebilir } from '@/domain'
import { useGuncelSozlesmeler } from '@/features/user'
import { useIsletme } from '@/session'
import { Bekleme, Bos, Sayfa } from '@/ui'
import { YeniKayipFormu } from './YeniKayipFormu'

/** Reports a phone to the shops' network: the shop's own, or that of a victim who came in. */
export function ImeiBildirimYeni() {
  const isletme = useIsletme()
  const metinler = useGuncelSozlesmeler()
  if (isletme.verification !== 'verified') {
    return (
      <Sayfa>
        <Bos baslik="Doğrulama sonrası açılır" simge="lock" testID="yeni-dogrulanmadi">
          Bildirimi yalnız doğrulanmış işletmeler açabilir.
        </Bos>
      </Sayfa>
    )
  }
  if (!bildirebilir(isletme)) {
    return (
      <Sayfa>
        <Bos baslik="Bildirim izniniz yok" simge="lock">
          İşletme sahibi size bildirim izni verince açabilirsiniz.
        </Bos>
      </Sayfa>
    )
  }
  if (!metinler.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[metinler]} />
      </Sayfa>
    )
  }
  const taahhut = metinler.data.find(({ docKey }) => docKey === 'report_pledge')
  if (!taahhut) {
    return (
      <Sayfa okumalar={[metinler]}>
        <Bos baslik="Taahhütname yayında değil" simge="doc.text">
          Bildirim taahhütnamesi yayınlanınca bildirim açılabilir.
        </Bos>
      </Sayfa>
    )
  }
  return <YeniKayipFormu metinleriOku={metinler.refetch} taahhut={taahhut} />
}
