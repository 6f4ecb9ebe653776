// `npm test`: everything that must hold. Ends with one line that counts what passed and failed. With names behind
// it, as in `npm test -- e2e/kasa.spec.ts`, it builds the browser app and runs these journeys alone.
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { calistir, chromiumKur, disaAktar, dur, KOK, paketleriKur } from './kurulum.mjs'

await paketleriKur()
const CHROMIUM = await chromiumKur()
const secilenler = process.argv.slice(2)
if (secilenler.length > 0) {
  const derleme = await disaAktar('web')
  if (derleme.kod !== 0) dur(`The app could not be built:\n${derleme.cikti}`)
  const surec = ['playwright', 'test', ...secilenler]
  const { kod } = await calistir(surec, { env: { CHROMIUM }, stdio: 'inherit' })
  process.exit(kod ?? 1)
}

const sayac = { gecen: 0, kalan: 0 }

/** Waits for one check and shows its output only when it fails. `say` counts the tests it ran. */
async function dene(ad, surec, say) {
  const baslangic = Date.now()
  const { kod, cikti } = await surec
  const sonuc = say ? sayimi(say) : { gecen: Number(kod === 0), kalan: 0 }
  const tamam = kod === 0 && sonuc.gecen > 0 && sonuc.kalan === 0
  if (!tamam) {
    // A runner that died, or ran nothing, is a failure too.
    sonuc.kalan ||= 1
    console.log(cikti)
  }
  sayac.gecen += sonuc.gecen
  sayac.kalan += sonuc.kalan
  const saniye = ((Date.now() - baslangic) / 1000).toFixed(1)
  console.log(`${tamam ? 'ok    ' : 'FAILED'} ${ad} (${saniye} s)`)
  return tamam
}

function sayimi(say) {
  try {
    return say()
  } catch {
    return { gecen: 0, kalan: 0 }
  }
}

/** Where a runner leaves its counts. An earlier run's must not be taken for this one's. */
function rapor(ad) {
  const yol = join(KOK, 'dist', `${ad}.json`)
  rmSync(yol, { force: true })
  return { yol, oku: () => JSON.parse(readFileSync(yol, 'utf8')) }
}

const birimler = rapor('vitest')
const yolculuklar = rapor('playwright')

const tarayiciDerlemesi = dene('browser build', disaAktar('web'))

async function tarayicidaDene() {
  if (!(await tarayiciDerlemesi)) return
  const surec = calistir(['playwright', 'test', '--reporter=list,json'], {
    env: { CHROMIUM, PLAYWRIGHT_JSON_OUTPUT_FILE: yolculuklar.yol },
  })
  await dene('browser journeys', surec, () => {
    const { expected, unexpected, flaky } = yolculuklar.oku().stats
    return { gecen: expected, kalan: unexpected + flaky }
  })
}

async function kurallariDene() {
  const raporla = ['--reporter=default', '--reporter=json', `--outputFile=${birimler.yol}`]
  await dene('rules and server', calistir(['vitest', 'run', '--no-color', ...raporla]), () => {
    const { numPassedTests, numFailedTests } = birimler.oku()
    return { gecen: numPassedTests, kalan: numFailedTests }
  })
  await dene('Android bundle', disaAktar('android'))
  await dene('iPhone bundle', disaAktar('ios'))
  await dene('Android and Xcode projects', telefonProjeleri())
  // Once with small numbers, and their figures count for nothing: only that each still measures.
  if (!(await tarayiciDerlemesi)) return
  const env = { CHROMIUM, KISA_OLCUM: '1' }
  await dene('measures', calistir(['node', 'scripts/olcum.mjs'], { env }))
}

/** Made in a copy, as they would replace what somebody is just building here. */
async function telefonProjeleri() {
  const kopya = mkdtempSync(join(tmpdir(), 'varnocu-'))
  try {
    for (const ad of readdirSync(KOK)) {
      if (/^(\.|node_modules$|dist$|android$|ios$|server$|e2e$)/.test(ad)) continue
      cpSync(join(KOK, ad), join(kopya, ad), { recursive: true })
    }
    symlinkSync(join(KOK, 'node_modules'), join(kopya, 'node_modules'))
    const projeler = await calistir(['expo', 'prebuild', '--no-install'], { cwd: kopya })
    if (projeler.kod !== 0) return projeler
    const izinler = await calistir(['node', 'scripts/magaza/izinler.mjs'], { cwd: kopya })
    if (izinler.kod !== 0) return izinler
    return await calistir(['node', 'scripts/magaza/projeler.mjs'], { cwd: kopya })
  } finally {
    rmSync(kopya, { recursive: true, force: true })
  }
}

await Promise.all([
  tarayicidaDene(),
  kurallariDene(),
  dene('format and lint', calistir(['biome', 'ci', '.'])),
  dene('types', calistir(['tsc', '--noEmit'])),
])
console.log(`${sayac.gecen} passed, ${sayac.kalan} failed`)
process.exit(sayac.kalan ? 1 : 0)
