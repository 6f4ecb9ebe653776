// `npm start`: the app in the browser, with a demonstration shop behind it.
import { calistir, chromiumBul, disaAktar, dur, paketleriKur } from './kurulum.mjs'

await paketleriKur()
console.log('Building the app…')
const derleme = await disaAktar('web')
if (derleme.kod !== 0) dur(`The app could not be built:\n${derleme.cikti}`)

const sunucu = ['node', '--import', 'tsx', 'server/basla.ts', ...process.argv.slice(2)]
const { kod } = await calistir(sunucu, {
  env: { CHROMIUM: await chromiumBul() },
  stdio: 'inherit',
})
process.exit(kod ?? 1)
