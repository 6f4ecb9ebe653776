// `npm start`: the app in the browser, with a demonstration shop behind it.
import { spawn, spawnSync } from 'node:child_process'
import { dur, KOK, ORTAM, paketleriKur } from './kurulum.mjs'

paketleriKur()
console.log('Building the app…')
const derleme = spawnSync('expo', ['export', '-p', 'web', '--output-dir', 'dist/web'], {
  cwd: KOK,
  env: { ...ORTAM, CI: '1' },
  encoding: 'utf8',
})
if (derleme.status !== 0) dur(`The app could not be built:\n${derleme.stderr || derleme.stdout}`)

const sunucu = spawn('tsx', ['server/basla.ts', ...process.argv.slice(2)], {
  cwd: KOK,
  env: ORTAM,
  stdio: 'inherit',
})
for (const sinyal of ['SIGINT', 'SIGTERM']) process.on(sinyal, () => sunucu.kill(sinyal))
sunucu.on('exit', (kod) => process.exit(kod ?? 0))
