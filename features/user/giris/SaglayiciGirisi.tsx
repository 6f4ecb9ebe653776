import { useState } from 'react'
import { type Saglayici, type SaglayicilarCevabi, type SaglayiciSayfasi, taninan } from '@/domain'
import { Disari } from '@/features/keys'
import { useOturum } from '@/session'
import { Dugme, FormHatasi, HataSatiri, Metin, useKonusuzIs, useOkuma } from '@/ui'
import { donusuOku, GIRIS_DONUSU, SAGLAYICI_ADI, SAGLAYICILAR } from './saglayici'
import { useGirisDenemesi } from './useGir'

/** Sign-in with an account held elsewhere. Without an offered provider there is nothing to see. */
export function SaglayiciGirisi() {
  const { api } = useOturum()
  const dene = useGirisDenemesi()
  const [secilen, setSecilen] = useState<Saglayici>()
  const [neden, setNeden] = useState('')
  const { data } = useOkuma({
    queryKey: ['auth', 'oauth'],
    queryFn: () => api.acik<SaglayicilarCevabi>('GET', '/auth/oauth'),
    tazelik: 600_000,
  })

  const giris = useKonusuzIs(async (saglayici: Saglayici) => {
    setSecilen(saglayici)
    setNeden('')
    const { surer, gir } = dene()
    const { url, binder } = await api.acik<SaglayiciSayfasi>('POST', '/auth/oauth/baslat', {
      provider: saglayici,
      target: 'mobil',
    })
    if (!surer()) return
    const sonuc = await Disari.girisOturumu(url, GIRIS_DONUSU)
    if (sonuc.type !== 'success') return
    const donus = donusuOku(sonuc.url, saglayici)
    if ('neden' in donus) return setNeden(donus.neden)
    await gir('/auth/oauth/tamamla', { code: donus.kod, binder })
  })

  // A provider that this version doesn't know couldn't be named, nor its page's answer be read.
  const saglayicilar = data?.providers.flatMap((gelen) => taninan(SAGLAYICILAR, gelen) ?? [])
  if (!saglayicilar?.length) return null
  return (
    <>
      <Metin style={{ textAlign: 'center' }} tur="ikincil">
        ya da
      </Metin>
      {saglayicilar.map((saglayici) => {
        const suruyor = giris.isPending && saglayici === secilen
        const ad = SAGLAYICI_ADI[saglayici]
        return (
          <Dugme
            baslik={suruyor ? `${ad} açılıyor` : `${ad} ile devam et`}
            devreDisi={giris.isPending}
            key={saglayici}
            mesgul={suruyor}
            onPress={() => giris.mutate(saglayici)}
            testID={`giris-${saglayici}`}
            tur="ikincil"
          />
        )
      })}
      {neden !== '' && <HataSatiri>{neden}</HataSatiri>}
      <FormHatasi hata={giris.error} />
    </>
  )
}
