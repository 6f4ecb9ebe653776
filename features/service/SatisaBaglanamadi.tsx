import { Uyari } from '@/ui'

/** The repair stands, but without the sale that its phone came from. */
export function SatisaBaglanamadi() {
  return (
    <Uyari
      baslik="Satışa bağlanamadı"
      simge="exclamationmark.triangle"
      testID="servis-baglanmadi"
      ton="warning"
    >
      Cihazı siz sattıysanız dükkân garantisi bu kayıtta görünmeyecek; süresine satış belgesinden
      bakın.
    </Uyari>
  )
}
