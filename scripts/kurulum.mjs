// What a checkout needs before anything else can run. Uses only Node itself.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const KOK = fileURLToPath(new URL('..', import.meta.url))

/** The project's own Node and tools come first; Expo must not ask or phone home. */
export const ORTAM = {
  ...process.env,
  PATH: join(KOK, 'node_modules/.bin') + delimiter + process.env.PATH,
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

const calistir = (komut, ...argumanlar) =>
  spawnSync(komut, argumanlar, { cwd: KOK, env: ORTAM, encoding: 'utf8', maxBuffer: 1 << 28 })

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

export function paketleriKur() {
  if (paketlerKurulu()) return
  console.log('Installing packages…')
  const { status, stderr, error } = calistir('npm', 'ci', '--no-audit', '--no-fund')
  if (status === 0) return
  const kod = /npm error code (\S+)/.exec(stderr ?? '')?.[1] ?? error?.message ?? 'npm ci failed'
  const neden = AG_KODLARI.test(kod)
    ? 'the npm registry does not answer.'
    : `${kod}. "npm ci" tells more.`
  dur(`The packages could not be installed: ${neden}`)
}

/** The path of a Chromium, installed when there is none. */
export function chromiumKur() {
  const bul = () => {
    const { CHROMIUM, PATH } = ORTAM
    if (CHROMIUM) return CHROMIUM
    const adlar = ['chromium', 'chromium-browser', 'google-chrome']
    for (const klasor of PATH.split(delimiter)) {
      for (const ad of adlar) if (existsSync(join(klasor, ad))) return join(klasor, ad)
    }
    const { stdout } = calistir(
      'node',
      '-p',
      "require('@playwright/test').chromium.executablePath()",
    )
    return existsSync(stdout.trim()) ? stdout.trim() : undefined
  }
  const hazir = bul()
  if (hazir) return hazir
  console.log('Installing Chromium…')
  const debian = process.getuid?.() === 0 && calistir('apt-get', '--version').status === 0
  if (debian) {
    calistir('apt-get', 'update')
    calistir('apt-get', 'install', '-y', 'chromium')
  }
  if (!bul()) calistir('playwright', 'install', 'chromium')
  return bul() ?? dur('No Chromium found: install one, or name its path in CHROMIUM.')
}
