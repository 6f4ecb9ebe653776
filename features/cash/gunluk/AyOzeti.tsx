import { useState } from 'react'
import { ayBasi, ayOzetiDosyaAdi, ayOzetiHtml, ayOzetiXlsx } from '@/domain'
import { RaporPaylas } from '@/features/records'
import { useIsletme } from '@/session'
import { AySecici, Bekleme, Bos, Sayfa, useAyParametresi } from '@/ui'
import { AyBelgeleri, AyGiderleri, AyKalemleri, AyNotlari, NetKar } from './AyBolumleri'
import { useAyOzeti } from './sorgular'

/** What a month has brought, for the owner and the accountant. */
export function AyOzeti() {
  const { name: dukkan } = useIsletme()
  const [ay, setAy] = useState(useAyParametresi(ayBasi()))
  const { okuma, ozet } = useAyOzeti(ay)
  return (
    <Sayfa okumalar={[okuma]}>
      <AySecici ay={ay} setAy={setAy} />
      {!ozet && <Bekleme okumalar={[okuma]} />}
      {ozet?.bos && (
        <Bos baslik="Bu ay işlem yok" simge="chart.bar" testID="ay-bos">
          Belge, servis teslimi, satış fişi, hat satışı ya da kasa hareketi olunca özet burada
          görünür.
        </Bos>
      )}
      {ozet && !ozet.bos && (
        <>
          <NetKar ozet={ozet} />
          <AyKalemleri kalemler={ozet.kalemler} />
          <AyBelgeleri ozet={ozet} />
          <AyGiderleri ozet={ozet} />
          <AyNotlari notlar={ozet.notlar} />
          <RaporPaylas
            baslik="Muhasebeciye"
            dosyaAdi={(uzanti) => ayOzetiDosyaAdi(ay, uzanti)}
            html={() => ayOzetiHtml(ozet, dukkan)}
            not="Dosya telefonda üretilir; tutarlar Türk lirası, iptal edilen işlemler sayılmaz. Muhasebe kaydı yerine geçmez."
            onEk="ay"
            xlsx={() => ayOzetiXlsx(ozet, dukkan)}
          />
        </>
      )}
    </Sayfa>
  )
}
