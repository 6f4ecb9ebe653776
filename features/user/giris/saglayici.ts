import type { Saglayici } from '@/domain'

export const SAGLAYICILAR = ['google', 'apple'] as const satisfies readonly Saglayici[]

export const SAGLAYICI_ADI: Record<Saglayici, string> = { google: 'Google', apple: 'Apple' }

/** Where a provider's page leads back to the app. */
export const GIRIS_DONUSU = 'varnocu://oauth'

/** Reads the return address: the one-time code, or why there is none. An empty text says nothing. */
export function donusuOku(
  adres: string,
  saglayici: Saglayici,
): { kod: string } | { neden: string } {
  const sorgu = new URL(adres).searchParams
  const kod = sorgu.get('kod')
  return kod ? { kod } : { neden: nedenMetni(sorgu.get('hata'), SAGLAYICI_ADI[saglayici]) }
}

function nedenMetni(hata: string | null, ad: string): string {
  switch (hata) {
    case 'iptal':
      return ''
    case 'eposta_gerekli':
      return `${ad} hesabınızın e-posta adresi doğrulanmış olarak gelmedi. Telefonla ya da e-postayla girin.`
    case 'hesap_kapali':
      return 'Bu hesap kapatılmış.'
    default:
      return `${ad} ile giriş tamamlanamadı. Yeniden deneyin.`
  }
}
