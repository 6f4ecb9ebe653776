// `npm test`: everything that must hold. Ends with one line that counts what passed and failed.
import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromiumKur, KOK, ORTAM, paketleriKur } from './kurulum.mjs'

paketleriKur()
const ortam = { ...ORTAM, CI: '1', CHROMIUM: chromiumKur(), FORCE_COLOR: '0' }
const raporlar = mkdtempSync(join(tmpdir(), 'deneme-'))
const sayac = { gecen: 0, kalan: 0 }

/** Runs one check and shows its output only when it fails. `say` counts the tests of its report. */
async function dene(ad, komut, say) {
  const baslangic = Date.now()
  const cikti = []
  const [program, ...argumanlar] = komut
  const surec = spawn(program, argumanlar, { cwd: KOK, env: ortam })
  for (const akis of [surec.stdout, surec.stderr]) akis.on('data', (parca) => cikti.push(parca))
  const kod = await new Promise((bitti) => {
    surec.on('error', (hata) => bitti(hata.message))
    surec.on('close', bitti)
  })
  const sonuc = say ? sayimi(say) : { gecen: Number(kod === 0), kalan: 0 }
  const tamam = kod === 0 && sonuc.gecen > 0 && sonuc.kalan === 0
  if (!tamam) {
    // A runner that died, or ran nothing, is a failure too.
    sonuc.kalan ||= 1
    console.log(Buffer.concat(cikti).toString())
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

const rapor = (ad) => join(raporlar, `${ad}.json`)
const oku = (ad) => JSON.parse(readFileSync(rapor(ad), 'utf8'))
const disaAktar = (platform) => [
  'expo',
  'export',
  '-p',
  platform,
  '--output-dir',
  `dist/${platform}`,
]

const [, , , tarayici] = await Promise.all([
  dene('format and lint', ['biome', 'ci', '.']),
  dene('types', ['tsc', '--noEmit']),
  dene(
    'rules and server',
    ['vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile=${rapor('vitest')}`],
    () => {
      const { numPassedTests, numFailedTests } = oku('vitest')
      return { gecen: numPassedTests, kalan: numFailedTests }
    },
  ),
  dene('browser build', disaAktar('web')),
])
await dene('Android bundle', disaAktar('android'))
if (tarayici) {
  ortam.PLAYWRIGHT_JSON_OUTPUT_FILE = rapor('playwright')
  await dene('browser journeys', ['playwright', 'test', '--reporter=list,json'], () => {
    const { expected, unexpected, flaky } = oku('playwright').stats
    return { gecen: expected, kalan: unexpected + flaky }
  })
}

console.log(`${sayac.gecen} passed, ${sayac.kalan} failed`)
process.exit(sayac.kalan ? 1 : 0)
