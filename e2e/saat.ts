/**
 * Every journey begins at this moment, whatever the hour and the day on which it runs, so that no midnight passes
 * over it by chance. `AN=2028-02-29T23:59:50+03:00 npx playwright test` begins all of them at another one.
 */
export const BASLANGIC = Date.parse(process.env.AN ?? '2027-01-13T14:20:00+03:00')

/** This computer's own time, which `Date` doesn't tell during a journey. */
export const gercekAn = () => Math.round(performance.timeOrigin + performance.now())

/** From now on `Date` is so far ahead, here or in a browser's page. Asked again, it forgets what it was told before. */
export function saatiKaydir(fark: number) {
  const { asil = Date } = Date as DateConstructor & { asil?: DateConstructor }
  const simdi = () => asil.now() + fark
  globalThis.Date = new Proxy(asil, {
    construct: (Tarih, parcalar, tur) =>
      Reflect.construct(Tarih, parcalar.length ? parcalar : [simdi()], tur),
    get: (Tarih, ad) => (ad === 'now' ? simdi : ad === 'asil' ? asil : Reflect.get(Tarih, ad)),
  })
}
