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
    ['<main>Hizmet geçici olarak kapalıdır.</main>', BOS],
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
    ['<dt>Kaynak</dt><dd>İthalat</dd><dt>Durum</dt><dd>Kayıtlı', { oneri: null, okunmali: true }],
    ['<!-- <dt>Durum</dt><dd>Kayıtlı</dd>', BOS],
  ])('%j', (sayfa, beklenen) => {
    expect(edevletYanitOku(sayfa)).toMatchObject(beklenen)
  })

  const KAYITLI = '<dl><dt>Durum</dt><dd>Kayıtlı</dd><dt>Kaynak</dt><dd>İthalat</dd></dl>'
  const alan = (ad: string, deger: string) =>
    KAYITLI.replace('</dl>', `<dt>${ad}</dt><dd>${deger}</dd></dl>`)
  const kutuda = (icerik: string) => `<div class="resultContainer">${icerik}</div>`
  const not = (metin: string) => `<p class="infoContainer">${metin}</p>`
  it.each([
    [not('Pasaport ile kayıtlı'), 'passport_registered'],
    [`${KAYITLI}${not('Kayıp/çalıntı nedeniyle kapatılmıştır')}`, 'closed_lost_stolen'],
    [`<body>${KAYITLI}</body>`, 'import_registered'],
    [KAYITLI.replace('Kayıtlı', 'IMEI numarası BTK sisteminde kayıtlı'), 'import_registered'],
    [KAYITLI.replace('İthalat', 'İthalat&nbsp;yoluyla&nbsp;<b>kayıtlı</b>'), 'import_registered'],
    // Tables of other shapes.
    [
      kutuda(
        '<table><tr><td>Durum: Kayıtlı</td></tr><tr><td>Kaynak: İthalat</td></tr><tr><td>Klon: Hayır</td></tr></table>',
      ),
      'import_registered',
    ],
    [kutuda(`${KAYITLI}<table><tr><td>Blokaj: Var</td></tr></table>`), null],
    [kutuda(`${KAYITLI}<a href="/">KLON IMEI</a>`), null],
    [`${kutuda(KAYITLI)}<h2>KLON IMEI</h2>`, null],
    [
      `${kutuda(KAYITLI)}<form><label>Hizmetten memnun musunuz?</label><p><input type="radio"> Evet</p>
        <p><input type="radio"> Hayır</p><textarea placeholder="Görüşünüz"></textarea></form>`,
      'import_registered',
    ],
    [
      kutuda(`${KAYITLI}<table><tr><td>Blokaj</td><td>Var</td><td>12.05.2026</td></tr></table>`),
      null,
    ],
    [kutuda('<ul><li>Kayıtlı, ithalat</li><li>Çalıntı</li><li>Klon: Yok</li></ul>'), null],
    [alan('Çalıntı', '<select><option>Hayır<option selected>Evet</select>'), null],
    // A query that failed says nothing, whatever else the portal offers.
    ['<p class="errorContainer">Yanıt alınamadı.</p><p>Kayıp/Çalıntı İhbar Bildirimi</p>', null],
    [
      `<p class="errorContainer">BTK sisteminden yanıt alınamadı.</p>${KAYITLI.replace('Kayıtlı', 'IMEI kaydı bulunamadı')}`,
      null,
    ],
    [
      `${not('Bu cihaz kullanılamamaktadır.')}${KAYITLI.replace('Kayıtlı', 'Kayıtlı değil')}`,
      'unregistered',
    ],
    // What contradicts itself, or isn't the register's answer.
    [`${KAYITLI}${not('Kayıp kaydı bulunmaktadır')}`, null],
    [`${KAYITLI}${not('Pasaport ile kayıtlı')}`, null],
    [`${KAYITLI}<div class="errorContainer">Kayıt bilgileri</div>`, null],
    ['<dl><dt>Kayıt durumu</dt><dd>Sürüyor</dd><dt>İthalatçı</dt><dd>Ada</dd></dl>', null],
    ['<dl><dt>Durum</dt><dd>Kayıtlı</dd><dt>Pasaport kaydı</dt><dd>Yok</dd></dl>', null],
    ['<table><tr><td>Ücret</td><td>Pasaport ile kayıt 45 TL</td></tr></table>', null],
    ['<div class="errorContainer">Pasaport numarası gerekli</div>', null],
    ['<div class="errorContainer">Aradığınız sayfa bulunamadı</div>', null],
    // What stands beside a good state, and takes it back.
    [`${KAYITLI}<div class="warningContainer"><div></div>Askıya alınmıştır</div>`, null],
    [kutuda(`${KAYITLI}<p>Askıya alınmıştır</p>`), null],
    [`${kutuda(KAYITLI)}<p>Bu cihaz blokelidir</p>`, null],
    [`<main>${KAYITLI}<p>İletişime <b>kapatılmıştır</b></p></main>`, null],
    [KAYITLI.replace('Kayıtlı', 'Kayıtlı (depoda)'), null],
    [KAYITLI.replace('Kayıtlı', '✗ Kayıtlı'), null],
    [KAYITLI.replace('Kayıtlı', '2 cihazda kayıtlı'), null],
    [KAYITLI.replace('İthalat', 'İthalat (zimmetli)'), null],
    [`<body>${KAYITLI}`, null],
    // Two phones.
    [
      `<dl><dt>IMEI</dt><dd>356938035643809</dd></dl>${KAYITLI}
       <dl><dt>IMEI</dt><dd>356724110853160</dd><dt>Durum</dt><dd>Kayıtlı değil</dd></dl>`,
      null,
    ],
  ])('%j comes to %s', (sayfa, oneri) => {
    expect(edevletYanitOku(sayfa).oneri).toBe(oneri)
  })

  const satirla = (soz: string) => {
    const [ad = ''] = soz.split(': ')
    return alan(ad, soz.slice(ad.length + 2))
  }
  it.each([
    'IMEI: 356938035643809',
    'Pazar Adı: Klon X',
    'Marka / Model: Marka: APPLE, Model Bilgileri: A2633',
    'Cihaz Tipi: Akıllı Telefon',
    'Renk: Gümüş',
    'İthalatçı Firma: KAÇAR TELEKOM SAN. VE TİC. LTD. ŞTİ.',
    'Sorgu Tarihi: 12.05.2026 14:03',
    'Açıklama: -',
    'Kapatılma tarihi: -',
    'Kayıp/Çalıntı: H',
    'Kayıp/Çalıntı Durumu: Kayıp/çalıntı ihbarı yok',
    'KAYIP, ÇALINTI VEYA KAÇAK KAYDI: BULUNMAMAKTADIR',
    'Klon Durumu: Hayır',
    'Haberleşme: Açık',
    'IMEI 2: 356724110853160',
    'SIM Kart Sayısı: 2',
    'Kara liste kaydı: Kara listede değildir',
    'Operatör kilidi: Yoktur',
  ])('clears a phone of which it also says %j', (soz) => {
    expect(edevletYanitOku(satirla(soz)).oneri).toBe('import_registered')
  })

  it.each([
    'Cihaz kaybı: Var',
    'Blokaj: Var',
    'Operatör kilidi: Var',
    'Kapama: Evet',
    'İkiz IMEI: Evet',
    'Gümrük kaçağı: Var',
    'Kara liste: ✓',
    'Kapatılma tarihi: 01.02.2026',
    'Kullanım izni: Yok',
    'Kullanım durumu: Kapalı',
    'Kullanıma açık: Hayır',
    'Marka/Model: A2633 (ÇALINTI)',
    'Marka/Model: A2633, Durum: Zimmetli',
    'Klon kaydı: Yok, zimmetli',
  ])('makes no suggestion for a phone of which it also says %j', (soz) => {
    expect(edevletYanitOku(satirla(soz))).toMatchObject({ oneri: null, okunmali: true })
  })

  const serbest = (metin: string) => `<main><p>${metin}</p></main>`
  it.each([
    'Bu hizmet BTK tarafından verilmektedir.',
    'Bu bilgiler resmi belge yerine geçmez, hukuki sonuç doğurmaz.',
    'Sonuçlar bilgi amaçlıdır, resmi belge niteliği taşımaz.',
    'Sorgulama sonucu aşağıda yer almaktadır.',
    'Sorgulama işleminiz 12.05.2026 tarihinde yapılmıştır.',
    'Sorgulanan IMEI için kayıp/çalıntı ihbarı bulunmamaktadır.',
    'Cihaz kullanıma açıktır.',
    "Bilgi Teknolojileri ve İletişim Kurumu Başkanlığı'na ait bilgiler",
    'Detaylı bilgi için www.btk.gov.tr adresini ziyaret ediniz.',
    'Detaylı bilgi için <a href="/">BTK’nın internet sitesini</a> ziyaret ediniz.',
    'Bu hizmeti kullanarak cihazınızın kayıtlı, kayıt dışı, kayıp ya da çalıntı olup olmadığını öğrenebilirsiniz.',
    'İşleminiz başarıyla gerçekleştirilmiştir.',
    'Kayıtsız telefonlar 120 gün sonra kapanır.',
    'Kayıtsız telefonlar ilk kullanımdan itibaren 120 gün içinde kapatılmaktadır.',
    'Kaçak cihazlar haberleşme şebekelerinde kullanılamaz.',
    'Kayıp/çalıntı ihbarı yapılan cihazlar haberleşmeye kapatılmaktadır.',
    'Kayıp/Çalıntı İhbar Hattı: 112',
    'Klon cihazlar BTK tarafından tespit edildiğinde kapatılır.',
    'Cihazım çalındı, ne yapmalıyım?',
  ])('clears a phone beside %j', (metin) => {
    for (const sayfa of [KAYITLI + not(metin), KAYITLI + serbest(metin), kutuda(KAYITLI + metin)]) {
      expect(edevletYanitOku(sayfa).oneri).toBe('import_registered')
    }
  })

  it.each([
    'Detaylı bilgi için BTK Tüketici İletişim Merkezi’ni (444 0 120) arayabilirsiniz.',
    'Telefonunuzun IMEI numarasını *#06# tuşlayarak öğrenebilirsiniz.',
    'Çalıntı ihbarında bulunmak için 112 numaralı hattı arayınız.',
    'Cihazınızın kayıp olması durumunda 112’yi arayınız.',
    'İkinci el cihaz almadan önce IMEI numarasını sorgulayınız.',
    'Pasaportla kaydedilen cihazlar devredilemez.',
    'Telefonunuz kaybolursa 112 numaralı hattı arayınız.',
    'Kişisel verileriniz 6698 sayılı Kanun kapsamında işlenmektedir.',
  ])('clears a phone on a page that tells everybody %j', (metin) => {
    for (const yer of [not, serbest]) {
      expect(edevletYanitOku(KAYITLI + yer(metin)).oneri).toBe('import_registered')
    }
  })

  it.each([
    'CİHAZ HABERLEŞMEYE KAPALIDIR',
    'Elektronik haberleşme bağlantısı 12.03.2026 tarihinde kesilmiştir.',
    'Kaydı BTK tarafından geri alınmıştır.',
    'Gri listede yer almaktadır.',
    'Bu IMEI birden fazla cihazda kullanılmaktadır.',
    'Cihaza hizmet verilmemektedir.',
    'Satın almayınız.',
    'İkinci IMEI ise kapalı.',
    'Ka<b>yıp</b>',
    'Kaydı bulunan cihaz mühürlüdür',
    'Kayıp/çalıntı cihazlar veri tabanında yer almaktadır.',
    'Çalıntı cihazlar içinde yer almaktadır.',
    'Kayıp/çalıntı sorgusu yapılamamıştır.',
    'KARA LİSTE',
    'Geçersiz IMEI',
    'Kapatma tarihi: 01.02.2026',
    'Önceki sorgulamanızın sonucu gösterilmektedir.',
    'Adli makamlarca incelenmektedir.',
    'Kaydı değerlendiriliyor.',
    'Elektronik kimlik bilgisi değiştirilmiş cihaz',
    'Çalıntı cihaz, bulunursa 112’yi arayınız.',
    'Çalıntı mı? Evet',
  ])('never clears a phone beside %j', (metin) => {
    const durumda = KAYITLI.replace('Kayıtlı', `Kayıtlı. ${metin}`)
    const yaninda = kutuda(KAYITLI) + serbest(metin)
    for (const sayfa of [KAYITLI + not(metin), KAYITLI + serbest(metin), yaninda, durumda]) {
      expect(edevletYanitOku(sayfa).oneri).toBeNull()
    }
  })

  const PORTAL = `<!doctype html><html><head><title>IMEI Sorgulama</title></head><body>
      <noscript><p class="warningContainer">JavaScript kapalı.</p></noscript>
      <header><a href="/" title="Ana Sayfa"><img src="/logo.png"></a> <a>Kayıp/Çalıntı İhbarı</a></header>
      <div style="display:none"><p class="warningContainer">Oturumunuz 1 dakika içinde kapatılacaktır.</p></div>
      <main><h1>IMEI Sorgulama</h1>
        <p>Telefonunuzun kayıp ya da çalıntı olup olmadığını öğrenebilirsiniz.</p>
        <div class="infoContainer"><span class="icon"></span><div>Sorgulama sonucu aşağıdadır.</div></div>
        <form><input type="hidden" name="token" value="{A-1}"><div class="resultContainer"><h2>Sorgu Sonucu</h2><table>
          <tr><th>IMEI</th><td>356938035643809</td></tr>
          <tr><th>Durum</th><td>IMEI NUMARASI KAYITLI</td></tr>
          <tr><th>Kaynak</th><td>İTHALAT YOLUYLA KAYDEDİLEN IMEI</td></tr>
          <tr><th>Marka / Model</th><td>Marka:APPLE Pazar Adı:iPhone 13 Model Bilgileri:A2633</td></tr>
        </table><input type="submit" value="Yeni Sorgulama"></div></form>
        <div class="infoContainer">Bu hizmet Bilgi Teknolojileri ve İletişim Kurumu işbirliği ile e-Devlet
          Kapısı altyapısı üzerinden sunulmaktadır.</div>
      </main><footer>Türksat tarafından geliştirilmiştir.</footer></body></html>`
  const YERLESIM = `<body><table><tr><td><ul><li><a>Ana Sayfa</a></li></ul></td><td>IMEI Sorgulama<table>
      <tr><td>IMEI</td><td>356938035643809</td></tr><tr><td>Durum</td><td>Kayıtlı</td></tr>
      <tr><td>Kaynak</td><td>Pasaport ile kaydedilen</td></tr></table></td></tr></table></body>`
  it.each([
    [PORTAL, 'import_registered'],
    [YERLESIM, 'passport_registered'],
  ])('loses nothing of a page that would clear a phone: %j', (sayfa, temiz) => {
    expect(edevletYanitOku(sayfa)).toMatchObject({ oneri: temiz, okunmali: false })
    const SUCLAR = [
      'Çalıntı ihbarı nedeniyle haberleşmeye kapatılmıştır',
      '<p>Cihaz blokelidir.</p>',
      '<p>Çalıntı ihbarı <b>mevcuttur.</b></p>',
      '<tr><td></td><td>KAYIP/ÇALINTI İHBARI İLE KAPATILMIŞ</td></tr>',
      '<tr><td colspan="2">Çalıntı</td></tr>',
      '<tr><td>Çalıntı:</td><td><input type="checkbox" checked></td></tr>',
      '<dt>Çalıntı</dt><dd><img src="/1.png" alt="Evet"></dd>',
      '<dt>Çalıntı</dt><dd><i class="tik"></i></dd>',
      '<p>Haberleşme: <input value="KAPALI" disabled></p>',
      '<textarea>Kara listededir</textarea>',
      '<select><option>&Ccedil;al&#305;nt&imath;</option></select>',
      '<span title="Klonlanmıştır">!</span>',
    ]
    const bas = sayfa.indexOf('</noscript>') + 1 || sayfa.indexOf('<body>')
    const yerler = Array.from(sayfa.matchAll(/(?<=>)|(?=<)/g), ({ index }) => index)
    const kacanlar = SUCLAR.flatMap((suc) =>
      yerler
        .filter((yer) => yer > bas && yer <= sayfa.indexOf('</body>'))
        .map((yer) => `${sayfa.slice(0, yer)} ${suc} ${sayfa.slice(yer)}`)
        .filter((suclu) => /_reg/.test(edevletYanitOku(suclu).oneri ?? '')),
    )
    expect(kacanlar).toEqual([])
  })

  it.each([
    '<a ',
    '<div class="errorContainer">',
    '<dt>',
    '<tr><td>',
    '<script>',
    '</div ',
    'klon ',
    'cihazlar ',
    '1.',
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
