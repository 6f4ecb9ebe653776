export { stokAnahtari, useStokKatalog, useStokUrunleri } from './sorgular'
