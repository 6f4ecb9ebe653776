import { Satir } from '@/ui'
import { useHatSifre } from './useHatSifre'

/** Stands for what was sealed and doesn't open on this phone. */
export function SifreliSatir() {
  const digerleriAcilir = useHatSifre()
  return (
    <Satir
      alt={
        digerleriAcilir
          ? 'Bu telefonda açılamıyor: başka bir kasa anahtarıyla şifrelenmiş.'
          : 'Bu telefonda açılamıyor (telefon yetkili değil ya da uygulama kilidi kapalı).'
      }
      baslik="Şifreli"
      simge="lock"
      son
    />
  )
}
