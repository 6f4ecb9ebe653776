import {
  type DeviceReport,
  formatDateTr,
  kayipRozeti,
  markaModel,
  olayAdi,
  yenidenOnayBekler,
} from '@/domain'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import { Bekleme, Bos, Dugme, ListeSayfasi, Rozet, Satir } from '@/ui'
import { useBildirimlerim } from './sorgular'
import { kayipAcabilir } from './yetki'

/** The phones that the shop has reported to the network. */
export function ImeiBildirimler() {
  const git = useGit()
  const kayiplar = useBildirimlerim()
  const yeni = kayipAcabilir(useIsletme()) && (
    <Dugme
      baslik="Yeni bildirim"
      onPress={() => git('/imei/yeni')}
      simge="plus"
      testID="bildirimler-yeni"
    />
  )
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      bos={
        kayiplar.data && (
          <Bos baslik="Henüz bildiriminiz yok" eylem={yeni} simge="tray">
            İşletmenizden kaybolan, dolandırıcılıkla alınan ya da mağdurun getirdiği tutanaklı
            cihazı bildirebilirsiniz.
          </Bos>
        )
      }
      kayitlar={kayiplar.data ?? []}
      okumalar={[kayiplar]}
      satir={(kayip, _, son) => (
        <KayipSatiri
          ac={() => git({ pathname: '/imei/bildirim', params: { id: kayip.id } })}
          kayip={kayip}
          son={son}
        />
      )}
    >
      {kayiplar.data ? kayiplar.data.length > 0 && yeni : <Bekleme okumalar={[kayiplar]} />}
    </ListeSayfasi>
  )
}

interface SatirProps {
  kayip: DeviceReport
  son: boolean
  ac: () => void
}

function KayipSatiri({ kayip, son, ac }: SatirProps) {
  const { imei1, incidentType, incidentDate } = kayip
  const { label, tone } = kayipRozeti(kayip)
  const olay = `${olayAdi(incidentType)} · ${formatDateTr(incidentDate)}`
  return (
    <Satir
      alt={yenidenOnayBekler(kayip) ? `${olay}\nHâlâ geçerli mi? Onay bekleniyor` : olay}
      baslik={markaModel(kayip) || imei1}
      onPress={ac}
      sag={<Rozet ton={tone}>{label}</Rozet>}
      son={son}
      testID={`bildirim-${imei1}`}
    />
  )
}
