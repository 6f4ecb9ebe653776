import { servisKapali, tlYaz } from '@/domain'
import { kurBul } from '../../belge/doldur/katip'
import { ornekKisi } from '../../belge/doldur/kisiler'
import { ticariTelefonlar } from '../../belge/doldur/telefonlar'
import { kullaniciBulVeyaAc } from '../../hesap'
import { imeiYap } from '../../imei/doldur'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { DAKIKA, GUN, SAAT } from '../../zaman'
import { kayitAta } from '../atama'
import { kayitBul } from '../kayit'
import { kayitOku } from '../okuma'
import { kararVer, teklifOku } from '../onay'
import { takipciYaz } from '../takip'
import { tamirFiyatYaz } from '../tamirFiyat'
import { type Gelen, type ServisDukkani, servisKatibi } from './katip'
import { agirlikli, type PlanliServis, servisPlani } from './plan'
import {
  AGIR_TAMIR,
  AKSESUARLAR,
  ATOLYELER,
  HER_MODELE,
  SIFRELER,
  TAMIRLER,
  YEDEK_CEVAPLARI,
} from './tamirler'

interface ServisGecmisi extends ServisDukkani {
  sahipId: string
  /** Who repairs beside the owner. */
  personelId: string
}

interface Teslim {
  id: string
  gelen: Gelen
  an: number
}

/** For so many days back, photos, signatures and customers who look on are made up as well. */
const AYRINTILI_GUN = 60
/** So many phones have prices of their own. */
const FIYATLI_MODEL = 10

/** More than a year of repairs, with a market to know the phones from. */
export function servisDoldur(
  db: Veritabani,
  { sahipId, personelId, ...dukkan }: ServisGecmisi,
  simdi: number,
): void {
  const { shopId } = dukkan
  const sans = rastgele('servis')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const bazen = <T>(oran: number, deger: T) => (sans() < oran ? deger : null)
  const katip = servisKatibi(db, dukkan)
  const telefonlar = ticariTelefonlar(db)
  const teslimler: Teslim[] = []

  function gelen({ an, disarida }: PlanliServis): Gelen {
    const { brand, model, sellTry, fotolar } = sec(telefonlar)
    const tamir = disarida ? AGIR_TAMIR : agirlikli(TAMIRLER, sans)
    return {
      cihaz: brand === 'Apple' ? model : `${brand} ${model}`,
      deger: Number(sellTry),
      kisi: ornekKisi(sans),
      userId: an % 3 ? personelId : sahipId,
      tamir,
      an,
      // Nobody promises a day for another workshop.
      soz: disarida ? undefined : 1 + Math.floor(sans() * 5),
      fotolar: an > simdi - AYRINTILI_GUN * GUN && sans() < 0.3 ? fotolar.slice(0, 1) : [],
      icerik: {
        ariza: sec(tamir.arizalar),
        imei: bazen(0.6, imeiYap(`35${String(Math.floor(sans() * 1e12)).padStart(12, '0')}`)),
        sifre: bazen(0.5, sec(SIFRELER)),
        aksesuar: bazen(0.4, sec(AKSESUARLAR)),
        ...(sans() < 0.3 && { veriYedegi: sec(YEDEK_CEVAPLARI) }),
        ...(sans() < 0.03 && { yedekCihaz: 'Redmi 9, siyah' }),
        ...(disarida && { disServis: { yer: sec(ATOLYELER) } }),
      },
    }
  }

  /** Now and then a phone comes back with the same fault. */
  function geriGelen({ an, disarida }: PlanliServis): Gelen | undefined {
    const teslim = teslimler.findLast((aday) => aday.an < an - 5 * GUN)
    if (disarida || !teslim || sans() > 0.03) return undefined
    const { id, gelen } = teslim
    const icerik = { ...gelen.icerik, ariza: `Aynı arıza tekrarladı: ${gelen.icerik.ariza}` }
    return { ...gelen, an, fotolar: [], icerik, warrantyOf: id }
  }

  function kararAl(id: string): void {
    const kayit = kayitOku(db, kayitBul(db, { shopId, id }), false)
    const totalTry = teklifOku(kayit).quote?.totalTry
    const decision = sans() < 0.5 ? 'approved' : 'rejected'
    if (totalTry) kararVer(db, { shopId, kayit }, { decision, totalTry }, simdi - SAAT)
  }

  db.islem(() => {
    for (const plan of servisPlani(sans, simdi)) {
      const yeni = plan.an > simdi - AYRINTILI_GUN * GUN
      const ustaId = sans() < 0.7 ? personelId : sahipId
      const telefon = geriGelen(plan) ?? gelen(plan)
      const id = katip.yaz(telefon, plan.adimlar, yeni && sans() < 0.8)

      const { status: son, an } = plan.adimlar.at(-1) ?? { status: 'alindi', an: plan.an }
      if (son === 'teslim_edildi') teslimler.push({ id, gelen: telefon, an })
      if (!servisKapali(son) && sans() < 0.7) {
        kayitAta(db, { shopId, id, rol: 'owner', userId: sahipId }, { userId: ustaId })
      }
      if (son === 'onay_bekliyor' || (yeni && sans() < 0.15)) {
        const userId = kullaniciBulVeyaAc(db, 'phone', telefon.kisi.phone, plan.an)
        const takipci = { ticketId: id, userId, shareContact: sans() < 0.5 }
        takipciYaz(db, takipci, plan.an + 20 * DAKIKA)
      }
      if (son === 'onay_bekliyor' && sans() < 0.5) kararAl(id)
      const gecenGun = Math.floor((simdi - plan.an) / GUN)
      if (son === 'hazir' && gecenGun > 10) {
        const metin = 'Telefonunuz hazir, sizi bekliyor. Ne zaman ugrarsiniz?'
        const mesaj = { telefon: telefon.kisi.phone, metin }
        katip.mesajYaz(id, { ...mesaj, an: simdi - 2 * GUN, failed: gecenGun > 60 })
      }
    }
    fiyatListesiYaz()
  })

  function fiyatListesiYaz(): void {
    const usdTry = kurBul(db, simdi)
    for (const { brand, model, sellTry } of telefonlar.slice(0, FIYATLI_MODEL)) {
      for (const [, { parca, iscilik }] of TAMIRLER.slice(0, 2)) {
        const ucret = Math.round((Number(sellTry) * (parca?.pay ?? 0)) / 50) * 50
        tamirFiyatYaz(db, shopId, {
          model: brand === 'Apple' ? model : `${brand} ${model}`,
          work: iscilik.ad,
          kind: 'parca',
          priceTry: tlYaz(ucret + iscilik.ucret),
          costTry: tlYaz(ucret * 0.6),
          usdTry,
        })
      }
    }
    for (const { ucret, maliyet, ...fiyat } of HER_MODELE) {
      const costTry = maliyet ? tlYaz(maliyet) : null
      tamirFiyatYaz(db, shopId, { ...fiyat, model: null, priceTry: tlYaz(ucret), costTry, usdTry })
    }
  }
}
