import { type Context, Hono, type Next } from 'hono'
import { bodyLimit } from 'hono/body-limit'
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
import { IS_SEMASI } from './zamanliIsler'

export interface SunucuAyari {
  db: Veritabani
  /** Milliseconds of the wall clock. Tests set their own. */
  saat?: () => number
  /** Told of every fault that is the server's own. */
  arizaOldu?: (hata: unknown) => void
}

/** What the port knows of a call that its request doesn't say. */
interface Baglanti {
  Bindings: { arayan: string } | undefined
}

/** All tables of an empty database. */
export const SEMA = [
  GIDEN_SEMASI,
  SINIR_SEMASI,
  IS_SEMASI,
  ...AILELER.map(({ sema }) => sema),
].join('\n')

/** Beside the app on one port the interface stands under this path; tests may leave it out. */
const KOK = /^\/api(?=\/)/

const EN_BUYUK_JSON = 1024 * 1024

/** The whole REST interface as a request handler, apart from any port. */
export function sunucuKur({ db, saat = Date.now, arizaOldu }: SunucuAyari): Hono<Baglanti> {
  dogrulayiciyiTurkceYap()
  const app = new Hono<Baglanti>({
    getPath: (istek) => new URL(istek.url).pathname.replace(KOK, ''),
  })
  app.use(compress())
  for (const kayit of yollariTopla()) {
    const { metot, yol, kural, isle } = kayit
    app.on(metot, yol, boySiniri(kural.enCokBayt), async (c) => {
      const gelen = Buffer.from(await c.req.arrayBuffer().catch(yaridaKaldi))
      // From here on nothing waits: a right that ended while the body was coming is gone.
      const yap = () => {
        const kapi = kapidanGec(db, kayit, c, saat())
        return isle({ ...kapi, ...icerikOku(c, kural, gelen) } as IsletmeIstegi<unknown, unknown>)
      }
      return cevapla(c, metot === 'GET' ? yap() : db.islem(yap))
    })
  }
  app.notFound((c) => hataCevabi(c, new SunucuHatasi(404, 'yol_yok', 'Böyle bir sayfa yok.')))
  app.onError((hata, c) => {
    if (hata instanceof SunucuHatasi) return hataCevabi(c, hata)
    arizaOldu?.(hata)
    return hataCevabi(c, new SunucuHatasi(500, 'ariza', 'Sunucuda bir sorun oluştu.'))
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
function kapidanGec(
  db: Veritabani,
  { erisim, kural }: YolKaydi,
  c: Context<Baglanti>,
  simdi: number,
) {
  const { origin, pathname } = new URL(c.req.url)
  const adres = origin + (KOK.exec(pathname)?.[0] ?? '')
  const istek = { db, simdi, yol: c.req.param(), adres, arayan: c.env?.arayan ?? '' }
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

/** Nobody makes the server hold more than a call can carry: JSON, unless the rule takes a file. */
function boySiniri(enCokBayt: number | undefined) {
  const maxSize = enCokBayt ?? EN_BUYUK_JSON
  const ne = enCokBayt ? 'Dosya' : 'Gönderilen bilgi'
  const mesaj = `${ne} ${Math.floor(maxSize / 1024 / 1024)} MB'tan büyük olamaz.`
  const onError = (c: Context) => hataCevabi(c, new SunucuHatasi(413, 'cok_buyuk', mesaj))
  const sinirla = bodyLimit({ maxSize, onError })
  // It reads a body of unknown length itself. What the call then does never fails in here.
  return (c: Context, next: Next) => sinirla(c, next).catch(yaridaKaldi)
}

/** The phone broke off what it was sending, which is no fault of the server's. */
function yaridaKaldi(): never {
  throw new SunucuHatasi(400, 'yarida_kaldi', 'Gönderilen bilgi yarıda kaldı. Yeniden deneyin.')
}

function icerikOku(c: Context, kural: IsletmeKurali<unknown, unknown>, gelen: Buffer) {
  if (kural.enCokBayt && gelen.length === 0) throw new SunucuHatasi(400, 'bos_dosya', 'Dosya boş.')
  return {
    sorgu: kural.sorgu ? dogrula(kural.sorgu, c.req.query()) : undefined,
    govde: kural.govde ? dogrula(kural.govde, jsonCoz(gelen.toString())) : undefined,
    bayt: gelen,
  }
}

function jsonCoz(metin: string): unknown {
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
