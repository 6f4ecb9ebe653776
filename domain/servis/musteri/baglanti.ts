// What phones make a link of in a text message.

const UST_ALANLAR =
  'com net org tr pro io co me ly info biz xyz link app site online shop store gl to cc tv ru su cn top click icu cyou sbs buzz rest fun space website live life club vip win bid loan work world today news email tech cloud host one page dev mobi lol fyi ink tk ml ga cf gq pw ws ai gg im sh ms eu us uk de nl fr it es ua az kz ir br in ae ch at be pl gr cy ro bg ge uz tm kg id vn ph pk ng za mx ar cl ca au nz jp kr hk sg my th la st ac is nu cx cz sk hu se no dk fi pt ie li lu mt md by am il sa qa kw eg ma tn dz iq sy lb'
const BAGLANTI = new RegExp(
  `(?:https?://)?(?:www\\.)?((?:[a-z\\d-]+\\.)+(?:${UST_ALANLAR.replaceAll(' ', '|')}))(?![a-z\\d-])`,
  'gi',
)

/** The sites that a text leads to. */
export const baglantiAlanlari = (metin: string): string[] =>
  Array.from(metin.matchAll(BAGLANTI), ([, alan = '']) => alan)

/** A shop's name stands before its messages. Shops may be called after a site, but nobody is led there. */
export const baglantisiz = (ad: string): string =>
  ad.replace(BAGLANTI, (baglanti) => baglanti.replaceAll('.', ' '))
