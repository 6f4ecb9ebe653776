import { Satir } from '@/ui'

/** Stands for what was sealed and doesn't open on this phone. */
export function SifreliSatir() {
  return (
    <Satir
      alt="Bu telefonda açılamıyor (telefon yetkili değil ya da uygulama kilidi kapalı)."
      baslik="Şifreli"
      simge="lock"
      son
    />
  )
}
