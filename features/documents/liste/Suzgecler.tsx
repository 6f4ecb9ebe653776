import { useCallback } from 'react'
import { View } from 'react-native'
import { tarihMaskesi } from '@/domain'
import { Alan, HataSatiri, ListeAramasi, Secim, useUsteGetir, YanYana } from '@/ui'
import { BELGE_TARIHLERI, type ListeSecimi } from './suzgec'

type Props = {
  secim: ListeSecimi
  sec: (yeni: Partial<ListeSecimi>) => void
}

export function TarihSuzgeci({ secim, sec, hata }: Props & { hata: string | undefined }) {
  const alan = (ad: 'bas' | 'son') => ({
    accessibilityHint: hata,
    hatali: Boolean(hata),
    keyboardType: 'number-pad' as const,
    onChangeText: (yazilan: string) => sec({ [ad]: tarihMaskesi(yazilan, secim[ad]) }),
    placeholder: 'gg.aa.yyyy',
    style: { fontVariant: ['tabular-nums' as const] },
    testID: `tarih-${ad}`,
    value: secim[ad],
  })
  const tarihSec = useCallback((tarih: ListeSecimi['tarih']) => sec({ tarih }), [sec])
  return (
    <>
      <Secim deger={secim.tarih} etiket="Tarih" sec={tarihSec} secenekler={BELGE_TARIHLERI} />
      {secim.tarih === 'aralik' && (
        <YanYana>
          <Alan etiket="Başlangıç" {...alan('bas')} />
          <Alan etiket="Bitiş" {...alan('son')} />
        </YanYana>
      )}
      {hata && <HataSatiri>{hata}</HataSatiri>}
    </>
  )
}

const ALANLAR = [
  { id: 'ad', ad: 'Ad soyad', testID: 'ara-ad' },
  { id: 'tc', ad: 'T.C.', testID: 'ara-tc' },
  { id: 'telefon', ad: 'Telefon', testID: 'ara-telefon' },
] as const

const YER_TUTUCULAR = {
  ad: 'Satıcı ya da alıcının adı',
  tc: 'T.C. kimlik no',
  telefon: 'Telefon numarası',
} as const

export function KisiAramasi({ secim: { alan, aranan }, sec }: Props) {
  const yer = useUsteGetir(aranan.trim() !== '')
  const alanSec = useCallback(
    (yeni: ListeSecimi['alan']) => yeni !== alan && sec({ alan: yeni, aranan: '' }),
    [alan, sec],
  )
  return (
    <>
      <Secim deger={alan} etiket="Kişi araması" sec={alanSec} secenekler={ALANLAR} />
      <View ref={yer}>
        <ListeAramasi
          ara={(yazilan) => sec({ aranan: yazilan })}
          ilk={aranan}
          key={alan}
          keyboardType={alan === 'ad' ? 'default' : 'number-pad'}
          placeholder={YER_TUTUCULAR[alan]}
          testID="belge-ara"
        />
      </View>
    </>
  )
}
