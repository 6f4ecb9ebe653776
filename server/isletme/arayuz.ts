import { MODULE_NEWS_DAYS, ShopModuleToggleBody, UiQuery } from '@/contract'
import type { IsletmeModulu, IsletmeUi, ModullerCevabi } from '@/domain'
import { bildir } from '../bildirim'
import { bulunamadi, cakisma } from '../hata'
import { MODULLER, type SunucuModulu } from '../moduller'
import type { Veritabani } from '../veritabani'
import { acikModuller, type Uyelik } from '../yetki'
import type { IsletmeIstegi, Yollar } from '../yollar'
import { GUN, iso } from '../zaman'
import { isletmeOku } from './isletme'

export const ARAYUZ_SEMASI = `
  CREATE TABLE module_news (
    moduleId TEXT PRIMARY KEY, title TEXT NOT NULL, body TEXT NOT NULL, publishedAt TEXT NOT NULL);
  CREATE TABLE module_news_seen (
    moduleId TEXT NOT NULL, shopId TEXT NOT NULL,
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    PRIMARY KEY (moduleId, shopId, userId));
`

type Yenilik = Omit<IsletmeUi['news'][number], 'path'>

export function arayuzYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/ui',
    { sorgu: UiQuery },
    (istek): IsletmeUi => ({
      permissions: [...istek.izinler],
      modules: MODULLER.filter(({ id }) => istek.moduller.has(id)).map(({ id, displayName }) => ({
        id,
        displayName,
      })),
      locked: MODULLER.filter((modul) => !modul.temel && !istek.moduller.has(modul.id)).map(
        ({ id, displayName, description }) => ({ id, displayName, description, free: true }),
      ),
      menu: MODULLER.flatMap((modul) => gorunenMenu(modul, istek))
        .sort((a, b) => a.order - b.order)
        .map(({ order, izin, sahip, ...kayit }) => kayit),
      news: yenilikler(istek),
    }),
  )

  yol.isletme('POST', '/ui/yenilik/:moduleId', {}, ({ db, isletmeId, kullaniciId, yol }) => {
    db.yaz(
      'INSERT OR IGNORE INTO module_news_seen VALUES (?, ?, ?)',
      modulBul(yol.moduleId).id,
      isletmeId,
      kullaniciId,
    )
  })

  yol.isletme(
    'GET',
    '/moduller',
    { sahip: true, sorgu: UiQuery },
    ({ db, isletmeId }): ModullerCevabi => modulListesi(db, isletmeId),
  )
  yol.isletme(
    'PUT',
    '/moduller/:moduleId',
    { sahip: true, sorgu: UiQuery, govde: ShopModuleToggleBody },
    ({ db, isletmeId, yol, govde }): ModullerCevabi => {
      const modul = modulBul(yol.moduleId)
      if (modul.temel && !govde.on) {
        throw cakisma('kapatilamaz', `${modul.displayName} her işletmede açıktır, kapatılamaz.`)
      }
      if (modul.id === 'reserve' && !govde.on && ayrilanVar(db, isletmeId)) {
        throw cakisma('acik_kapora', 'Ayrılmış cihaz ya da ürün varken kapora kapatılamaz.')
      }
      modulAyarla(db, isletmeId, modul.id, govde.on)
      return modulListesi(db, isletmeId)
    },
  )
}

/** Who sells a phone that is kept for somebody is warned by this module alone. */
const ayrilanVar = (db: Veritabani, shopId: string) =>
  db.tek("SELECT 1 FROM reserve_reservations WHERE shopId = ? AND status = 'active'", shopId)

function modulBul(moduleId: string | undefined): SunucuModulu {
  const modul = MODULLER.find(({ id }) => id === moduleId)
  if (!modul) throw bulunamadi('Bu modül artık sunulmuyor.')
  return modul
}

const gorunenMenu = (modul: SunucuModulu, { moduller, izinler, rol }: Uyelik) =>
  moduller.has(modul.id)
    ? modul.menu
        .filter(({ izin }) => !izin || izinler.has(izin))
        .filter(({ sahip }) => !sahip || rol === 'owner')
        .map((kayit) => ({ ...kayit, moduleId: modul.id }))
    : []

function modulListesi(db: Veritabani, shopId: string): ModullerCevabi {
  const acik = acikModuller(db, shopId)
  const { activities } = isletmeOku(db, shopId)
  return {
    modules: MODULLER.map(
      ({ id, displayName, blurb, description, uygun, temel }): IsletmeModulu => ({
        id,
        displayName,
        blurb,
        description,
        suggested: uygun.length === 0 || uygun.some((is) => activities.includes(is)),
        on: acik.has(id),
        canToggle: !temel,
      }),
    ),
  }
}

/** What a module has recorded stays, and is back when it is switched on again. */
export function modulAyarla(db: Veritabani, shopId: string, moduleId: string, on: boolean): void {
  db.yaz(
    on
      ? 'INSERT OR IGNORE INTO shop_modules (shopId, moduleId) VALUES (?, ?)'
      : 'DELETE FROM shop_modules WHERE shopId = ? AND moduleId = ?',
    shopId,
    moduleId,
  )
}

/** News of the modules that the member can use, or as owner could turn on. */
function yenilikler(istek: IsletmeIstegi<undefined, UiQuery>): IsletmeUi['news'] {
  const { db, simdi, isletmeId, kullaniciId } = istek
  const haberler = db.hepsi<Yenilik>(
    `SELECT moduleId, title, body FROM module_news n
     WHERE publishedAt > ? AND NOT EXISTS (
       SELECT 1 FROM module_news_seen WHERE moduleId = n.moduleId AND shopId = ? AND userId = ?)
     ORDER BY publishedAt DESC`,
    iso(simdi - MODULE_NEWS_DAYS * GUN),
    isletmeId,
    kullaniciId,
  )
  return haberler.flatMap((haber) => {
    const modul = MODULLER.find(({ id }) => id === haber.moduleId)
    // News outlive a module that is no longer offered.
    if (!modul) return []
    const path = gorunenMenu(modul, istek)[0]?.path
    if (path) return [{ ...haber, path }]
    return acabilir(modul, istek) ? [haber] : []
  })
}

const acabilir = ({ id }: SunucuModulu, { moduller, rol }: Uyelik) =>
  rol === 'owner' && !moduller.has(id)

/** Tells all who have a use for it of something new in a module, in the place of what was last said of it. */
export function yenilikYayinla(db: Veritabani, yenilik: Yenilik, simdi: number): void {
  const modul = modulBul(yenilik.moduleId)
  const kime = (uye: Uyelik) => gorunenMenu(modul, uye).length > 0 || acabilir(modul, uye)
  db.islem(() => {
    db.yaz('DELETE FROM module_news WHERE moduleId = ?', yenilik.moduleId)
    db.yaz('DELETE FROM module_news_seen WHERE moduleId = ?', yenilik.moduleId)
    db.ekle('module_news', { ...yenilik, publishedAt: iso(simdi) })
    for (const { id } of db.hepsi<{ id: string }>('SELECT id FROM shops')) {
      bildir(db, { shop: id, kind: 'module.new', veri: { ...yenilik }, kime }, simdi)
    }
  })
}
