import { fmtAn, fmtPhone, type ServisTakipcisi } from '@/domain'
import { Grup, Satir } from '@/ui'

/** Customers who look on in the app. */
export function Takipciler({ links }: { links: readonly ServisTakipcisi[] }) {
  if (!links.length) {
    return (
      <Grup
        baslik="Takip eden müşteri"
        not="Müşteri fişteki kodla kaydı hesabına bağlayınca burada görünür."
      >
        <Satir baslik="Henüz bağlanan yok" son />
      </Grup>
    )
  }
  return (
    <Grup baslik="Takip eden müşteri">
      {links.map(({ phone, consentAt }, sira) => (
        <Satir
          alt={`Bağlandı ${fmtAn(consentAt)}`}
          baslik={phone ? fmtPhone(phone) : 'Numarasını paylaşmadı'}
          key={`${consentAt} ${phone}`}
          simge="person.crop.circle"
          son={sira === links.length - 1}
        />
      ))}
    </Grup>
  )
}
