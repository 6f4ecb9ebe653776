import { beforeEach, expect, it, vi } from 'vitest'
import { GIB_FORM_URL } from '@/domain'
import type { SiteIstegi } from '@/platform/site'
import { gibKoduAl, gibSorgula } from './gibSorgula'

const cevaplar: Response[] = []
const sorulanlar: string[] = []

vi.mock('@/platform/site', () => ({
  siteyeSor: async (adres: string, { method = 'GET', body = '' }: SiteIstegi) => {
    sorulanlar.push(`${method} ${adres.replace(/\d+$/, '…')} ${body}`.trim())
    return cevaplar.shift()
  },
}))

beforeEach(() => {
  cevaplar.length = 0
  sorulanlar.length = 0
})

const FORM = "<input name='imageID' value='7'>"
const RESIM = { headers: { 'content-type': 'image/png' } }
const { signal } = new AbortController()

it('opens the form for its picture, and a known form not again', async () => {
  cevaplar.push(new Response(FORM), new Response('a', RESIM), new Response('b', RESIM))
  const ilk = await gibKoduAl(null, signal)
  expect(ilk).toEqual({ imageId: '7', resim: 'data:image/png;base64,YQ==' })
  expect(await gibKoduAl(ilk.imageId, signal)).toMatchObject({ imageId: '7' })
  const resim = `GET ${GIB_FORM_URL}?cfimg=…`
  expect(sorulanlar).toEqual([`GET ${GIB_FORM_URL}`, resim, resim])
})

it.each([
  ['a page in place of the picture', [new Response(FORM), new Response('<p>Bakım</p>')]],
  ['a closed site', [new Response(null, { status: 500 })]],
])('fails with %s', async (_, gelenler) => {
  cevaplar.push(...gelenler)
  await expect(gibKoduAl(null, signal)).rejects.toThrow()
})

it('reads the answer in the site’s old encoding', async () => {
  const sayfa = '<div id="errordiv">Fatura sistemde kay\xfdtl\xfdd\xfdr</div>'
  cevaplar.push(new Response(Uint8Array.from(sayfa, (harf) => harf.charCodeAt(0))))
  expect(await gibSorgula('a=1')).toMatchObject({
    sonuc: 'bulundu',
    metin: 'Fatura sistemde kayıtlıdır',
  })
})
