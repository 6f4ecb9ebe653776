import { type PropsWithChildren, useState } from 'react'
import { useGit } from '@/shell'
import { Bos, Dugme, Sayfa } from '@/ui'
import { useSifre } from '../useSifre'

/** Opens a form of an approved phone only where that can seal it. Otherwise the last step would tell. */
export function AnahtarKapisi({ children }: PropsWithChildren) {
  const { muhurler } = useSifre()
  const [acildi, setAcildi] = useState(false)
  // Whatever becomes of the shop's keys from then on, what is typed stays.
  if (!acildi && muhurler) setAcildi(true)
  return acildi ? children : <AnahtariEksik />
}

export function AnahtariEksik() {
  const git = useGit()
  const { sahip } = useSifre()
  return (
    <Sayfa>
      <Bos
        baslik="Bu telefonda yeni anahtar yok"
        eylem={
          sahip && (
            <Dugme
              baslik="Kasa anahtarıyla aç"
              onPress={() => git('/sifreleme/kurtarma')}
              simge="key"
              testID="anahtar-eksik-ac"
            />
          )
        }
        simge="key"
        testID="anahtar-eksik"
      >
        {sahip
          ? 'Yeni kayıtlar onunla şifrelenir. Yetkili cihazınızdan Cihazlar ekranında bu telefona anahtar verin ya da kasa anahtarınızdaki 12 kelimeyi yazın.'
          : 'Yeni kayıtlar onunla şifrelenir. İşletme sahibi Cihazlar ekranında bu telefona anahtar verince kayıt ekleyebilirsiniz.'}
      </Bos>
    </Sayfa>
  )
}
