import { memo } from 'react'
import { font, type SimgeAdi, type Ton } from '@/design'
import {
  ayrilmaz,
  BATCH_KIND_LABEL,
  BELGE_ADI,
  DOC_STATUS_LABEL,
  DURUMU_BILINMIYOR,
  fmtAn,
  fmtTry,
  type IslemYonu,
  tablodan,
} from '@/domain'
import { Metin, Rozet, Satir, SatirSonu, useBuyukYazi } from '@/ui'
import type { ListedekiBelge } from './listedekiBelge'

type Props = {
  belge: ListedekiBelge
  ac: (belge: ListedekiBelge) => void
  son: boolean
}

/** Drawn again only when it changes, so that typing in the search box stays quick. */
export const BelgeSatiri = memo(({ belge, ac, son }: Props) => {
  const { docNo, kind, status, createdAt, priceTry, deviceCount, hasPdf, kisi, cihaz } = belge
  const { label, tone } = tablodan(DOC_STATUS_LABEL, status, DURUMU_BILINMIYOR)
  const tur = tablodan(deviceCount === null ? TEK : TOPLU, kind, YABANCI)
  const an = fmtAn(createdAt)
  const tekSatir = useBuyukYazi() ? an : ayrilmaz(an)
  return (
    <Satir
      alt={cihaz ?? undefined}
      baslik={kisi ?? `${docNo} · ${tur.ad}`}
      baslikSatiri={2}
      dip={kisi ? `${tur.ad} · ${docNo} · ${tekSatir}` : `${acilmamaNedeni(belge)} · ${tekSatir}`}
      onPress={() => ac(belge)}
      sag={
        <SatirSonu>
          <Metin sayi style={{ fontWeight: font.weight.semibold }} tur="ikincil">
            {fmtTry(priceTry)}
          </Metin>
          {status !== 'issued' ? (
            <Rozet ton={tone}>{label}</Rozet>
          ) : (
            !hasPdf && <Rozet ton="warning">PDF yok</Rozet>
          )}
        </SatirSonu>
      }
      simge={tur.simge}
      son={son}
      testID={`belge-${docNo}`}
      ton={status === 'issued' ? tur.ton : 'gray'}
    />
  )
})

type Tur = { ad: string; simge: SimgeAdi; ton: Ton }

const YABANCI: Tur = { ad: BELGE_ADI, simge: 'doc.text', ton: 'gray' }

const TEK: Record<IslemYonu, Tur> = {
  purchase: { ad: 'Alım', simge: 'arrow.down.doc', ton: 'blue' },
  sale: { ad: 'Satış', simge: 'arrow.up.doc', ton: 'green' },
}

const TOPLU: Record<IslemYonu, Tur> = {
  purchase: { ad: BATCH_KIND_LABEL.purchase, simge: 'tray.and.arrow.down', ton: 'blue' },
  sale: { ad: BATCH_KIND_LABEL.sale, simge: 'tray.and.arrow.up', ton: 'green' },
}

function acilmamaNedeni({ status, eski }: ListedekiBelge): string {
  if (status === 'purged') return DOC_STATUS_LABEL.purged.label
  return eski ? 'Eski kasa anahtarıyla şifreli, açılamaz' : 'Bu telefonda açılamadı'
}
