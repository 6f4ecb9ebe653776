// `npm start`: the app in the browser, with a demonstration shop behind it.
import { calistir, chromiumBul, disaAktar, dur, paketleriKur } from './kurulum.mjs'

const sunucu = ['node', '--import', 'tsx', 'server/basla.ts', ...process.argv.slice(2)]

await paketleriKur()
// Nobody waits for a build only to hear that the server can't start.
const bakis = await calistir(sunucu, { env: { YALNIZ_BAK: '1' }, stdio: 'inherit' })
if (bakis.kod !== 0) process.exit(bakis.kod ?? 1)
console.log('Building the app…')
const derleme = await disaAktar('web')
if (derleme.kod !== 0) dur(`The app could not be built:\n${derleme.cikti}`)

const { kod } = await calistir(sunucu, {
  env: { CHROMIUM: await chromiumBul() },
  stdio: 'inherit',
})
process.exit(kod ?? 1)
