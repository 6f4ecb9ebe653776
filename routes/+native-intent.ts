export { baglantiYolu as redirectSystemPath } from '@/shell/kok/baglantiYolu'
