import { useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'

/** Devices that were shut out still hold the key in force. */
export function AnahtariYenileyin({ yetkili }: { yetkili: boolean }) {
  const git = useGit()
  return (
    <>
      <Uyari
        baslik="Şifreleme anahtarını yenileyin"
        simge="key"
        testID="kaldirildi-uyari"
        ton="warning"
      >
        Kaldırılan cihaz daha önce açtığı verileri görmüş olabilir. Anahtarı yenilerseniz bundan
        sonraki verileri açamaz.
      </Uyari>
      {yetkili && (
        <Dugme
          baslik="Anahtarı yenile"
          onPress={() => git('/ayarlar/anahtar')}
          testID="kaldirildi-anahtar"
          tur="ikincil"
        />
      )}
    </>
  )
}
