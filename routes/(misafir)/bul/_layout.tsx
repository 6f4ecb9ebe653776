export { SekmeYigini as default, sekmeYiginiAyarlari as unstable_settings } from '@/shell/kok'
