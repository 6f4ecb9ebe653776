export { Kok as default, kokAyarlari as unstable_settings } from '@/shell/kok'
