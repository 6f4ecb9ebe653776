import { expect, it } from 'vitest'

// The compiler checks here that both halves of a capability offer the same; the test, that the
// browser's half loads without a browser.
it('loads every browser module under Node', async () => {
  const moduller = Promise.all([
    import('./acilis.web') satisfies Promise<typeof import('./acilis')>,
    import('./baglanti.web') satisfies Promise<typeof import('./baglanti')>,
    import('./bildirim.web') satisfies Promise<typeof import('./bildirim')>,
    import('./dosya.web') satisfies Promise<typeof import('./dosya')>,
    import('./ekran.web') satisfies Promise<typeof import('./ekran')>,
    import('./fisYazici.web') satisfies Promise<typeof import('./fisYazici')>,
    import('./gomuluSayfa.web') satisfies Promise<typeof import('./gomuluSayfa')>,
    import('./guncelleme.web') satisfies Promise<typeof import('./guncelleme')>,
    import('./guvenliDepo.web') satisfies Promise<typeof import('./guvenliDepo')>,
    import('./harita.web') satisfies Promise<typeof import('./harita')>,
    import('./kamera.web') satisfies Promise<typeof import('./kamera')>,
    import('./kimlik.web') satisfies Promise<typeof import('./kimlik')>,
    import('./konum.web') satisfies Promise<typeof import('./konum')>,
    import('./kurulumKaynagi.web') satisfies Promise<typeof import('./kurulumKaynagi')>,
    import('./metinTanima.web') satisfies Promise<typeof import('./metinTanima')>,
    import('./odak.web') satisfies Promise<typeof import('./odak')>,
    import('./pano.web') satisfies Promise<typeof import('./pano')>,
    import('./paylasim.web') satisfies Promise<typeof import('./paylasim')>,
    import('./secici.web') satisfies Promise<typeof import('./secici')>,
    import('./soru.web') satisfies Promise<typeof import('./soru')>,
    import('./tarayici.web') satisfies Promise<typeof import('./tarayici')>,
    import('./titresim.web') satisfies Promise<typeof import('./titresim')>,
    import('./uygulama.web') satisfies Promise<typeof import('./uygulama')>,
    import('./uygulamaDurumu.web') satisfies Promise<typeof import('./uygulamaDurumu')>,
    import('./yazdir.web') satisfies Promise<typeof import('./yazdir')>,
  ])
  await expect(moduller).resolves.toBeDefined()
})
