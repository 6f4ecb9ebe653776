import { it } from 'vitest'
import { sunucuDene } from '@/server/sinama'
import { kasaDoldur } from '@/server/kasa'
it('x', async () => {
  const s = sunucuDene('2026-06-17T13:00:00Z')
  const p = s.kisi('+905321112233')
  const shopId = s.isletme({ sahipId: p.id, moduller: ['stock','daily'] })
  let t = performance.now()
  kasaDoldur(s.db, { shopId, sahipId: p.id }, s.simdi())
  console.log('seed ms', performance.now() - t, s.db.tek('select count(*) n, min(day) a, max(day) b from cash_moves'))
  const iste = (y: string) => p.iste('GET', `/shops/${shopId}${y}`)
  const ay = (await iste('/kasa/ay/2026-05')).govde
  console.log(JSON.stringify({ ...ay, byDay: ay.byDay.slice(0, 5) }, null, 1))
  const gun = (await iste('/kasa/gun/2026-06-17')).govde
  console.log({ ...gun, moves: gun.moves.length }, gun.moves[0])
  console.log((await iste('/kasa/sabit')).govde, (await iste('/daily/today')).govde)
  console.log(s.db.hepsi('select * from cash_closings order by day desc limit 12'))
  // big month
  const k = s.db.tek<{id:string}>(`select id from cash_categories where dir='giris'`)!.id
  s.db.islem(() => { for (let i = 0; i < 5000; i++) s.db.ekle('cash_moves', { id: 'b'+i, shopId, userId: p.id, day: `2026-04-${String(i % 30 + 1).padStart(2,'0')}`, at: `2026-04-01T${i}`, dir:'giris', amount: 100+i, method:'nakit', categoryId: k }) 
   for (let i = 0; i < 300; i++) s.db.ekle('cash_moves', { id: 'g'+i, shopId, userId: p.id, day: `2026-06-17`, at: `2026-06-17T10:00:00.${String(i).padStart(3,'0')}Z`, dir:'giris', amount: 100+i, method:'nakit', categoryId: k }) })
  for (const y of ['/kasa/ay/2026-04', '/kasa/gun/2026-06-17', '/kasa/sabit', '/daily/today', '/kasa/katalog']) {
    await iste(y); t = performance.now(); for (let i=0;i<20;i++) await iste(y)
    console.log(y, ((performance.now() - t)/20).toFixed(2), 'ms')
  }
  s.db.calistir('delete from cash_closings')
  t = performance.now(); await iste('/kasa/gun/2026-06-17'); console.log('no closing', performance.now()-t)
  console.log(s.db.hepsi(`explain query plan SELECT dir, sum(amount) AS amount FROM cash_moves
     WHERE shopId = 'a' AND day > '' AND day <= '9' AND method = 'nakit' AND canceledAt IS NULL GROUP BY dir`))
})
