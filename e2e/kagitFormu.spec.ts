import type { Page } from '@playwright/test'
import { adimaDon, dugme, gorunen } from './belgeFormu'
import { cevaptaKopar, depoyaKoy, expect, hattaBeklet, telefondaOl, test } from './fikstur'
import { imzaliFormuKoy } from './telefondaki'

// What holds for the form of every kind of paper.

test.use({ durum: 'belge' })

interface KagitTuru {
  ad: string
  alt: Parameters<typeof imzaliFormuKoy>[2]
  /** The call that issues it. */
  kesim: string
  /** A wrong touch on what the customer has signed for, and how it is put right. */
  boz: (page: Page) => Promise<void>
  duzelt: (page: Page) => Promise<void>
}

const fiyatYaz = (fiyat: string) => async (page: Page) => {
  await adimaDon(page, 'Fiyat')
  await gorunen(page, 'fiyat').fill(fiyat)
}

const KAGITLAR: KagitTuru[] = [
  {
    ad: 'purchase',
    alt: 'purchase',
    kesim: '**/documents',
    boz: fiyatYaz('1.500'),
    duzelt: fiyatYaz('15.000'),
  },
  {
    ad: 'trade-in',
    alt: 'swap',
    kesim: '**/swaps',
    boz: fiyatYaz('2.000'),
    duzelt: fiyatYaz('20.000'),
  },
  {
    ad: 'batch',
    alt: 'batch_purchase',
    kesim: '**/document-batches',
    async boz(page) {
      await adimaDon(page, 'Cihazlar')
      await dugme(page, 'toplu-ekle')
      await dugme(page, 'satir-geri')
    },
    async duzelt(page) {
      await dugme(page, 'toplu-cihaz-2')
      await dugme(page, 'satir-cikar')
    },
  },
]

const sonAdim = (page: Page) => expect(gorunen(page, 'adim-baslik')).toHaveText(/imza$/)

/** Forward as far as the button that issues the paper. */
async function imzayaGit(page: Page) {
  const baslik = gorunen(page, 'adim-baslik')
  for (let su = await baslik.innerText(); !su.endsWith('imza'); su = await baslik.innerText()) {
    await dugme(page, 'adim-ileri')
    await expect(baslik).not.toHaveText(su)
  }
}

for (const { ad, alt, kesim, boz, duzelt } of KAGITLAR) {
  test.describe(`the form of a ${ad}`, () => {
    test.beforeEach(async ({ page, dukkan }) => {
      await page.goto('/')
      await expect(gorunen(page, 'sekme-ana')).toBeVisible()
      await imzaliFormuKoy(page, dukkan, alt)
      await page.goto('/')
    })

    test('ends with its paper, whatever the line does', async ({ page, context, dukkan }) => {
      await page.clock.install()
      await page.reload()
      await dugme(page, 'bekleyen-belge')
      await sonAdim(page)
      // It wasn't the line: the server has an answer.
      const error = { code: 'numara_yok', message: 'Belge numarası verilemedi.' }
      await page.route(kesim, (yol) => yol.fulfill({ status: 500, json: { error } }))
      await dugme(page, 'adim-ileri')
      await expect(gorunen(page, 'kes-hata')).toHaveText(error.message)
      await page.unroute(kesim)

      await cevaptaKopar(page, dukkan, kesim)
      await dugme(page, 'adim-ileri')
      await expect(
        page.getByText('Yeniden deneyin').or(page.getByTestId('belge-bekliyor')),
      ).toBeVisible()
      await page.unroute(kesim)
      await dukkan.bagla(context)
      await dugme(page, 'adim-ileri')
      await expect(gorunen(page, 'bitti-pdf')).toBeVisible()

      await dukkan.kopar(context)
      await page.clock.fastForward(60_000)
      await telefondaOl(page, 'uygulamaDurumu', 'active')
      await dukkan.bagla(context)
      const dosya = page.waitForEvent('download')
      await page
        .getByTestId(/^bitti-paylas/)
        .first()
        .click()
      await dosya
      await expect(gorunen(page, 'bitti-no')).toBeVisible()
    })

    test('keeps what the customer gave, whoever looks through it or puts something right', async ({
      page,
      dukkan,
    }) => {
      await dugme(page, 'bekleyen-belge')
      await sonAdim(page)
      await adimaDon(page, 'Kişi bilgileri')
      // The phone needs the room while another app is in front.
      await telefondaOl(page, 'uygulamaDurumu', 'background')
      await page.goto('/')
      await dugme(page, 'bekleyen-belge')
      await sonAdim(page)
      await expect(gorunen(page, 'imza-var')).toBeVisible()

      await boz(page)
      await telefondaOl(page, 'uygulamaDurumu', 'background')
      await page.goto('/')
      await dugme(page, 'bekleyen-belge')
      await duzelt(page)
      await adimaDon(page, 'Kişi bilgileri')
      await gorunen(page, 'kisi-ad').fill('Ayşe Karaman')
      await dugme(page, 'adim-ileri')
      await dugme(page, 'adim-ileri')
      await expect(gorunen(page, 'adim-eksik')).toContainText('Aydınlatma metninin gösterildiğini')
      await dugme(page, 'adim-geri')
      await gorunen(page, 'kisi-ad').fill('Ayşe Karamanoğlu')
      await imzayaGit(page)
      await dugme(page, 'adim-ileri')
      await expect(gorunen(page, 'bitti-no')).toBeVisible()
      const kagit = dukkan.db.tek(
        'SELECT idPhoto FROM trade_papers ORDER BY createdAt DESC LIMIT 1',
      )
      expect(kagit).toEqual({ idPhoto: expect.any(String) })
    })

    test('shows its paper to whoever comes back', async ({ page, context }) => {
      await depoyaKoy(context, { 'vr.tercih.duzen': 'yeni' })
      await page.reload()
      await dugme(page, 'bekleyen-belge')
      await sonAdim(page)
      const { resolve: cevapla } = await hattaBeklet(page, kesim, 'yazilan')
      await dugme(page, 'adim-ileri')
      await expect(gorunen(page, 'asama')).toContainText('Belge kesiliyor')
      await dugme(page, 'tus-kasa')
      await dugme(page, 'tus-bugun')
      await expect(gorunen(page, 'bekleyen-belge')).toContainText('kesiliyor')
      cevapla()
      // Home tells of it, and whoever comes back there from another section finds it at once.
      await expect(gorunen(page, 'bekleyen-kesildi')).toBeVisible()
      await dugme(page, 'tus-kasa')
      await dugme(page, 'tus-bugun')
      await expect(gorunen(page, 'bitti-no')).toBeVisible()
      await dugme(page, 'bitti-kasa')
      await expect(gorunen(page, 'bitti-kasa-tamam')).toBeVisible()
      await dugme(page, 'tus-bugun')
      await expect(page.getByTestId('bekleyen-kesildi')).toBeHidden()
    })
  })
}
