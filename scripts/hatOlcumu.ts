import { chromium, type Page } from '@playwright/test'
import { ekranAc } from '@/e2e/adimlar'
import { alinaniYaz, dugme, gorunen, ileri, imzalat, kisiyiYaz } from '@/e2e/belgeFormu'
import { bakarakDokun } from '@/e2e/fikstur'
import { BODRUM, TAM, yavasHat } from '@/e2e/yavasHat'
import { AG_IMEILERI, Veritabani } from '@/server'
import { dinle } from '@/server/dinle'
import { ornekDukkanKur } from '@/server/ornek'
import { PdfBasici } from '@/server/pdf'
import { fotografYap, girisliTelefon, KISA, UYGULAMA, yaz } from './olcumAraclari'

// How long people wait where a phone has one bar of signal.

const ZAYIF = KISA ? { hiz: 5_000_000, gecikmeMs: 20 } : BODRUM

interface Is {
  ad: string
  /** Left out for what follows on the one before. */
  hazirla?: (sayfa: Page) => Promise<unknown>
  /** From the last tap until its user can go on. */
  bitir: (sayfa: Page) => Promise<unknown>
}

async function fotoEkle(sayfa: Page, ad: string) {
  const buffer = Buffer.from(await fotografYap(sayfa))
  const secici = sayfa.waitForEvent('filechooser')
  await dugme(sayfa, ad)
  await (await secici).setFiles({ name: 'foto.jpg', mimeType: 'image/jpeg', buffer })
}

const ISLER: Is[] = [
  {
    ad: 'a sale at the counter, until its receipt',
    async hazirla(sayfa) {
      await ekranAc(sayfa, '/satis')
      await gorunen(sayfa, 'satis-ara').fill('kılıf')
      await dugme(sayfa, 'satis-urun-0')
      await dugme(sayfa, 'satis-tek-nakit')
    },
    async bitir(sayfa) {
      await dugme(sayfa, 'satis-kes')
      await gorunen(sayfa, 'satis-fis-toplam').waitFor()
    },
  },
  {
    ad: 'a repair with a photo, until its user can go on',
    async hazirla(sayfa) {
      await ekranAc(sayfa, '/servis/yeni')
      await gorunen(sayfa, 'servis-cihaz').fill('iPhone 13')
      await gorunen(sayfa, 'servis-ad').fill('Ayşe Nur Kaya')
      await gorunen(sayfa, 'servis-telefon').fill('05321239876')
      await gorunen(sayfa, 'servis-ariza').fill('Ekran kırık')
    },
    async bitir(sayfa) {
      await dugme(sayfa, 'servis-kaydet')
      await fotoEkle(sayfa, 'servis-foto-cek')
      await gorunen(sayfa, /^servis-foto-(gidiyor|0)$/).waitFor()
    },
  },
  {
    ad: 'until the photo has gone up, too',
    bitir: (sayfa) => gorunen(sayfa, 'servis-foto-0').waitFor(),
  },
  {
    ad: 'a purchase with two photos, until its document is issued',
    async hazirla(sayfa) {
      await ekranAc(sayfa, '/belgeler/alim')
      await kisiyiYaz(sayfa, { ad: 'Ayşe Karamanoğlu', telefon: '0532 987 65 43' })
      await alinaniYaz(sayfa, 'belge', AG_IMEILERI.temiz)
      await ileri(sayfa, 'Fiyat')
      await gorunen(sayfa, 'fiyat').fill('15.000')
      await ileri(sayfa, 'Fotoğraflar')
      for (const ad of ['foto-0', 'foto-1']) {
        await fotoEkle(sayfa, `${ad}-galeri`)
        await gorunen(sayfa, `${ad}-kaldir`).waitFor()
      }
      await ileri(sayfa, 'Beyan ve imza')
      await imzalat(sayfa)
    },
    async bitir(sayfa) {
      await dugme(sayfa, 'adim-ileri')
      await gorunen(sayfa, 'bitti-no').waitFor()
    },
  },
  {
    ad: 'that document, opened',
    async hazirla(sayfa) {
      await ekranAc(sayfa, '/belgeler')
      await gorunen(sayfa, /^belge-\d/)
        .first()
        .waitFor()
    },
    async bitir(sayfa) {
      await gorunen(sayfa, /^belge-\d/)
        .first()
        .click()
      await gorunen(sayfa, 'detay-no').waitFor()
    },
  },
  {
    ad: 'the first of its photos',
    async bitir(sayfa) {
      await dugme(sayfa, 'detay-fotolar')
      await gorunen(sayfa, 'detay-gorsel-0').waitFor()
    },
  },
]

export async function zayifHat() {
  const db = new Veritabani()
  const { sahipId, telefon: kayit } = ornekDukkanKur(db, Date.now())
  const pdf = new PdfBasici(process.env.CHROMIUM)
  const sunucu = await dinle({ db, uygulama: UYGULAMA, port: 0, pdf })
  const hat = await yavasHat(sunucu.adres)
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const telefon = await girisliTelefon(tarayici, db, sahipId, kayit)
  // Phones print by themselves.
  await telefon.route('**/__gelistirme/**', async (yol) => {
    const url = yol.request().url().replace(hat.adres, sunucu.adres)
    await yol.fulfill({ response: await yol.fetch({ url }) })
  })
  const sayfa = await telefon.newPage()
  sayfa.setDefaultTimeout(600_000)
  bakarakDokun(sayfa)
  await sayfa.goto(hat.adres)
  await gorunen(sayfa, 'ana-ust').waitFor()
  for (const { ad, hazirla, bitir } of ISLER) {
    if (hazirla) {
      hat.olsun(TAM)
      await hazirla(sayfa)
      hat.olsun(ZAYIF)
    }
    const baslangic = performance.now()
    await bitir(sayfa)
    yaz(`one bar of signal: ${ad}`, `${((performance.now() - baslangic) / 1000).toFixed(1)} s`)
  }
  await tarayici.close()
  hat.kapat()
  await pdf.kapat()
  await sunucu.kapat()
}
