// What a checkout needs before anything else can run. Uses only Node itself.
import { spawn } from 'node:child_process'
import { existsSync, readFileSync, renameSync, rmSync } from 'node:fs'
import { constants } from 'node:os'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const KOK = fileURLToPath(new URL('..', import.meta.url))

/** The project's own Node and tools come first; Expo must not ask or phone home. */
const ORTAM = {
  ...process.env,
  PATH: join(KOK, 'node_modules/.bin') + delimiter + process.env.PATH,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  DEBIAN_FRONTEND: 'noninteractive',
}

const AG_KODLARI = /^(ECONN|ENOTFOUND|ETIMEDOUT|EAI_AGAIN|ERR_SOCKET|FETCH_ERROR)/

/** Ends the run with one sentence. */
export function dur(cumle) {
  console.error(cumle)
  process.exit(1)
}

const surenler = new Set()

/** Runs a tool to its end and gives what it wrote. It never outlives this process. */
export function calistir([program, ...argumanlar], { env, ...ayar } = {}) {
  const surec = spawn(program, argumanlar, { cwd: KOK, env: { ...ORTAM, ...env }, ...ayar })
  surenler.add(surec)
  const parcalar = []
  for (const akis of [surec.stdout, surec.stderr]) akis?.on('data', (yeni) => parcalar.push(yeni))
  return new Promise((bitti) => {
    const bitir = (kod, hata = '') => {
      surenler.delete(surec)
      bitti({ kod, cikti: Buffer.concat(parcalar) + hata })
    }
    surec.on('error', (hata) => bitir(null, hata.message))
    surec.on('close', (kod) => bitir(kod))
  })
}

// Asked politely, npm would go on tidying up in the way of the next run.
process.on('exit', () => {
  for (const surec of surenler) surec.kill('SIGKILL')
})
for (const sinyal of ['SIGINT', 'SIGTERM']) {
  process.on(sinyal, () => process.exit(128 + constants.signals[sinyal]))
}
// Whoever stops npm stops the shell between it and this process, which tells nobody.
const baslatan = process.ppid
setInterval(() => process.ppid === baslatan || process.exit(1), 1000).unref()

/** The browser build seals evidence photos for the local back office. Phones never get its key. */
const { publicKey } = JSON.parse(readFileSync(join(KOK, 'server/imei/kanitAnahtari.json'), 'utf8'))
const TARAYICI = {
  EXPO_PUBLIC_ADMIN_EVIDENCE_PUBLIC_KEY: publicKey,
  // The example's, as the local server writes it.
  EXPO_PUBLIC_SITE_ADRESI: '',
}

/** Builds beside the build that is there, which a server may just be showing, and then takes its place. */
export async function disaAktar(platform) {
  const hedef = join(KOK, 'dist', platform)
  const [yeni, eski] = ['yeni', 'eski'].map((ad) => `${hedef}.${ad}-${process.pid}`)
  const temizle = () => {
    for (const klasor of [yeni, eski]) rmSync(klasor, { recursive: true, force: true })
  }
  process.once('exit', temizle)
  const sonuc = await calistir(['expo', 'export', '-p', platform, '--output-dir', yeni], {
    env: platform === 'web' ? TARAYICI : undefined,
  })
  if (sonuc.kod === 0) {
    if (existsSync(hedef)) renameSync(hedef, eski)
    renameSync(yeni, hedef)
  }
  temizle()
  return sonuc
}

/** npm writes its own list of what is installed last, so a broken install never counts. */
function paketlerKurulu() {
  const paketler = (yol) => JSON.parse(readFileSync(join(KOK, yol), 'utf8')).packages
  try {
    const kurulu = paketler('node_modules/.package-lock.json')
    return Object.entries(paketler('package-lock.json')).every(
      ([yol, { version, optional }]) => !yol || optional || kurulu[yol]?.version === version,
    )
  } catch {
    return false
  }
}

/** `npm install <package>` makes no patches, and a patch may have come after the packages. */
async function yamala() {
  const { kod, cikti } = await calistir(['patch-package', '--error-on-fail'])
  if (kod === 0) return
  const yama = /\S+\.patch\b/.exec(cikti)?.[0] ?? 'A patch'
  dur(
    `${yama} doesn't fit the installed package. Run "npm ci"; if it fails too, renew the patch as the README says.`,
  )
}

export async function paketleriKur() {
  if (paketlerKurulu()) return yamala()
  console.log('Installing packages…')
  const { kod, cikti } = await calistir(['npm', 'ci', '--no-audit', '--no-fund'])
  if (kod === 0) return
  const hata = /npm error code (\S+)/.exec(cikti)?.[1] ?? 'npm failed'
  const neden = AG_KODLARI.test(hata)
    ? 'the npm registry does not answer.'
    : `${hata}. "npm ci" tells more.`
  dur(`The packages could not be installed: ${neden}`)
}

/** A Chromium without windows. Journeys take a third less with it than with a whole browser. */
const PENCERESIZ = 'chromium-headless-shell'

/** The path of a Chromium that this machine has. */
export async function chromiumBul() {
  const { CHROMIUM, PATH } = ORTAM
  if (CHROMIUM) return CHROMIUM
  const adlar = [PENCERESIZ, 'chromium', 'chromium-browser', 'google-chrome']
  const yollar = PATH.split(delimiter).flatMap((klasor) => adlar.map((ad) => join(klasor, ad)))
  const { chromium } = await import('@playwright/test')
  return [...yollar, chromium.executablePath()].find((yol) => existsSync(yol))
}

export async function chromiumKur() {
  const hazir = await chromiumBul()
  const kurabilir = process.getuid?.() === 0
  if (hazir && (ORTAM.CHROMIUM || hazir.endsWith(PENCERESIZ) || !kurabilir)) return hazir
  console.log('Installing Chromium…')
  if (kurabilir && (await calistir(['apt-get', 'update'])).kod === 0) {
    const { kod } = await calistir(['apt-get', 'install', '-y', PENCERESIZ])
    // Not every Debian has it.
    if (kod !== 0 && !hazir) await calistir(['apt-get', 'install', '-y', 'chromium'])
  }
  if (!(await chromiumBul())) await calistir(['playwright', 'install', 'chromium'])
  return (
    (await chromiumBul()) ?? dur('No Chromium found: install one, or name its path in CHROMIUM.')
  )
}
