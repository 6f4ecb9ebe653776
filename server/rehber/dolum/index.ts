// The rules that fill the directory from outside records. Nothing here asks the network or the clock.
export * from './aramalar'
export * from './detay'
export * from './disKayit'
export { cleanEmails } from './eposta'
export { resolveIlIlce } from './ilIlce'
export { IL_ILCELERI } from './ilIlceleri'
export * from './tarama'
export { varnocuMu } from './telefoncu'
