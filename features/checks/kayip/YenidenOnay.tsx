import { type DeviceReport, fmtDate, yenidenOnayBekler } from '@/domain'
import { Dugme, duyur, FormHatasi, Uyari } from '@/ui'
import { useYenidenOnayla } from './sorgular'

/** After a year the server asks whether a report still holds. */
export function YenidenOnay({ kayip }: { kayip: DeviceReport }) {
  const onay = useYenidenOnayla(kayip.id)
  // The question may be settled by now: somebody else has closed the report.
  if (!yenidenOnayBekler(kayip)) return <FormHatasi hata={onay.error} />
  return (
    <Uyari
      baslik="Bildiriminiz hâlâ geçerli mi?"
      eylem={
        <>
          <FormHatasi hata={onay.error} />
          <Dugme
            baslik="Hâlâ geçerli"
            mesgul={onay.isPending}
            onPress={() => onay.mutate(undefined, { onSuccess: () => duyur('Bildirim onaylandı') })}
            testID="yeniden-onayla"
            tur="ikincil"
          />
        </>
      }
      simge="questionmark.circle"
      testID="yeniden-onay"
      ton="warning"
    >
      {`12 aydır yayında. ${fmtDate(kayip.reconfirmAskedAt)} tarihinde soruldu; 30 gün içinde onaylamazsanız yayından kalkar.`}
    </Uyari>
  )
}
