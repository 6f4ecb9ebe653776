import { haberOnerisi, type ServisKaydi, servisPaylasMetni } from '@/domain'
import { useIsletme } from '@/session'
import { Uyari } from '@/ui'
import { MetinPaylas } from './MetinPaylas'

/** Stands where the status has just been changed, when the customer should hear of it. */
export function KaydedilenHaber({ kayit: { status, code, links } }: { kayit: ServisKaydi }) {
  const { name: shopName } = useIsletme()
  const haber = haberOnerisi(status, links.length)
  if (!haber) return null
  return (
    <>
      <Uyari baslik={haber.baslik} simge="message.fill" testID="servis-haber-alt">
        {`${haber.aciklama} SMS için yukarıdaki "Müşteriye haber verin" bölümü.`}
      </Uyari>
      <MetinPaylas
        metin={servisPaylasMetni({ shopName, code, status })}
        testID="servis-haber-paylas"
      />
    </>
  )
}
