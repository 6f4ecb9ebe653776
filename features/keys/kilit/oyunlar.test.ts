import { expect, it } from 'vitest'
import type { OturumDurumu } from '@/session'
import {
  BASLANGIC,
  type KilitDurumu,
  type KilitOlayi,
  kilitAdimi,
  ortu,
  pencereBirakilsin,
  sonrakiSaat,
} from './durum'

/** Numbers from 0 to 1 that a seed always gives in the same order. */
function zar(tohum: number): () => number {
  let sayi = tohum
  return () => {
    sayi = (sayi + 0x6d2b79f5) | 0
    let karisik = Math.imul(sayi ^ (sayi >>> 15), 1 | sayi)
    karisik ^= karisik + Math.imul(karisik ^ (karisik >>> 7), 61 | karisik)
    return ((karisik ^ (karisik >>> 14)) >>> 0) / 2 ** 32
  }
}

const BEKLEMELER = [1, 40, 350, 900, 1100, 4900, 5100, 59_000, 61_000, 599_000, 601_000, 7_200_000]
const SURELER = [0, 60_000, 900_000]

/**
 * A phone that changes hands whenever it is put down. It knows the truth: whether whoever holds it now has
 * unlocked since the lock fell. The lock itself only hears the events.
 */
function telefon(tohum: number) {
  const rastgele = zar(tohum)
  const sec = <Sey>(seyler: readonly Sey[]) => seyler[Math.floor(rastgele() * seyler.length)] as Sey
  const olursa = (olasilik: number) => rastgele() < olasilik

  const gecmis: string[] = []
  let simdi = 1_800_000_000_000
  let durum: KilitDurumu = BASLANGIC
  let acti = false
  let tercih = sec([null, ...SURELER])
  let anahtarVar = olursa(0.5)
  let oturum: OturumDurumu = olursa(0.7) ? 'acik' : 'girisYok'
  let onde = true
  /** When the last known user was there, and whether an action of the app's own led them out. */
  let ayrilis = { zaman: 0, dis: false }
  let disari = Number.NEGATIVE_INFINITY
  /** The system's prompt. Where it is a screen of its own, the app is in the background meanwhile. */
  let soru: { acildi: number; ekran: boolean } | null = null

  /** What the phone has stored can't always be read. The lock then counts as on. */
  let okunamadi = false

  const sure = () => (okunamadi ? 60_000 : (tercih ?? (anahtarVar ? 60_000 : null)))
  const acik = () => durum.oturum === 'acik' && onde && ortu(durum) === null

  function olsun(olay: KilitOlayi) {
    gecmis.push(`${simdi} ${JSON.stringify(olay)}`)
    const onceki = durum
    durum = kilitAdimi(onceki, olay, simdi)
    if (acik() && !acti) throw new Error(`Open to a stranger:\n${gecmis.join('\n')}`)
    if (durum.soru?.asama === 'acik' && onceki.soru?.asama !== 'acik') {
      if (!onde) throw new Error(`Asks nobody:\n${gecmis.join('\n')}`)
      soru = { acildi: simdi, ekran: false }
      olsun({ tur: 'pencereAcildi' })
    }
    if (soru && pencereBirakilsin(durum)) cevapla(olursa(0.2))
  }

  function cevapla(tamam: boolean) {
    if (!soru) return
    const { acildi, ekran } = soru
    const terk = durum.pencere.terk
    soru = null
    if (tamam) {
      acti = true
      ayrilis.zaman = simdi
    }
    olsun({ tur: 'pencereKapandi' })
    const kod = terk ? 'terk' : sec(['user_cancel', 'system_cancel', 'lockout'])
    const ms = simdi - acildi
    olsun({
      tur: 'cevap',
      sonuc: tamam ? { tamam } : { tamam, hazirlik: 'hazir', hata: null, kod, ms },
    })
    if (ekran) don(sec([1, 100, 900]))
  }

  function gecsin(ms: number) {
    const son = simdi + ms
    for (let saat = sonrakiSaat(durum); saat !== null && saat <= son; saat = sonrakiSaat(durum)) {
      simdi = Math.max(simdi, saat)
      olsun({ tur: 'saat' })
    }
    simdi = son
  }

  function ayril() {
    if (!onde) return
    onde = false
    ayrilis = { zaman: simdi, dis: simdi - disari <= 5000 }
    disari = Number.NEGATIVE_INFINITY
    if (sure() === 0 && !ayrilis.dis) acti = false
    olsun({ tur: 'arkaya' })
  }

  function don(sonra: number) {
    if (onde) return
    gecsin(sonra)
    if (onde) return
    const uzakta = simdi - ayrilis.zaman
    // Whoever was recognised a moment ago is still the same.
    const ayni = acti && uzakta < 3000
    const izinli = ayrilis.dis && uzakta < 600_000
    const sinir = sure()
    if (!ayni && !izinli && sinir !== null && uzakta >= sinir) acti = false
    onde = true
    olsun({ tur: 'one' })
    if (okunamadi) okunsun()
  }

  function basla() {
    durum = BASLANGIC
    acti = false
    soru = null
    onde = true
    disari = Number.NEGATIVE_INFINITY
    gecmis.push('--- start')
    olsun({ tur: 'acilis', bitti: olursa(0.5), tutuluyor: false })
    olsun({ tur: 'oturum', oturum })
    gecsin(sec([0, 30]))
    okunsun()
  }

  function okunsun() {
    okunamadi = olursa(0.1)
    if (sure() === null) acti = true
    olsun({
      tur: 'ayarlar',
      tercih: okunamadi ? undefined : tercih,
      zorunlu: okunamadi ? undefined : anahtarVar,
      ekranKilidiVar: true,
    })
  }

  function oturumDegis(yeni: OturumDurumu) {
    oturum = yeni
    olsun({ tur: 'oturum', oturum })
  }

  const olaylar: (() => void)[] = [
    () => gecsin(sec(BEKLEMELER)),
    () => gecsin(sec(BEKLEMELER)),
    ayril,
    ayril,
    () => don(sec(BEKLEMELER)),
    () => don(sec(BEKLEMELER)),
    () => cevapla(true),
    () => cevapla(false),
    function parolaEkrani() {
      if (!soru || !onde || simdi - soru.acildi >= 1000) return
      soru.ekran = true
      onde = false
      ayrilis = { zaman: simdi, dis: false }
      olsun({ tur: 'arkaya' })
    },
    function disariCik() {
      if (!acik()) return
      disari = simdi
      olsun({ tur: 'disari' })
    },
    () => olsun({ tur: 'cikti', neden: sec(['durdu', 'ev']) }),
    () => onde && ortu(durum) === 'kilit' && olsun({ tur: 'dugme' }),
    // Whoever ends the session: the user, the server or another phone.
    () => oturumDegis(sec(['girisYok', 'baglantiYok'])),
    () => onde && oturumDegis('acik'),
    basla,
    function sureDegistir() {
      if (!acik()) return
      okunamadi = false
      tercih = sec([anahtarVar ? 60_000 : null, ...SURELER])
      olsun({ tur: 'tercih', tercih })
    },
    function anahtarDegisir() {
      anahtarVar = !anahtarVar
      olsun({ tur: 'zorunlu', zorunlu: anahtarVar })
    },
  ]

  basla()
  return {
    oyna: (adet: number) => {
      for (let sira = 0; sira < adet; sira++) sec(olaylar)()
    },
    /** Whoever the phone knows gets in, whatever has happened before. */
    sahibiAcar() {
      don(10_000)
      if (oturum !== 'acik') oturumDegis('acik')
      for (let deneme = 0; deneme < 3 && !acik(); deneme++) {
        if (!soru) olsun({ tur: 'dugme' })
        gecsin(5000)
        cevapla(true)
      }
      return acik()
    },
  }
}

it('opens to nobody who has not unlocked since the lock fell, and to everybody else', () => {
  for (let tohum = 1; tohum <= 4000; tohum++) {
    const eldeki = telefon(tohum)
    eldeki.oyna(60)
    expect(eldeki.sahibiAcar(), `seed ${tohum}`).toBe(true)
  }
})
