import { describe, expect, it } from 'vitest'
import { edevletSinifla } from './edevletSonucu'
import { edevletYanitOku } from './edevletYaniti'

describe('the result page', () => {
  it('is read from its definition list, without repeating it as a message', () => {
    const sayfa = `<script>"<dt>Durum</dt><dd>Kayıtsız</dd>"</script><!-- <dl> -->
      <div class="resultContainer"><dl>
        <dt>IMEI :</dt> <dd>356938035643809</dd>
        <dt>Durum</dt><dd><b>Kayıtlı</b></dd><dt>Boş</dt><dd>&nbsp;</dd>
        <dt>Kaynak</dt><dd>İthalat</dd>
        <dt>Marka/Model</dt><dd>Klon &amp; Pasaport</dd>
      </dl></div>
      <p class="infoContainer">Bilgi<br/>amaçlıdır.</p><span class="infoContainer">Bilgi amaçlıdır.</span>`
    expect(edevletYanitOku(sayfa)).toEqual({
      alanlar: [
        { ad: 'IMEI', deger: '356938035643809' },
        { ad: 'Durum', deger: 'Kayıtlı' },
        { ad: 'Kaynak', deger: 'İthalat' },
        { ad: 'Marka/Model', deger: 'Klon & Pasaport' },
      ],
      mesajlar: ['Bilgi amaçlıdır.'],
      metin:
        'IMEI: 356938035643809\nDurum: Kayıtlı\nKaynak: İthalat\nMarka/Model: Klon & Pasaport\nBilgi amaçlıdır.',
      durum: 'Kayıtlı (Kaynak: İthalat)',
      oneri: 'import_registered',
      okunmali: false,
      hata: false,
      bekliyor: false,
      kodIstedi: false,
    })
  })

  it('is read from a table, whose rows have two cells', () => {
    const sayfa = `<table><tr><th>Ay</th><th>Gün</th></tr><tr><td>a</td><td>b</td><td>c</td></tr>
      <tr><th>IMEI DURUMU:</th><td>KAYITLI DEĞİL</td></tr><tr><td>Kaynak</td><td>-</td></tr></table>`
    expect(edevletYanitOku(sayfa)).toMatchObject({
      alanlar: [{ ad: 'IMEI DURUMU' }, { ad: 'Kaynak' }],
      durum: 'KAYITLI DEĞİL',
      oneri: 'unregistered',
    })
  })

  const BOS = { metin: null, durum: null, oneri: null, hata: false, bekliyor: false }
  it.each([
    ['', BOS],
    ['<i class="asyncRequired"></i>', { ...BOS, bekliyor: true }],
    ['<div class="errorContainer" style="display: none">Hata</div>', BOS],
    [
      '<div class="errorContainer">Teknik aksaklık.</div><p class="warningContainer">Bekleyin.</p>',
      { hata: true, durum: 'Teknik aksaklık. · Bekleyin.' },
    ],
    ['<div class="errorContainer">Kayıt bulunamadı</div>', { hata: false, oneri: 'unregistered' }],
    [
      '<div class="errorContainer">Kayıt bulunamadı. Lütfen yeniden deneyiniz.</div>',
      { hata: true, oneri: null },
    ],
    ['<header>Güvenlik kodu</header>', { kodIstedi: false }],
    ['<p>GÜVENLİK KODU</p>', { kodIstedi: true }],
    ['<input name="captcha_name">', { kodIstedi: true }],
    // Unfinished pages.
    ['<dt>Durum</dt><dd>Kayıtlı', BOS],
    ['<!-- <dt>Durum</dt><dd>Kayıtlı</dd>', BOS],
  ])('%j', (sayfa, beklenen) => {
    expect(edevletYanitOku(sayfa)).toMatchObject(beklenen)
  })

  const KAYITLI = '<dl><dt>Durum</dt><dd>Kayıtlı</dd><dt>Kaynak</dt><dd>İthalat</dd></dl>'
  const alan = (ad: string, deger: string) =>
    KAYITLI.replace('</dl>', `<dt>${ad}</dt><dd>${deger}</dd></dl>`)
  const not = (metin: string) => `<p class="infoContainer">${metin}</p>`
  it.each([
    [not('Pasaport ile kayıtlı'), 'passport_registered'],
    [`${KAYITLI}${not('Pasaportla gelen telefonlar 120 günde kaydedilir')}`, 'import_registered'],
    [`${KAYITLI}${not('Kayıp/çalıntı ihbarı bulunmamaktadır')}`, 'import_registered'],
    [`${KAYITLI}${not('Kayıp/çalıntı nedeniyle kapatılmıştır')}`, 'closed_lost_stolen'],
    [alan('Kapatılma tarihi', '-'), 'import_registered'],
    [alan('Kayıp/çalıntı ihbarı', '-'), 'import_registered'],
    [alan('Kara liste', '✓'), null],
    [alan('Kara liste kaydı', 'Yok'), 'import_registered'],
    [`<body>${KAYITLI}</body>`, 'import_registered'],
    // What contradicts itself, speaks of phones in general, or isn't the register's answer.
    [`${KAYITLI}${not('Kayıp kaydı bulunmaktadır')}`, null],
    [`${KAYITLI}${not('Kayıtsız telefonlar 120 gün sonra kapanır')}`, null],
    [KAYITLI.replace('Kayıtlı', 'Kara listede kayıtlı'), null],
    ['<dl><dt>Kayıt durumu</dt><dd>Sürüyor</dd><dt>İthalatçı</dt><dd>Ada</dd></dl>', null],
    ['<dl><dt>Durum</dt><dd>Kayıtlı</dd><dt>Pasaport kaydı</dt><dd>Yok</dd></dl>', null],
    ['<table><tr><td>Ücret</td><td>Pasaport ile kayıt 45 TL</td></tr></table>', null],
    ['<div class="errorContainer">Pasaport numarası gerekli</div>', null],
    ['<div class="errorContainer">Aradığınız sayfa bulunamadı</div>', null],
    [`${KAYITLI}${not('Kayıp/çalıntı cihazlar iletişime kapatılır')}`, null],
    // What stands beside a good state, and takes it back.
    [`${KAYITLI}${not('Kara listeye alınmıştır')}`, null],
    [`${KAYITLI}<div class="warningContainer"><div></div>Askıya alınmıştır</div>`, null],
    [`<div class="resultContainer">${KAYITLI}<p>Askıya alınmıştır</p></div>`, null],
    [`<main>${KAYITLI}<p>İletişime <b>kapatılmıştır</b></p></main>`, null],
    [`${KAYITLI}${not('Pasaport ile kayıtlı')}`, null],
    [alan('Kapatılma tarihi', '01.02.2026'), null],
    [KAYITLI.replace('Kayıtlı', 'Kayıtlı (depoda)'), null],
    [KAYITLI.replace('Kayıtlı', 'Kayıtlı, el konulan cihaz'), null],
    [KAYITLI.replace('İthalat', 'İthalat (zimmetli)'), null],
    [alan('Marka/Model', 'A2633 (ÇALINTI)'), null],
    [KAYITLI.replace('Kayıtlı', 'IMEI numarası BTK sisteminde kayıtlı'), 'import_registered'],
    [alan('Kullanım durumu', 'Kapalı'), null],
    [alan('Kullanım izni', 'Yok'), null],
    [`<body>${KAYITLI}`, null],
  ])('%j comes to %s', (sayfa, oneri) => {
    expect(edevletYanitOku(sayfa).oneri).toBe(oneri)
  })

  it.each([
    'Pazar Adı: Klon X',
    'Cihaz Tipi: Akıllı Telefon',
    'Renk: Gümüş',
    'Kayıp/Çalıntı: Hayır',
    'İthalatçı Firma: Ada Telekomünikasyon A.Ş.',
  ])('clears a phone of which it also says %j', (soz) => {
    const [ad = '', deger = ''] = soz.split(': ')
    expect(edevletYanitOku(alan(ad, deger)).oneri).toBe('import_registered')
  })

  const serbest = (metin: string) => `<main><p>${metin}</p></main>`
  it.each([
    'Bu hizmet BTK tarafından verilmektedir.',
    'Pazar Adı: iPhone 13',
    'Bu bilgiler resmi belge yerine geçmez, hukuki sonuç doğurmaz.',
    'Sorgulama işleminiz 12.05.2026 tarihinde yapılmıştır.',
    'Telefonunuzun kayıp ya da çalıntı olup olmadığını öğrenebilirsiniz.',
    'Sorgulanan IMEI için kayıp/çalıntı ihbarı bulunmamaktadır.',
    'Yurt dışından getirilen telefonlar 120 gün içinde kaydedilmelidir.',
    'Cihaz kullanıma açıktır.',
    'Marka ve model bilgisi farklı ise cihazı satın almayınız.',
    'Kayıp ya da çalıntı ihbarınızı buradan yapabilirsiniz.',
    'Bu belge resmi işlemlerde kullanılamaz.',
    'Bilgi Teknolojileri ve İletişim Kurumu Başkanlığı',
  ])('clears a phone beside %j', (metin) => {
    for (const yer of [not, serbest]) {
      expect(edevletYanitOku(KAYITLI + yer(metin)).oneri).toBe('import_registered')
    }
  })

  it.each([
    'CİHAZ HABERLEŞMEYE KAPALIDIR',
    'Elektronik haberleşme bağlantısı 12.03.2026 tarihinde kesilmiştir.',
    'Sorguladığınız cihaz, yapılan ihbar üzerine kapatılmıştır.',
    'Cihaza ait kayıt 12.03.2026 tarihinde iptal edilmiş olup kullanılamaz.',
    'Kaydı BTK tarafından geri alınmıştır.',
    'Kayıttan düşülmüştür.',
    'IMEI numarası kara listeye kaydedildi.',
    'Gri listede yer almaktadır.',
    'Çalınmış olabilir.',
    'IMEI kopyası',
    'Bu IMEI birden fazla cihazda kullanılmaktadır.',
    'Elektronik kimlik bilgisi değiştirilmiştir.',
    'Cihaza hizmet verilmemektedir.',
    'İmha edilmiştir.',
    'Satın almayınız.',
    'En yakın polis merkezine başvurunuz.',
    'Yalnızca eşleştirildiği hat ile kullanılabilir.',
    'Sadece acil arama yapabilirsiniz.',
    'İkinci IMEI ise kapalı.',
    'Bursa savcılığının kararıyla kapalı.',
    'GASP',
  ])('never clears a phone beside %j', (metin) => {
    const durumda = KAYITLI.replace('Kayıtlı', `Kayıtlı. ${metin}`)
    for (const sayfa of [KAYITLI + not(metin), KAYITLI + serbest(metin), durumda]) {
      expect(['import_registered', 'passport_registered']).not.toContain(
        edevletYanitOku(sayfa).oneri,
      )
    }
  })

  it('clears a phone on a page with all that surrounds an answer', () => {
    const sayfa = `<!doctype html><html><head><title>IMEI Sorgulama</title></head><body>
      <noscript><p class="warningContainer">JavaScript kapalı.</p></noscript>
      <header><a href="/">Kayıp/Çalıntı İhbarı</a></header>
      <div style="display:none"><p class="warningContainer">Oturumunuz kapanacak.</p></div>
      <main><h1>IMEI Sorgulama</h1>
        <p>Telefonunuzun kayıp ya da çalıntı olup olmadığını öğrenebilirsiniz.</p>
        <div class="infoContainer"><span class="icon"></span><div>Sorgulama sonucu aşağıdadır.</div></div>
        <div class="resultContainer"><h2>Sorgu Sonucu</h2><table>
          <tr><th>IMEI</th><td>356938035643809</td></tr>
          <tr><th>Durum</th><td>IMEI NUMARASI KAYITLI</td></tr>
          <tr><th>Kaynak</th><td>İTHALAT YOLUYLA KAYITLI</td></tr>
          <tr><th>Sorgu Tarihi</th><td>12.05.2026</td></tr>
          <tr><th>Marka / Model</th><td>Marka: APPLE, Model Bilgileri: A2633</td></tr>
        </table><a href="/imei-sorgulama">Yeni Sorgulama</a></div>
        <div class="infoContainer">Bu hizmet Bilgi Teknolojileri ve İletişim Kurumu iş birliği ile e-Devlet
          Kapısı altyapısı üzerinden sunulmaktadır.</div>
      </main><footer>Kapat</footer></body></html>`
    expect(edevletYanitOku(sayfa)).toMatchObject({ oneri: 'import_registered', okunmali: false })
  })

  it.each([
    '<a ',
    '<div class="errorContainer">',
    '<dt>',
    '<tr><td>',
    '<script>',
    '</div ',
    'klon',
  ])(
    'can’t be made to stall by half a million letters of %j',
    (parca) => {
      const sayfa = parca.repeat(500_000 / parca.length)
      expect(edevletYanitOku(sayfa).alanlar).toEqual([])
      edevletSinifla(sayfa)
    },
    10_000,
  )
})
