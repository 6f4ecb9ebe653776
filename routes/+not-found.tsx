export { Bulunamadi as default } from '@/shell/kok'
