import { expect, it } from 'vitest'
import { ApiHatasi } from '@/session'
import { formuEkle, kaydiSil } from './formuEkle'

type Hat = 'saglam' | 'gitmez' | 'cevapsiz'

/** A list of amounts at the server. */
function listeKur(...tutarlar: string[]) {
  let kayitlar = tutarlar.map((tutar) => ({ id: `${tutar} eski`, tutar }))
  let okunmaz = false
  const liste = {
    /** What becomes of the next addition. After a lost answer the next look fails as well. */
    hat: 'saglam' as Hat,
    idler: () => kayitlar.map(({ id }) => id),
    async oku() {
      if (!okunmaz) return kayitlar
      okunmaz = false
      throw new ApiHatasi(403, 'yetki_yok', 'Olmadı.')
    },
    async ekle(tutar: string) {
      const { hat } = liste
      liste.hat = 'saglam'
      if (hat !== 'gitmez') kayitlar = [...kayitlar, { id: `${tutar} yeni`, tutar }]
      if (hat === 'saglam') return
      okunmaz = hat === 'cevapsiz'
      const hata = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
      throw Object.assign(hata, { tekrar: 'ikinci' })
    },
    async sil(id: string) {
      if (!liste.idler().includes(id)) throw new ApiHatasi(404, 'bulunamadi', 'Bu kayıt yok.')
      kayitlar = kayitlar.filter((kayit) => kayit.id !== id)
    },
    ayni: (kayit: { id: string; tutar: string }, tutar: string) => kayit.tutar === tutar,
  }
  return liste
}

it.each<[string, Hat, string, string[]]>([
  ['once when its answer got lost', 'cevapsiz', '450', ['450 eski', '450 yeni']],
  ['once when it never arrived', 'gitmez', '450', ['450 eski', '450 yeni']],
  ['as corrected after a lost answer', 'cevapsiz', '400', ['450 eski', '400 yeni']],
])('a form is saved %s', async (_, hat, ikinciDeneme, idler) => {
  const liste = listeKur('450')
  const ekle = formuEkle(liste)
  liste.hat = hat
  await expect(ekle('450')).rejects.toThrow('Sunucuya ulaşılamadı.')
  await ekle(ikinciDeneme)
  expect(liste.idler()).toEqual(idler)
})

it('what can’t be removed is given back once the form has been corrected', async () => {
  const liste = listeKur('450')
  const ekle = formuEkle({ ...liste, sil: undefined })
  liste.hat = 'cevapsiz'
  await expect(ekle('450')).rejects.toThrow('Sunucuya ulaşılamadı.')
  expect(await ekle('400')).toEqual({ id: '450 yeni', tutar: '450' })
  expect(liste.idler()).toEqual(['450 eski', '450 yeni'])
})

it('a record that is gone already counts as removed', async () => {
  const liste = listeKur('450')
  await kaydiSil(liste, '450 eski')
  await kaydiSil(liste, '450 eski')
  expect(liste.idler()).toEqual([])
})

it('a record that stays is not called removed', async () => {
  const sil = () => Promise.reject(new ApiHatasi(500, 'sunucu_hatasi', 'Olmadı.'))
  await expect(kaydiSil({ ...listeKur('450'), sil }, '450 eski')).rejects.toThrow('Olmadı.')
})
