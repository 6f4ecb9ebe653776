import {
  bildirimRozeti,
  type DeviceReport,
  formatDateTr,
  INCIDENT_LABEL,
  markaModel,
  yenidenOnayBekler,
} from '@/domain'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import { Bekleme, Bos, Dugme, ListeSayfasi, Rozet, Satir } from '@/ui'
import { useBildirimlerim } from './sorgular'
import { bildirimAcabilir } from './yetki'

/** The phones that the shop has reported to the network. */
export function ImeiBildirimler() {
  const git = useGit()
  const bildirimler = useBildirimlerim()
  const yeni = bildirimAcabilir(useIsletme()) && (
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
        bildirimler.data && (
          <Bos baslik="Henüz bildiriminiz yok" eylem={yeni} simge="tray" testID="bildirimler-bos">
            İşletmenizden kaybolan, dolandırıcılıkla alınan ya da mağdurun getirdiği tutanaklı
            cihazı bildirebilirsiniz.
          </Bos>
        )
      }
      kayitlar={bildirimler.data ?? []}
      okumalar={[bildirimler]}
      satir={(bildirim, _, son) => (
        <BildirimSatiri
          ac={() => git({ pathname: '/imei/bildirim', params: { id: bildirim.id } })}
          bildirim={bildirim}
          son={son}
        />
      )}
    >
      {bildirimler.data ? (
        bildirimler.data.length > 0 && yeni
      ) : (
        <Bekleme okumalar={[bildirimler]} />
      )}
    </ListeSayfasi>
  )
}

interface SatirProps {
  bildirim: DeviceReport
  son: boolean
  ac: () => void
}

function BildirimSatiri({ bildirim, son, ac }: SatirProps) {
  const { imei1, incidentType, incidentDate } = bildirim
  const { label, tone } = bildirimRozeti(bildirim)
  const olay = `${INCIDENT_LABEL[incidentType]} · ${formatDateTr(incidentDate)}`
  return (
    <Satir
      alt={yenidenOnayBekler(bildirim) ? `${olay}\nHâlâ geçerli mi? Onay bekleniyor` : olay}
      baslik={markaModel(bildirim) || imei1}
      onPress={ac}
      sag={<Rozet ton={tone}>{label}</Rozet>}
      son={son}
      testID={`bildirim-${imei1}`}
    />
  )
}
