export {
  MisafirSekmeleri as default,
  misafirSekmeleriAyarlari as unstable_settings,
} from '@/shell/kok'
