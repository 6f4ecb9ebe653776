import { SERVIS_HAL_ADI, SERVIS_HALLERI, VERI_YEDEGI_ADI, VERI_YEDEGI_SECENEKLERI } from '@/domain'
import { Grup, Kart, Secim } from '@/ui'
import { Isaretler } from './Isaretler'
import { type ServisTaslagi, useFormda } from './useServisFormu'
import { Yazi } from './Yazi'

const HALLER = SERVIS_HALLERI.map((id) => ({ id, ad: SERVIS_HAL_ADI[id] }))

const YEDEK = [
  { id: '', ad: 'Sorulmadı', testID: 'servis-yedek-yok' },
  ...VERI_YEDEGI_SECENEKLERI.map((id) => ({
    id,
    ad: VERI_YEDEGI_ADI[id],
    testID: `servis-yedek-${id}`,
  })),
] as const

/** What is written down now, so that nobody argues about it later. */
export function CihazinHali({ taslak }: { taslak: ServisTaslagi }) {
  const { degistir } = taslak
  const hal = useFormda(taslak, (form) => form.hal)
  const veriYedegi = useFormda(taslak, (form) => form.veriYedegi)
  return (
    <>
      <Grup
        baslik="Cihazın hâli"
        not="İşaretlenenler fişe basılır; sonradan “bu çizik sizde oldu” tartışmasını önler."
      >
        <Kart>
          <Isaretler
            degisti={(hal) => degistir({ hal })}
            secenekler={HALLER}
            secili={hal}
            testID="servis-hal"
          />
          <Yazi
            ad="halNot"
            taslak={taslak}
            etiket="Hâl notu (isteğe bağlı)"
            maxLength={300}
            placeholder="ör. sol üst köşe çatlak"
            testID="servis-hal-not"
          />
        </Kart>
      </Grup>
      <Grup baslik="Veri yedeği">
        <Kart>
          <Secim
            deger={veriYedegi}
            etiket="Veri yedeği"
            sec={(veriYedegi) => degistir({ veriYedegi })}
            secenekler={YEDEK}
          />
          <Yazi
            ad="yedekCihaz"
            taslak={taslak}
            etiket="Verilen yedek cihaz (isteğe bağlı)"
            ipucu="Teslimde geri alındığı onaylanır."
            maxLength={120}
            placeholder="ör. Redmi 9, IMEI son 4: 1234"
            testID="servis-yedek-cihaz"
          />
        </Kart>
      </Grup>
    </>
  )
}
