import { expect, it } from 'vitest'
import { satilmayanKod } from './okunan'

const KABLO = { name: 'Kablo' }

it.each([
  [undefined, true, true, '869 stokta kayıtlı değil. "Serbest kalem" ile satabilirsiniz.'],
  // Whoever follows the other advice would sell what the shelf holds as something else.
  [undefined, false, true, /yeni listeye de ulaşılamadı/],
  [KABLO, true, true, 'Kablo. Stok ekranından yeniden açabilirsiniz.'],
  [KABLO, true, false, 'Kablo. İşletme sahibi yeniden açabilir.'],
])(
  'says why a code sells nothing: product %j, looked %s, owner %s',
  (urun, bakildi, yonetir, metin) => {
    const not = satilmayanKod({ kod: '869', urun, bakildi, yonetir })
    expect(not.metin).toMatch(metin)
  },
)
