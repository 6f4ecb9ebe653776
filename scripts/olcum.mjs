// `npm run olcum`: medians and ratios, so that a slow-down is seen. It never passes or fails. Names pick some:
// `npm run olcum -- ilkEkran`.
import { chromiumKur, KOK, paketleriKur } from './kurulum.mjs'

await paketleriKur()
process.env.CHROMIUM = await chromiumKur()
const { runnerImport } = await import('vite')
const { module } = await runnerImport('./scripts/olcumler.ts', {
  resolve: { alias: { '@/': KOK }, extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js'] },
})
await module.olc(process.argv.slice(2))
process.exit()
