import { type Context, Hono } from 'hono'
import { compress } from 'hono/compress'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { ZodType } from 'zod'
import { dogrulayiciyiTurkceYap } from '@/contract'
import { AILELER } from './aileler'
import { GIDEN_SEMASI } from './giden'
import { SunucuHatasi, yetkisiz } from './hata'
import { oturumBul } from './oturum'
import { SINIR_SEMASI } from './sinir'
import type { Veritabani } from './veritabani'
import { uyelikBul } from './yetki'
import { Dosya, type IsletmeIstegi, type IsletmeKurali, type YolKaydi, Yollar } from './yollar'

export interface SunucuAyari {
  db: Veritabani
  /** Milliseconds of the wall clock. Tests set their own. */
  saat?: () => number
  /** Told of every fault that is the server's own. */
  arizaOldu?: (hata: unknown) => void
}

/** All tables of an empty database. */
export const SEMA = [GIDEN_SEMASI, SINIR_SEMASI, ...AILELER.map((aile) => aile.sema)].join('\n')

/** Beside the app on one port the interface stands under this path; tests may leave it out. */
const KOK = /^\/api(?=\/)/

/** The whole REST interface as a request handler, apart from any port. */
export function sunucuKur({ db, saat = Date.now, arizaOldu }: SunucuAyari): Hono {
  dogrulayiciyiTurkceYap()
  const app = new Hono({ getPath: (istek) => new URL(istek.url).pathname.replace(KOK, '') })
  app.use(compress())
  for (const kayit of yollariTopla()) {
    app.on(kayit.metot, kayit.yol, async (c) => {
      const simdi = saat()
      const kapi = kapidanGec(db, kayit, c, simdi)
      const istek = { ...kapi, ...(await icerikOku(c, kayit.kural)) } as IsletmeIstegi<
        unknown,
        unknown
      >
      const cevap = kayit.metot === 'GET' ? kayit.isle(istek) : db.islem(() => kayit.isle(istek))
      return cevapla(c, cevap)
    })
  }
  app.notFound((c) => hataCevabi(c, new SunucuHatasi(404, 'yol_yok', 'Böyle bir sayfa yok.')))
  app.onError((hata, c) => {
    if (hata instanceof SunucuHatasi) return hataCevabi(c, hata)
    arizaOldu?.(hata)
    return c.json({ error: { code: 'ariza', message: 'Sunucuda bir sorun oluştu.' } }, 500)
  })
  return app
}

/** Fixed segments go before named ones, whatever order the families were written in. */
function yollariTopla(): YolKaydi[] {
  const yollar = new Yollar()
  for (const aile of AILELER) aile.yollar(yollar)
  const sira = (yol: string) => yol.replaceAll('/:', '/~')
  return yollar.kayitlar.sort((a, b) => (sira(a.yol) < sira(b.yol) ? -1 : 1))
}

/** Who is calling, and may they? Every shop call is judged here and nowhere else. */
function kapidanGec(db: Veritabani, { erisim, kural }: YolKaydi, c: Context, simdi: number) {
  const { origin, pathname } = new URL(c.req.url)
  const istek = { db, simdi, yol: c.req.param(), adres: origin + (KOK.exec(pathname)?.[0] ?? '') }
  if (erisim === 'acik') return istek
  const jeton = /^Bearer (.+)$/.exec(c.req.header('authorization') ?? '')?.[1] ?? ''
  const oturum = oturumBul(db, jeton, simdi)
  if (erisim === 'hesap') return { ...istek, ...oturum }
  const isletmeId = c.req.param('shopId') ?? ''
  const uyelik = uyelikBul(db, isletmeId, oturum.kullaniciId)
  if (!uyelik) throw yetkisiz('Bu işletmenin üyesi değilsiniz.')
  if (kural.modul && !uyelik.moduller.has(kural.modul)) {
    throw yetkisiz('Bu özellik işletmenizde açık değil.')
  }
  if (kural.sahip && uyelik.rol !== 'owner') {
    throw yetkisiz('Bu işlemi yalnız işletme sahibi yapabilir.')
  }
  const izinler = [kural.izin ?? []].flat()
  if (izinler.length > 0 && !izinler.some((izin) => uyelik.izinler.has(izin))) {
    throw yetkisiz('İşletme sahibi size bu izni vermedi.')
  }
  return { ...istek, ...oturum, ...uyelik, isletmeId }
}

async function icerikOku(c: Context, kural: IsletmeKurali<unknown, unknown>) {
  return {
    sorgu: kural.sorgu ? dogrula(kural.sorgu, c.req.query()) : undefined,
    govde: kural.govde ? dogrula(kural.govde, await jsonOku(c)) : undefined,
    bayt: kural.enCokBayt ? await baytOku(c, kural.enCokBayt) : new Uint8Array(),
  }
}

async function jsonOku(c: Context): Promise<unknown> {
  const metin = await c.req.text()
  try {
    return JSON.parse(metin)
  } catch {
    throw new SunucuHatasi(
      400,
      'govde_okunamadi',
      metin ? 'Gönderilen bilgi okunamadı.' : 'Gönderilen bilgi boş.',
    )
  }
}

async function baytOku(c: Context, enCok: number): Promise<Uint8Array> {
  const mb = Math.floor(enCok / 1024 / 1024)
  const cokBuyuk = () => new SunucuHatasi(413, 'cok_buyuk', `Dosya ${mb} MB'tan büyük olamaz.`)
  if (Number(c.req.header('content-length') ?? 0) > enCok) throw cokBuyuk()
  const bayt = new Uint8Array(await c.req.arrayBuffer())
  if (bayt.length > enCok) throw cokBuyuk()
  if (bayt.length === 0) throw new SunucuHatasi(400, 'bos_dosya', 'Dosya boş.')
  return bayt
}

function dogrula(sema: ZodType, deger: unknown): unknown {
  const sonuc = sema.safeParse(deger)
  if (sonuc.success) return sonuc.data
  const alanlar = sonuc.error.issues.map((sorun) => ({
    path: sorun.path.join('.'),
    message: sorun.message,
  }))
  throw new SunucuHatasi(400, 'gecersiz', 'Bilgileri kontrol edin.', alanlar)
}

function cevapla(c: Context, cevap: unknown): Response {
  if (cevap === undefined) return c.body(null, 204)
  if (cevap instanceof Dosya) {
    return c.body(cevap.bayt as string, cevap.durum, {
      'content-type': cevap.tur,
      ...cevap.basliklar,
    })
  }
  return c.json(cevap)
}

function hataCevabi(c: Context, { durum, kod, message, alanlar }: SunucuHatasi): Response {
  return c.json({ error: { code: kod, message, fields: alanlar } }, durum as ContentfulStatusCode)
}
