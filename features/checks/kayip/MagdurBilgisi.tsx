import type { DeviceReport } from '@/domain'
import { cevapsiz } from '@/session'
import { hataMetni, SatirGrubu } from '@/ui'
import { useMagdurAc } from './sorgular'

/** How the shop reaches the victim, opened on this phone when somebody asks for it. */
export function MagdurBilgisi({ kayip }: { kayip: DeviceReport }) {
  const acma = useMagdurAc(kayip)
  const { data: magdur, isPending, error } = acma
  return (
    <SatirGrubu
      baslik="Mağdurun iletişim bilgisi"
      hata={error ? acilmadi(error) : undefined}
      not="Yalnız işletmeniz açabilir; telefonda çözülür. Cihaz sorgulanınca mağdura siz haber verirsiniz."
      satirlar={
        magdur
          ? [
              { alt: 'Ad soyad', baslik: magdur.ad, testID: 'magdur-ad' },
              { alt: 'Telefon', baslik: magdur.telefon, testID: 'magdur-telefon' },
            ]
          : [
              {
                baslik: isPending ? 'Açılıyor…' : 'Göster',
                onPress: isPending ? undefined : () => acma.mutate(),
                simge: 'lock.open',
                testID: 'magdur-goster',
              },
            ]
      }
    />
  )
}

function acilmadi(hata: unknown): string {
  if (cevapsiz(hata)) return hataMetni(hata)
  return 'Bilgi açılamadı. Bu telefonun şifreleme yetkisi olduğundan emin olun.'
}
