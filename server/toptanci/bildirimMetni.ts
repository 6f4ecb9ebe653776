import { adet, type BildirimMetni, type OlayVerisi, tutar } from '../bildirimVerisi'

/** What the shop owes its wholesalers, late and today. */
export function toptanciPushMetni(veri: OlayVerisi): BildirimMetni {
  const parca = (sayi: number, olan: string, borc: unknown) => {
    const para = Number(borc) > 0 && tutar(borc)
    return sayi ? [`${sayi} toptancıda ${olan}${para ? ` ${para}` : ''}`] : []
  }
  const geciken = adet(veri.late)
  const parcalar = [
    ...parca(geciken, 'vadesi geçen', veri.late_try),
    ...parca(adet(veri.today), 'bugün ödenecek', veri.today_try),
  ]
  return {
    title: geciken ? 'Toptancı borcunun vadesi geçti' : 'Bugün toptancı ödemesi var',
    body: `${parcalar.join(', ') || 'Toptancı defterinde vadesi gelen'} borç var.`,
  }
}
