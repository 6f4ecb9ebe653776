import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

const UYGULAMA = process.env.UYGULAMA ?? 'dist/web'

/** The app is built from these. */
const KAYNAKLAR =
  /^(?:domain|contract|crypto|platform|session|design|ui|features|shell|routes|assets|patches)$|^(?:uygulama\.tsx|app\.json|app\.config\.cjs|metro\.config\.cjs|package-lock\.json)$/

const degisme = (yol: string) => statSync(yol, { throwIfNoEntry: false })?.mtimeMs ?? 0

function dosyalar(yol: string): string[] {
  if (!statSync(yol).isDirectory()) return [yol]
  return readdirSync(yol, { recursive: true, encoding: 'utf8' })
    .filter((ad) => !/\.test\.tsx?$/.test(ad))
    .map((ad) => join(yol, ad))
}

/** Journeys run on the last build. Where the code has changed since, they say nothing about it. */
export default function derlemeYasi() {
  const derleme = degisme(join(UYGULAMA, 'index.html'))
  const yeniler = readdirSync('.')
    .filter((ad) => KAYNAKLAR.test(ad))
    .flatMap(dosyalar)
    .filter((yol) => degisme(yol) > derleme && statSync(yol).isFile())
  if (yeniler.length === 0) return
  console.warn(
    `These journeys run on an old build: ${yeniler[0]} has changed since${yeniler.length > 1 ? `, and ${yeniler.length - 1} more` : ''}. "npm test -- e2e/…" builds the app first.`,
  )
}
