export { Sekmeler as default, sekmelerAyarlari as unstable_settings } from '@/shell/kok'
