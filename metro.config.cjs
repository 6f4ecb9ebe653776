const { readFileSync } = require('node:fs')
const { getDefaultConfig } = require('expo/metro-config')
const { dogrudanYol } = require('./scripts/derleme/dogrudan.cjs')

const ayarlar = getDefaultConfig(__dirname)

// A module runs when it is first needed, so the start doesn't wait for screens that nobody opened.
ayarlar.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

// Screens bring only those files of a room that they use.
ayarlar.transformerPath = require.resolve('./scripts/derleme/isci.cjs')
// What an older worker has made is of no use.
ayarlar.cacheVersion = readFileSync(ayarlar.transformerPath, 'utf8')

// The router would bring a whole icon font along, which only its own Android tab bar draws with.
ayarlar.resolver.resolveRequest = (baglam, ad, platform) =>
  platform === 'android' && ad === 'expo-symbols'
    ? { type: 'empty' }
    : baglam.resolveRequest(baglam, dogrudanYol(ad), platform)

// The browser's decoder of barcodes.
ayarlar.resolver.assetExts.push('wasm')

module.exports = ayarlar
