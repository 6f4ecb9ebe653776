import { useState } from 'react'
import { type CihazImeileri, fmtDate, type SaleWarranty, satisGarantiGunAdi } from '@/domain'
import { Tarayici } from '@/features/checks'
import { AdliSecim, Dugme, Kart, Uyari } from '@/ui'
import type { ServisTaslagi } from './useServisFormu'
import { Yazi } from './Yazi'

type Props = SatisProps & {
  taslak: ServisTaslagi
  imeiOku: (okunan: CihazImeileri) => void
  /** What the shop's sales don't tell of this phone. */
  satisIpucu: string | undefined
}

/** Which phone it is, how it opens, and what came with it. */
export function CihazAyrintisi({ taslak, imeiOku, satisIpucu, ...satis }: Props) {
  const [kamera, setKamera] = useState(false)
  return (
    <Kart>
      <Tarayici
        acik={kamera}
        bulundu={({ imei1, imei2 }) => {
          setKamera(false)
          if (imei1) imeiOku({ imei1, imei2 })
        }}
        kapat={() => setKamera(false)}
      />
      <Yazi
        ad="imei"
        taslak={taslak}
        autoComplete="off"
        etiket="IMEI (isteğe bağlı)"
        ipucu={satisIpucu}
        keyboardType="number-pad"
        testID="servis-imei"
      />
      <Dugme
        baslik="IMEI okut"
        kucuk
        onPress={() => setKamera(true)}
        simge="barcode.viewfinder"
        testID="servis-imei-tara"
        tur="ikincil"
      />
      <SatistanGaranti {...satis} />
      <Yazi
        ad="sifre"
        taslak={taslak}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        etiket="Ekran şifresi / desen (isteğe bağlı)"
        ipucu="Fişe basılmaz."
        maxLength={60}
        testID="servis-sifre"
      />
      <Yazi
        ad="aksesuar"
        taslak={taslak}
        etiket="Teslim alınanlar (isteğe bağlı)"
        maxLength={200}
        placeholder="Kılıf, şarj aleti, SIM…"
        testID="servis-aksesuar"
      />
    </Kart>
  )
}

type SatisProps = {
  /** The shop's own warranty on this phone, when it had sold it. */
  satis: SaleWarranty | null
  satisaBagli: boolean
  satisaBagla: (bagli: boolean) => void
}

function SatistanGaranti({ satis, satisaBagli, satisaBagla }: SatisProps) {
  if (!satis) return null
  const { docNo, days, endsOn } = satis
  return (
    <>
      <Uyari baslik="Bu cihazı siz sattınız" simge="checkmark.shield" testID="servis-satis-garanti">
        {`Belge ${docNo}, dükkân garantisi ${satisGarantiGunAdi(days)} (${fmtDate(endsOn)} tarihine kadar).`}
      </Uyari>
      <AdliSecim
        deger={satisaBagli ? 'bagla' : 'baglama'}
        etiket="Garanti dönüşü olarak bu satışa bağla"
        sec={(secilen) => satisaBagla(secilen === 'bagla')}
        secenekler={BAGLAMA}
      />
    </>
  )
}

const BAGLAMA = [
  { id: 'bagla', ad: 'Bağla', testID: 'servis-satisa-bagla' },
  { id: 'baglama', ad: 'Bağlama', testID: 'servis-satisa-baglama' },
] as const
