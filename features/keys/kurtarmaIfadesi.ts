/** What the screens of the recovery phrase say, and the rules that go with it. */
import { normalizeWord } from '@/crypto'

/** How long the phrase stays on screen before the user may go on. */
export const RECOVERY_REVEAL_WAIT_SEC = 20
/** Tries at typing the shown phrase back. */
export const RECOVERY_CHECK_ATTEMPTS = 3

/** The owner confirms these one by one before the phrase is shown. */
export const RECOVERY_WARNINGS = [
  'Bu 12 kelime verilerimin tek yedeği.',
  'Kaybedersem, uygulama sağlayıcısı dahil kimse verilerimi kurtaramaz.',
  'Kelimeleri kimseyle paylaşmayacağım, fotoğrafını veya ekran görüntüsünü almayacağım.',
] as const

export const RECOVERY_SUPPORT_NOTICE =
  'Destek ekibi kasa anahtarınızı asla istemez. Kimseyle paylaşmayın.'

/** Shows on the phone some days after a phrase was written down. */
export const KEY_CARD_REMINDER = {
  gun: 7,
  baslik: 'Anahtar kartınız yerinde mi?',
  metin:
    'Kasa anahtarınızı yazdığınız kart sakladığınız yerde mi? Bir bakın; kaybettiyseniz Şifreleme ekranından yenileyin.',
} as const

/** Marks each word of the phrase as typed rightly or wrongly. */
export function yazilanlariIsaretle(
  yazilanlar: readonly string[],
  ifade: readonly string[],
): ('dogru' | 'yanlis')[] {
  return ifade.map((kelime, sira) =>
    normalizeWord(yazilanlar[sira] ?? '') === kelime ? 'dogru' : 'yanlis',
  )
}

export const SIFRELEME_BASLIK = 'Belge içeriğini biz bile göremeyiz.'

export const SIFRELEME_ADIMLARI = [
  {
    id: 'telefon',
    baslik: 'Telefonunuz',
    metin: 'Belge burada yazılır ve kilitlenir. Anahtar yalnız sizde.',
  },
  {
    id: 'sunucu',
    baslik: 'Sunucu',
    metin: 'Yalnız kilitli hâli saklanır. Biz dahil kimse açamaz.',
  },
  {
    id: 'cihaz',
    baslik: 'Sizin cihazlarınız',
    metin: 'Aynı anahtarla açılır. Kasa anahtarı (12 kelime) yedeğinizdir.',
  },
] as const

const yerler = Array.from(
  { length: 12 },
  (_, sira) => `<div class="yer"><b>${sira + 1}.</b><span></span></div>`,
).join('')

/** A card to print and fill in by hand: the words themselves never reach the printer. */
export const RECOVERY_CARD_HTML = `<!doctype html>
<html lang="tr">
<head>
<meta charset="utf-8">
<title>Kasa anahtarı kartı</title>
<style>
  body { color: #1c1c1e; font-family: system-ui, sans-serif; margin: 0; padding: 32px }
  h1 { font-size: 20px; font-weight: bold; margin: 0 0 8px }
  p { color: #6e6e73; font-size: 12px; margin: 0 0 24px }
  .kart { column-gap: 32px; display: grid; grid-template-columns: 1fr 1fr; row-gap: 18px }
  .yer { align-items: flex-end; display: flex; font-size: 14px; gap: 8px }
  .yer b { min-width: 24px }
  .yer span { border-bottom: 1px solid #b0b0b5; flex: 1; height: 22px }
</style>
</head>
<body>
<h1>varnocu kasa anahtarı kartı</h1>
<p>Kelimeleri uygulamadaki sırayla elle yazın. Kartı kimseye göstermeyin, fotoğrafını çekmeyin. Destek ekibi bu kelimeleri asla istemez.</p>
<div class="kart">${yerler}</div>
</body>
</html>
`
