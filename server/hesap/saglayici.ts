import { html, raw } from 'hono/html'
import { z } from 'zod'
import { OauthFinishBody, OauthProvider, OauthStartBody } from '@/contract'
import {
  type GirisCevabi,
  normalizeEmail,
  type SaglayicilarCevabi,
  type SaglayiciSayfasi,
} from '@/domain'
import { SunucuHatasi } from '../hata'
import { gizliOzet, yeniGizli } from '../oturum'
import type { Veritabani } from '../veritabani'
import { Dosya, type Yollar } from '../yollar'
import { DAKIKA } from '../zaman'
import { girisCevabi, kullaniciBulVeyaAc } from './kullanici'

/**
 * Sign-in through an outside provider. The providers' own pages can't be reached from here, so one
 * page stands in for them. What leads to and from it is real: the app gets a one-time code, which
 * only the phone that started can redeem, since it alone holds the binder.
 */

export const SAGLAYICI_SEMASI = `
  CREATE TABLE oauth_starts (
    stateHash TEXT PRIMARY KEY, provider TEXT NOT NULL, binderHash TEXT NOT NULL,
    codeHash TEXT UNIQUE, email TEXT, until INTEGER NOT NULL);
  CREATE TABLE oauth_accounts (
    provider TEXT NOT NULL, email TEXT NOT NULL, PRIMARY KEY (provider, email));
`
const GECERLI_MS = 10 * DAKIKA
const DONUS = 'varnocu://oauth'
const SAGLAYICI_ADI: Record<OauthProvider, string> = { google: 'Google', apple: 'Apple' }

const SayfaSorgusu = z.object({ durum: z.string() })
const SecimSorgusu = SayfaSorgusu.extend({
  eposta: z.string().optional(),
  hata: z.enum(['iptal', 'eposta_gerekli']).optional(),
  /** Set when the page runs in a window that the app opened in a browser. */
  pencere: z.string().optional(),
})

export function saglayiciYollari(yol: Yollar): void {
  yol.acik(
    'GET',
    '/auth/oauth',
    {},
    (): SaglayicilarCevabi => ({ providers: OauthProvider.options }),
  )

  yol.acik('POST', '/auth/oauth/baslat', { govde: OauthStartBody }, (istek): SaglayiciSayfasi => {
    const { db, simdi, govde, adres } = istek
    const durum = yeniGizli()
    const binder = yeniGizli()
    db.yaz('DELETE FROM oauth_starts WHERE until < ?', simdi)
    db.ekle('oauth_starts', {
      stateHash: gizliOzet(durum),
      provider: govde.provider,
      binderHash: gizliOzet(binder),
      until: simdi + GECERLI_MS,
    })
    return { url: `${adres}/auth/oauth/sayfa?durum=${durum}`, binder }
  })

  yol.acik(
    'GET',
    '/auth/oauth/sayfa',
    { sorgu: SayfaSorgusu },
    ({ db, simdi, sorgu }): Dosya => hesapSecimi(db, sorgu.durum, simdi),
  )

  yol.acik('GET', '/auth/oauth/secim', { sorgu: SecimSorgusu }, ({ db, simdi, sorgu }): Dosya => {
    if (sorgu.hata) return uygulamayaDon({ hata: sorgu.hata }, sorgu.pencere)
    const eposta = normalizeEmail(sorgu.eposta ?? '')
    if (!eposta.ok) return hesapSecimi(db, sorgu.durum, simdi, 'E-posta adresi geçersiz.')
    const baslangic = baslangicBul(db, sorgu.durum, simdi)
    if (!baslangic) return suresiDoldu()
    const kod = yeniGizli()
    db.yaz(
      'UPDATE oauth_starts SET codeHash = ?, email = ? WHERE stateHash = ?',
      gizliOzet(kod),
      eposta.email,
      gizliOzet(sorgu.durum),
    )
    db.yaz('INSERT OR IGNORE INTO oauth_accounts VALUES (?, ?)', baslangic.provider, eposta.email)
    return uygulamayaDon({ kod }, sorgu.pencere)
  })

  yol.acik('POST', '/auth/oauth/tamamla', { govde: OauthFinishBody }, (istek): GirisCevabi => {
    const { db, simdi, govde } = istek
    const giris = db.tek<{ email: string }>(
      `DELETE FROM oauth_starts WHERE codeHash = ? AND binderHash = ? AND until > ?
       RETURNING email`,
      gizliOzet(govde.code),
      gizliOzet(govde.binder),
      simdi,
    )
    if (!giris) {
      throw new SunucuHatasi(400, 'giris_gecersiz', 'Giriş tamamlanamadı. Yeniden deneyin.')
    }
    const id = kullaniciBulVeyaAc(db, 'email', giris.email, simdi)
    return girisCevabi(db, id, simdi, govde.deviceLabel)
  })
}

const baslangicBul = (db: Veritabani, durum: string, simdi: number) =>
  db.tek<{ provider: OauthProvider }>(
    'SELECT provider FROM oauth_starts WHERE stateHash = ? AND codeHash IS NULL AND until > ?',
    gizliOzet(durum),
    simdi,
  )

/** Back to the app. A browser can't open the app's own address, so there its opener takes it. */
function uygulamayaDon(sonuc: Record<string, string>, pencere: string | undefined): Dosya {
  const donus = `${DONUS}?${new URLSearchParams(sonuc)}`
  if (!pencere) return new Dosya('', 'text/plain', { location: donus }, 302)
  return sayfa(
    'Giriş tamamlandı',
    html`<script>
      opener.postMessage(${raw(JSON.stringify({ donus }))}, location.origin)
      close()
    </script>`,
  )
}

const suresiDoldu = () =>
  sayfa('Bu sayfanın süresi doldu', html`<p>Uygulamaya dönüp girişi yeniden başlatın.</p>`)

function hesapSecimi(db: Veritabani, durum: string, simdi: number, hata = ''): Dosya {
  const baslangic = baslangicBul(db, durum, simdi)
  if (!baslangic) return suresiDoldu()
  const hesaplar = db.hepsi<{ email: string }>(
    'SELECT email FROM oauth_accounts WHERE provider = ? ORDER BY email',
    baslangic.provider,
  )
  return sayfa(
    `${SAGLAYICI_ADI[baslangic.provider]} hesabı seçin`,
    html`<p>Varnocu'ya bu hesapla gireceksiniz. Bu sayfa geliştirme sunucusunundur.</p>
      <form action="secim">
        <input type="hidden" name="durum" value="${durum}" />
        ${hesaplar.map(
          ({ email }) => html`<button name="eposta" value="${email}">${email}</button>`,
        )}
      </form>
      <form action="secim">
        <input type="hidden" name="durum" value="${durum}" />
        <label>E-posta adresi<input name="eposta" type="email" required autofocus /></label>
        <p class="hata" role="alert">${hata}</p>
        <button class="birincil">Devam et</button>
      </form>
      <form action="secim">
        <input type="hidden" name="durum" value="${durum}" />
        <button name="hata" value="eposta_gerekli">E-posta adresimi paylaşma</button>
        <button name="hata" value="iptal">Vazgeç</button>
      </form>
      <script>
        if (opener)
          for (const form of document.forms)
            form.insertAdjacentHTML('beforeend', '<input type="hidden" name="pencere" value="1">')
      </script>`,
  )
}

function sayfa(baslik: string, icerik: unknown): Dosya {
  const belge = html`<!doctype html>
    <html lang="tr">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${baslik}</title>
      <style>
        body { font: 17px/1.45 system-ui, sans-serif; max-width: 24rem; margin: 3rem auto; padding: 0 1.25rem; color: #1c1c1e; }
        h1 { font-size: 1.5rem; }
        form { display: grid; gap: 0.5rem; margin: 1.25rem 0; }
        label { display: grid; gap: 0.25rem; }
        input, button { font: inherit; padding: 0.75rem; border: 1px solid #c7c7cc; border-radius: 0.75rem; background: #fff; color: inherit; }
        .birincil { background: #1c1c1e; color: #fff; }
        .hata { color: #b3261e; margin: 0; }
      </style>
      <h1>${baslik}</h1>
      ${icerik}
    </html>`
  return new Dosya(String(belge), 'text/html; charset=utf-8')
}
