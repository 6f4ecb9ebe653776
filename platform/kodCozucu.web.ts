import { Asset } from 'expo-asset'
// The detector's package brings this one along; that of another version wouldn't fit.
import cozucu from 'zxing-wasm/reader/zxing_reader.wasm'

/** Has the decoder come with the app. Left to itself it would be fetched from a public address. */
export async function cozucuyuHazirla(): Promise<void> {
  const { prepareZXingModule } = await import('barcode-detector')
  prepareZXingModule({ overrides: { locateFile: () => Asset.fromModule(cozucu).uri } })
}
