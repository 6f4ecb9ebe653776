/**
 * The page that a customer signs on. Asked with "oku", it answers with the signature, a PNG as a data
 * address, or with an empty text when nobody has signed. "temizle" empties it. It says "basladi" whenever
 * a stroke begins.
 */
export const IMZA_SAYFASI = `<!doctype html>
<html lang="tr">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; script-src 'unsafe-inline'; style-src 'unsafe-inline'">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<title>İmza</title>
<style>
html, body { background: #ffffff; height: 100%; margin: 0; overflow: hidden }
canvas {
  cursor: crosshair; display: block; height: 100%; touch-action: none; width: 100%;
  -webkit-touch-callout: none; -webkit-user-select: none; user-select: none;
}
</style>
</head>
<body>
<canvas></canvas>
<script>
const KALEM = 3
// Sharp on paper, where a signature is a centimetre high, and small enough to travel with each document.
const RESIM_OLCEGI = 2
const EN_BUYUK_RESIM = { en: 900, boy: 240 }
// A mere dot isn't to be shown as large as a signature.
const EN_KUCUK_ALAN = { en: 120, boy: 40 }
// Whoever opened this page with a double tap touches it, too, but hasn't begun to sign.
const CIFT_DOKUNUS_MS = 300

const tuval = document.querySelector('canvas')
const kalem = tuval.getContext('2d')
const soyle = (mesaj) => ReactNativeWebView.postMessage(mesaj)

// Each a list of points.
let cizgiler = []
let cizenParmak = null
// Where the points show on the surface, which may have become smaller since they were drawn.
let gorunum = { olcek: 1, x: 0, y: 0 }

// What a point adds to its stroke: a curve that ends halfway to it, so that corners become round.
function parcaCiz(kalem, cizgi, sira) {
  const son = cizgi[sira]
  const onceki = cizgi[sira - 1] ?? son
  const dahaOnceki = cizgi[sira - 2] ?? onceki
  kalem.beginPath()
  kalem.moveTo((dahaOnceki.x + onceki.x) / 2, (dahaOnceki.y + onceki.y) / 2)
  // Without any length it would not be drawn, and no dot would be.
  const x = (onceki.x + son.x) / 2 + 0.01
  kalem.quadraticCurveTo(onceki.x, onceki.y, x, (onceki.y + son.y) / 2)
  kalem.stroke()
}

function hepsiniCiz(kalem, { olcek, x, y }) {
  kalem.fillStyle = '#ffffff'
  kalem.fillRect(0, 0, kalem.canvas.width, kalem.canvas.height)
  kalem.setTransform(olcek, 0, 0, olcek, x, y)
  kalem.strokeStyle = '#111111'
  kalem.lineCap = 'round'
  kalem.lineWidth = KALEM
  for (const cizgi of cizgiler) cizgi.forEach((_, sira) => parcaCiz(kalem, cizgi, sira))
}

// The box around all strokes.
function cizilenAlan() {
  const uc = (sec, eksen) =>
    cizgiler.flat().reduce((uc, nokta) => sec(uc, nokta[eksen]), sec === Math.min ? Infinity : -Infinity)
  const x = uc(Math.min, 'x') - KALEM
  const y = uc(Math.min, 'y') - KALEM
  return { x, y, en: uc(Math.max, 'x') + KALEM - x, boy: uc(Math.max, 'y') + KALEM - y }
}

// Turning the phone keeps every stroke in sight.
function sigdir(en, boy) {
  const alan = cizilenAlan()
  const sigar =
    Math.min(alan.x, alan.y) >= -KALEM &&
    alan.x + alan.en <= en + KALEM &&
    alan.y + alan.boy <= boy + KALEM
  if (cizgiler.length === 0 || sigar) return { olcek: 1, x: 0, y: 0 }
  const olcek = Math.min(1, en / alan.en, boy / alan.boy)
  return {
    olcek,
    x: (en - alan.en * olcek) / 2 - alan.x * olcek,
    y: (boy - alan.boy * olcek) / 2 - alan.y * olcek,
  }
}

function yenidenCiz() {
  const { clientWidth, clientHeight } = tuval
  const yogunluk = devicePixelRatio
  tuval.width = clientWidth * yogunluk
  tuval.height = clientHeight * yogunluk
  gorunum = sigdir(clientWidth, clientHeight)
  const { olcek, x, y } = gorunum
  hepsiniCiz(kalem, { olcek: olcek * yogunluk, x: x * yogunluk, y: y * yogunluk })
}

function resim() {
  const alan = cizilenAlan()
  const en = Math.max(alan.en, EN_KUCUK_ALAN.en)
  const boy = Math.max(alan.boy, EN_KUCUK_ALAN.boy)
  const olcek = Math.min(RESIM_OLCEGI, EN_BUYUK_RESIM.en / en, EN_BUYUK_RESIM.boy / boy)
  const kagit = document.createElement('canvas')
  kagit.width = en * olcek
  kagit.height = boy * olcek
  hepsiniCiz(kagit.getContext('2d'), {
    olcek,
    x: ((en - alan.en) / 2 - alan.x) * olcek,
    y: ((boy - alan.boy) / 2 - alan.y) * olcek,
  })
  return kagit.toDataURL('image/png')
}

function noktaEkle({ clientX, clientY }) {
  // Nobody sees what is drawn beside the surface.
  if (clientX < 0 || clientY < 0 || clientX > innerWidth || clientY > innerHeight) return
  const cizgi = cizgiler.at(-1)
  cizgi.push({
    x: (clientX - gorunum.x) / gorunum.olcek,
    y: (clientY - gorunum.y) / gorunum.olcek,
  })
  parcaCiz(kalem, cizgi, cizgi.length - 1)
}

tuval.addEventListener('pointerdown', (olay) => {
  if (!olay.isPrimary || olay.button !== 0 || olay.timeStamp < CIFT_DOKUNUS_MS) return
  tuval.setPointerCapture(olay.pointerId)
  cizenParmak = olay.pointerId
  cizgiler.push([])
  noktaEkle(olay)
  soyle('basladi')
})
tuval.addEventListener('pointermove', (olay) => {
  if (olay.pointerId !== cizenParmak) return
  const aradakiler = olay.getCoalescedEvents?.() ?? []
  for (const an of aradakiler.length > 0 ? aradakiler : [olay]) noktaEkle(an)
})
for (const son of ['pointerup', 'pointercancel']) {
  tuval.addEventListener(son, (olay) => {
    if (olay.pointerId !== cizenParmak) return
    cizenParmak = null
    // The curve ends halfway to the last point; the same point again takes it there.
    const cizgi = cizgiler.at(-1)
    cizgi.push(cizgi.at(-1))
    parcaCiz(kalem, cizgi, cizgi.length - 1)
  })
}
// Or a long press would select, and show the phone's magnifying glass.
tuval.addEventListener('touchstart', (olay) => olay.preventDefault())

addEventListener('message', ({ data }) => {
  if (data === 'oku') soyle(cizgiler.length > 0 ? resim() : '')
  if (data !== 'temizle') return
  cizgiler = []
  cizenParmak = null
  yenidenCiz()
})
new ResizeObserver(yenidenCiz).observe(tuval)
</script>
</body>
</html>`
