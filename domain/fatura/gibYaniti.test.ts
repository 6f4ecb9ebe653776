/*
 * Checks the way from the site's raw bytes to a verdict: the decoding of letters, the sentence
 * picked out of a page, and the result it is classified as. Small pages come first, each with the
 * exact text and verdict expected. A full page with menu, form and help text then has bad news put
 * in at every tag boundary of its body, and none of it may be lost. Last come very long inputs
 * that would make a careless pattern crawl.
 */
import { describe, expect, it } from 'vitest'
import { gibYanitOku, iso88599 } from './gibYaniti'

it('decodes the site’s Turkish letters', () => {
  // Five of the seven bytes are plain Latin letters or Turkish ones from the map; 0xf6 isn't in
  // the map and still gives ö, because ISO 8859-1 bytes equal their Unicode code points.
  expect(iso88599(Uint8Array.from([0x47, 0xdd, 0x42, 0xfd, 0xfe, 0xf6, 0xd0]))).toBe('GİBışöĞ')
})

describe('the answer page', () => {
  // Texts are joined in a fixed order: answer boxes, then scripts, then the sentence found in the
  // page or whatever else there is suspicious. Equal texts count once, so in the first case the
  // box and the alert give a single sentence.
  it.each([
    [
      `<DIV ID="errordiv">Güvenlik kodunu <b>hatalı</b> girdiniz.</DIV>
       <script>alert('Güvenlik kodunu hatalı girdiniz.'); kutu.innerHTML = "İptal\\nO\\'nun";</script>`,
      "Güvenlik kodunu hatalı girdiniz. İptal O'nun",
      'kod_yanlis',
    ],
    [
      '<div id=showSorgusonuc>Fatura sistemde&nbsp;kayıtlıdır</div>',
      'Fatura sistemde kayıtlıdır',
      'bulundu',
    ],
    [
      '<script>"Sorgulanan bir betik!"</script><p>Sorgulanan <i>fatura</i> bulunamamıştır! Son</p>',
      'Sorgulanan fatura bulunamamıştır!',
      'bulunamadi',
    ],
    [
      '<p>Sorgulanan fatura iptal edilmiştir FATURA SORGULAMASINDA</p>',
      'Sorgulanan fatura iptal edilmiştir',
      'iptal',
    ],
    [
      '<p>Sorgulanan fatura sistemde kayıtlıdır! İPTAL EDİLMİŞTİR! Ana sayfa</p>',
      'Sorgulanan fatura sistemde kayıtlıdır! İPTAL EDİLMİŞTİR!',
      'iptal',
    ],
    [
      '<p>Sorgulanan fatura sistemde kayıtlıdır! <b>Bu fatura</b> hükümsüzdür</p>',
      'Sorgulanan fatura sistemde kayıtlıdır! Bu fatura hükümsüzdür',
      'bilinmiyor',
    ],
    // What isn't on the page, or only might be.
    [
      `<!-- <div id="errordiv">Fatura sistemde kayıtlıdır</div> -->
       <script>// alert("Fatura sistemde kayıtlıdır")
       var kutu = '<div id="errordiv">Fatura sistemde kayıtlıdır</div>'
       if (kod == 1) alert("Fatura sistemde kayıtlıdır"); else { alert("Fatura sistemde kayıtlıdır") }
       function goster() { if (kod) {} alert("Fatura sistemde kayıtlıdır") }</script>`,
      null,
      'bilinmiyor',
    ],
    [
      `<script><!--
       function denetle() { alert("Güvenlik kodu hatalı") }
       window.onload = function () { kutu.innerHTML = "Fatura sistemde <b>kayıtlıdır</b>" }
       //--></script>`,
      'Fatura sistemde kayıtlıdır',
      'bulundu',
    ],
    // Written by functions of its own: one is called, the other only checks the form.
    [
      `<body onload="baslat()"><script>
       function baslat() { if (!kutu) { return } sonuc() }
       function sonuc() { kutu.innerHTML = "Fatura iptal edilmiştir" }
       function denetle() { alert("Güvenlik kodu hatalı") }
       form.onsubmit = denetle</script>`,
      'Fatura iptal edilmiştir',
      'iptal',
    ],
    [
      `<script>function goster(metin) { kutu.innerHTML = metin } goster("Fatura iptal edilmiştir")</script>`,
      'Fatura iptal edilmiştir',
      'iptal',
    ],
    [
      '<script>kutu.innerHTML = "Fatura " + no + " sistemde kayıtlıdır." + "<p>İptal edilmiştir</p>"</script>',
      'Fatura sistemde kayıtlıdır. İptal edilmiştir',
      'iptal',
    ],
    [
      `<div id="errordiv">Fatura sistemde kayıtlıdır</div><script>$('#not').text('Hükümsüzdür')</script>`,
      'Fatura sistemde kayıtlıdır Hükümsüzdür',
      'bilinmiyor',
    ],
    [
      '<p>Sorgulanan fatura sistemde kayıtlıdır!</p><table><tr><td>İPTAL</td></tr></table>',
      'Sorgulanan fatura sistemde kayıtlıdır! İPTAL',
      'iptal',
    ],
    [
      '<div id="errordiv">Fatura sistemde kayıtlıdır</div><p>Fatura sistemde kayıtlı değildir</p>',
      'Fatura sistemde kayıtlıdır Fatura sistemde kayıtlı değildir',
      'bilinmiyor',
    ],
    ['<p>Bakım</p>', null, 'bilinmiyor'],
    ['', null, 'bilinmiyor'],
  ])('%j', (html, metin, sonuc) => {
    // Both fields are compared whole, so a stray word in metin fails a case even when the verdict
    // is right. With nothing found, metin is null and the verdict is bilinmiyor, not bulunamadi.
    expect(gibYanitOku(html)).toEqual({ metin, sonuc })
  })

  // A whole page around one answer, full of harmless words that resemble bad news: a menu entry
  // and a reset button that say "İptal", and help text about cancelled invoices. None of them may
  // spoil a found invoice.
  const formlu = (
    cevap: string,
  ) => `<html><body><ul><li><a>Ana Sayfa</a></li><li><a>İptal/İtiraz İşlemleri</a></li></ul>
      <h2>e-ARŞİV FATURA SORGULAMA</h2>${cevap}
      <form><input type="hidden" name="imageID" value="7"><table><tr><td>Fatura No</td><td><input name="FATURAID"></td></tr>
      <tr><td>Güvenlik Kodu</td><td><img src="?cfimg=1"><input name="captcha_code"></td></tr></table><input type="submit" value="Gönder"><input type="reset" value="İptal"></form>
      <p>FATURA SORGULAMASINDA: Ödenecek tutar kuruşuyla girilmelidir. Satıcının iptal edilen faturaları görüntülenmez. Faturanın iptal edilip edilmediğini sorgulayabilirsiniz. Sorgulama için üyelik gerekmemektedir.</p>
      <footer>© Gelir İdaresi Başkanlığı. Bu sayfa 2014 yılında hazırlanmıştır.</footer></body></html>`
  it.each([
    '<div id="errordiv">Sorgulanan fatura sistemde kayıtlıdır!</div>',
    '<div id="errordiv"></div><table id="showSorgusonuc"><tr><td>Fatura Durumu</td><td>Kayıtlıdır</td></tr></table>',
    '<p>Sorgulanan fatura, D&amp;R tarafından Başkanlığımıza ulaştırılmıştır!</p>',
    '<script>kutu.innerHTML = "Fatura sistemde <b>kayıtlıdır</b>"</script>',
  ])('loses nothing of a page that finds an invoice by %j', (cevap) => {
    const sayfa = formlu(cevap)
    // Has to hold before the search below: if the untouched page weren't found, no altered page
    // would be either, and the empty list would prove nothing.
    expect(gibYanitOku(sayfa).sonuc).toBe('bulundu')
    // Bad news in the shapes a page can give it: bare sentences, table cells, a ticked box, and
    // the alt, value and title attributes. Any verdict but bulundu is accepted for them.
    const SUCLAR = [
      'Ancak geçersiz kılınmıştır.',
      '<p>Fatura hükümsüzdür.</p>',
      '<p>Tutar farklıdır.</p>',
      '<p>Ancak kayıt hatalıdır.</p>',
      '<p>Fatura tarihi tutmuyor.</p>',
      '<p>Bu sonuç önceki sorgunuza aittir.</p>',
      '<tr><td>İptal</td><td><img src=/1.png alt=Evet></td></tr>',
      '<p>İptal: <input type=checkbox checked></p>',
      "<input value='İPTAL EDİLDİ'>",
      "<span title='Sahte belge'>!</span>",
    ]
    // Matches of no width, so just their positions count: after each ">" and before each "<". The
    // spots right after the opening script tag and right before the closing one are left out,
    // since text there would be code and not page.
    const yerler = Array.from(
      sayfa.matchAll(/(?<=>)(?!kutu)|(?=<)(?!<\/script)/g),
      ({ index }) => index,
    )
    // Keeps the altered pages that are still read as found, so a failure prints the very page that
    // let the bad news through. The bounds keep the insertions inside the body.
    const kacanlar = SUCLAR.flatMap((suc) =>
      yerler
        .filter((yer) => yer > sayfa.indexOf('<body') && yer <= sayfa.indexOf('</body'))
        .map((yer) => `${sayfa.slice(0, yer)} ${suc} ${sayfa.slice(yer)}`)
        .filter((suclu) => gibYanitOku(suclu).sonuc === 'bulundu'),
    )
    expect(kacanlar).toEqual([])
  })

  it.each([
    ['<div id="errordiv">', ''],
    ['alert("\\', ''],
    ["innerHTML='\\'", ''],
    ['Sorgulanan ', ''],
    ['<script>', ''],
    [' ', '<script>'],
    ['bir ', '<div id="errordiv">'],
    ['ADA ', '<div id="errordiv">'],
  ])(
    'can’t be made to stall by half a million letters of %j',
    (parca, bas) => {
      // The repeat count is cut to a whole number: 'ADA ' goes in 125,000 times, 'Sorgulanan '
      // 45,454 times. Each part keeps offering a pattern a new place to start without ever
      // completing it, and quadratic work on that would exceed the limit of 10,000 milliseconds.
      const sayfa = `${bas}${parca.repeat(500_000 / parca.length)}</div>`
      expect(gibYanitOku(sayfa).sonuc).toBe('bilinmiyor')
    },
    10_000,
  )
})
