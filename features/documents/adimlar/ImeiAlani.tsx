import { useState } from 'react'
import {
  type CihazImeileri,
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

/** The check that a draft brings along which was put aside. It counts until the phone is looked up anew. */
type EskiSorgu =
  | { hal: 'yok' }
  | { hal: 'bitmis' }
  /** It goes on from here. */
  | { hal: 'yarim'; sorgu: ImeiCheckResult }

function eskiSorgu(t: Taslak): EskiSorgu {
  const sorgu = yarimKontrol(t)
  if (sorgu) return { hal: 'yarim', sorgu }
  return { hal: t.imei ? 'bitmis' : 'yok' }
}

/** Checks the phone that changes hands. */
export function ImeiAlani({ gorunur, bekledi = false, ...props }: Props) {
  const { t, set } = props
  const [eski, setEski] = useState(() => eskiSorgu(t))
  if (eski.hal !== 'yok' && !t.imei) setEski({ hal: 'yok' })
  return (
    <Gizlenen gorunur={gorunur}>
      {eski.hal === 'bitmis' && t.imei ? (
        <OncekiSorgu bekledi={bekledi} imei={t.imei} yeniden={() => set(sorguyuBirak)} />
      ) : (
        <Sorgu {...props} yarim={eski.hal === 'yarim' ? eski.sorgu : undefined} />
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

/** How the phone that changes hands is known. */
type Cihaz =
  /** Nobody has chosen yet what is sold. */
  | { hal: 'secilmedi' }
  /** From stock or from a scan: its numbers stand. */
  | { hal: 'belli'; imeileri: CihazImeileri }
  /** Its numbers are typed, or may be corrected. */
  | { hal: 'yazilir'; imeileri?: CihazImeileri }

function secilenCihaz({ tur, stok, stokCihaz, yeniCihaz, okunan }: Taslak): Cihaz {
  if (tur === 'sale' && !stok && !yeniCihaz) return { hal: 'secilmedi' }
  const belli = stokCihaz ?? (yeniCihaz && okunan)
  return belli
    ? { hal: 'belli', imeileri: belli }
    : { hal: 'yazilir', imeileri: okunan ?? undefined }
}

function Sorgu({
  t,
  set,
  devralinan,
  arandi,
  sayac,
  yarim,
  onEk = 'belge-',
}: Omit<Props, 'gorunur' | 'bekledi'> & { yarim?: ImeiCheckResult }) {
  const { id: shopId } = useIsletme()
  const cihaz = secilenCihaz(t)
  if (cihaz.hal === 'secilmedi') return null
  const { tur, stok, kapaliKayit, okunan } = t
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
      ilk={yarim ?? cihaz.imeileri}
      key={`${stok?.id ?? [kapaliKayit?.id, okunan?.imei1]}-${sayac}`}
      onayIste
      onEk={onEk}
      sabit={cihaz.hal === 'belli' ? cihaz.imeileri : undefined}
      shopId={shopId}
    />
  )
}
