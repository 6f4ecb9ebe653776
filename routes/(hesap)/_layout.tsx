export { HesapYigini as default, hesapYiginiAyarlari as unstable_settings } from '@/shell/kok'
