import { fmtDateTime, type ImeiCheckResult, imeiUygula, LOOKUP_STALE_TEXT } from '@/domain'
import { ImeiCheck } from '@/features/checks'
import { useIsletme } from '@/session'
import { Grup, Metin, Satir } from '@/ui'
import type { AdimProps } from './adim'
import { Gizlenen } from './Gizlenen'

type Props = AdimProps & {
  /** Off its step it goes on working, unseen. */
  gorunur: boolean
  /** A check that another screen has made, with its time. */
  devralinan?: { sonuc: ImeiCheckResult; zaman: number } | null
  /** The draft's check was made before it was put aside. */
  onceden: boolean
  /** Counts how often the check has begun anew. */
  sayac: number
  yeniden: () => void
  /** Before every test id. */
  onEk?: string
}

/** Checks the phone that changes hands. */
export function ImeiAlani({ gorunur, ...props }: Props) {
  const { t, onceden } = props
  return (
    <Gizlenen gorunur={gorunur}>
      {onceden && t.imei ? <OncekiSorgu {...props} zaman={t.imei.zaman} /> : <Sorgu {...props} />}
      {t.imei && <Metin tur="dipnot">{LOOKUP_STALE_TEXT}</Metin>}
    </Gizlenen>
  )
}

type SorguProps = Omit<Props, 'gorunur'>

function OncekiSorgu({ t, zaman, yeniden }: SorguProps & { zaman: number }) {
  return (
    <Grup
      baslik="IMEI sorgusu"
      not="Bağlantı yokken kaydedilen sorgu; 30 dakikayı geçtiyse kesimde yeniden istenir."
    >
      <Satir
        alt={`Sorgulandı ${fmtDateTime(zaman)}`}
        baslik={`IMEI ${t.imei?.imei1}`}
        simge="checkmark.shield"
        testID="imei-onceden"
      />
      <Satir
        baslik="Yeniden sorgula"
        onPress={yeniden}
        simge="arrow.clockwise"
        son
        testID="imei-yeniden"
      />
    </Grup>
  )
}

function Sorgu({ t, set, devralinan, sayac, onEk = 'belge-' }: SorguProps) {
  const { id: shopId } = useIsletme()
  const { tur, stok, stokCihaz, yeniCihaz, okunan } = t
  if (tur === 'sale' && !stok && !yeniCihaz) return null
  return (
    <ImeiCheck
      baglam={tur}
      degisti={(sonuc) => {
        const devir = devralinan?.sonuc.lookup.lookupId === sonuc?.lookup.lookupId && devralinan
        set((eski) => imeiUygula(eski, sonuc, devir ? devir.zaman : Date.now()))
      }}
      hazir={devralinan?.sonuc}
      hemenSorgula={okunan !== null}
      key={`${stok?.id ?? okunan?.imei1 ?? 'yeni'}-${sayac}`}
      onayIste
      onEk={onEk}
      sabit={stokCihaz ?? (yeniCihaz && okunan ? okunan : undefined)}
      shopId={shopId}
    />
  )
}
