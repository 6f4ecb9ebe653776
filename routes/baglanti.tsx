export { Baglanti as default } from '@/shell/kok'
