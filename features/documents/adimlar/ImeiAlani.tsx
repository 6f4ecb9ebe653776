import { useState } from 'react'
import {
  fmtAn,
  type ImeiCheckResult,
  imeiUygula,
  LOOKUP_STALE_TEXT,
  suAn,
  type Taslak,
  yarimKontrol,
} from '@/domain'
import { ImeiCheck } from '@/features/checks'
import { useIsletme } from '@/session'
import { Gizlenen, Grup, Metin, Satir } from '@/ui'
import type { AdimProps } from './adim'
import { sorguyuBirak } from './taslakDegisimi'

type Props = AdimProps & {
  /** Off its step it goes on working, unseen. */
  gorunur: boolean
  /** A check that another screen has made, with its time. */
  devralinan?: { sonuc: ImeiCheckResult; zaman: number } | null
  /** The draft has waited for a network. */
  bekledi?: boolean
  /** Counts how often the user has wanted to go on while something was missing. */
  arandi: number
  /** Counts how often the check has begun anew. */
  sayac: number
  /** Before every test id. */
  onEk?: string
}

/** Checks the phone that changes hands. */
export function ImeiAlani({ gorunur, bekledi = false, ...props }: Props) {
  const { t, set } = props
  // A draft that was put aside brings its check along. One that was half done goes on.
  const [onceki, setOnceki] = useState(t.imei)
  const [yarim] = useState(() => yarimKontrol(t))
  if (onceki && !t.imei) setOnceki(null)
  return (
    <Gizlenen gorunur={gorunur}>
      {onceki && !yarim && t.imei ? (
        <OncekiSorgu bekledi={bekledi} imei={t.imei} yeniden={() => set(sorguyuBirak)} />
      ) : (
        <Sorgu {...props} yarim={onceki && yarim} />
      )}
      {t.imei && <Metin tur="dipnot">{LOOKUP_STALE_TEXT}</Metin>}
    </Gizlenen>
  )
}

type OncekiProps = {
  bekledi: boolean
  imei: NonNullable<Taslak['imei']>
  yeniden: () => void
}

function OncekiSorgu({ bekledi, imei: { imei1, zaman }, yeniden }: OncekiProps) {
  return (
    <Grup
      baslik="IMEI sorgusu"
      not={`${bekledi ? 'Bağlantı yokken kaydedilen' : 'Yarım kalan belgedeki'} sorgu; 30 dakikayı geçtiyse kesimde yeniden istenir.`}
    >
      <Satir
        alt={`Sorgulandı ${fmtAn(zaman)}`}
        baslik={`IMEI ${imei1}`}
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

function Sorgu({
  t,
  set,
  devralinan,
  arandi,
  sayac,
  yarim,
  onEk = 'belge-',
}: Omit<Props, 'gorunur' | 'bekledi'> & { yarim: Taslak['imei'] }) {
  const { id: shopId } = useIsletme()
  const { tur, stok, stokCihaz, yeniCihaz, okunan } = t
  if (tur === 'sale' && !stok && !yeniCihaz) return null
  return (
    <ImeiCheck
      arandi={arandi}
      baglam={tur}
      degisti={(sonuc) => {
        const devir = devralinan?.sonuc.lookup.lookupId === sonuc?.lookup.lookupId && devralinan
        set((eski) => imeiUygula(eski, sonuc, devir ? devir.zaman : suAn()))
      }}
      hazir={yarim ?? (sayac === 0 ? devralinan?.sonuc : undefined)}
      hemenSorgula={okunan !== null}
      ilk={yarim ?? stokCihaz ?? okunan ?? undefined}
      key={`${stok?.id ?? okunan?.imei1 ?? 'yeni'}-${sayac}`}
      onayIste
      onEk={onEk}
      sabit={stokCihaz ?? (yeniCihaz && okunan ? okunan : undefined)}
      shopId={shopId}
    />
  )
}
