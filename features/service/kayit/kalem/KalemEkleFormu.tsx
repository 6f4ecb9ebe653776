import { useEffect, useEffectEvent } from 'react'
import {
  BOS_KALEM_FORMU,
  fmtTry,
  kalemFormuDenetle,
  kalemSatirTutari,
  type ServisKalemi,
  type ServisKaydi,
} from '@/domain'
import { useKurluDenetim } from '@/features/market'
import type { Nobet } from '@/features/records'
import { Alan, Dugme, duyur, FormHatasi, Kart } from '@/ui'
import { FiyatListesinden } from '../../fiyat/FiyatListesinden'
import { useFiyattanEkle } from '../../fiyat/sorgular'
import { KalemTuruSecimi } from '../../KalemTuruSecimi'
import { kurNotu } from '../../kurNotu'
import { useKalemGonderici } from '../../useKalemGonderici'
import { useUcretliForm } from '../../useUcretliForm'
import { Stoktan } from './Stoktan'
import { useKalemEkle, useStoktanEkle } from './sorgular'

const ALANLAR = ['ad', 'adet', 'ucret', 'maliyet'] as const

const SUNUCU_ADLARI = {
  ad: 'label',
  adet: 'qty',
  // A price is refused for want of a rate as well.
  ucret: ['unitPriceTry', 'usdTry'],
  maliyet: 'unitCostTry',
} as const

type Props = {
  kayit: ServisKaydi
  sahip: boolean
  nobet: Nobet
  /**
   * Closes the form. The note says what the user has to know besides. Called also once the repair was closed meanwhile,
   * and the form has gone: so each write is waited for, and has no callback.
   */
  bitti: (not?: string) => void
  /** Says something of the bill, also once the form is closed. */
  haberVer: (not: string) => void
  /** Hears whether an item is on its way: closed meanwhile, the form couldn't say why it was refused. */
  ekleniyor: (mesgul: boolean) => void
}

export function KalemEkleFormu({ kayit, sahip, nobet, bitti, haberVer, ekleniyor }: Props) {
  const { kur, bekleme, denetle } = useKurluDenetim()
  const gonderici = useKalemGonderici(kayit.id, nobet, ({ label, unitPriceTry }) =>
    haberVer(`${label} fiyatı bu arada değişmiş; hesaba ${fmtTry(unitPriceTry)} yazıldı.`),
  )
  const ekleme = useKalemEkle(gonderici, kayit.id)
  const listeden = useFiyattanEkle(gonderici, kayit.id, kur.data?.usdTry)
  const stoktan = useStoktanEkle(gonderici, kayit.id, kur.data?.usdTry)
  const mesgul = [bekleme, ekleme, listeden, stoktan].some(({ isPending }) => isPending)
  const bildir = useEffectEvent(ekleniyor)
  useEffect(() => {
    bildir(mesgul)
    return () => bildir(false)
  }, [mesgul])
  const { form, formHatasi, parca, turSec, alan, hatalariGoster } = useUcretliForm({
    baslangic: BOS_KALEM_FORMU,
    alanlar: ALANLAR,
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: ekleme.error,
    kaydet: ekle,
  })

  async function ekle() {
    const denetim = await denetle((usdTry) => kalemFormuDenetle(form, usdTry))
    hatalariGoster(denetim.ok ? {} : denetim.hatalar)
    if (denetim.ok) await ekleme.mutateAsync(denetim.govde).then(eklendi, () => {})
  }

  function eklendi(onceki: ServisKalemi | null) {
    if (!onceki) duyur('Kalem eklendi')
    bitti(
      onceki
        ? `İlk denemeniz eklenmiş: ${onceki.label}, ${fmtTry(kalemSatirTutari(onceki))}. Sonradan değiştirdikleriniz eklenmedi.`
        : undefined,
    )
  }

  return (
    <Kart testID="kalem-formu">
      <FiyatListesinden
        ekleme={listeden}
        eklendi={eklendi}
        kayit={kayit}
        kur={kur}
        mesgul={mesgul}
      />
      <Stoktan alindi={bitti} alma={stoktan} eklendi={eklendi} kur={kur} mesgul={mesgul} />
      <KalemTuruSecimi deger={form.tur} sec={turSec} testID="kalem-tur" />
      <Alan
        {...alan('ad')}
        etiket="Kalem adı"
        ipucu="Ör. Ekran, Batarya değişimi, İşçilik. Müşteri fiyat onayında ve teslim tutanağında görür."
        maxLength={80}
        testID="kalem-ad"
      />
      <Alan
        {...alan('adet')}
        etiket="Adet"
        keyboardType="number-pad"
        maxLength={3}
        testID="kalem-adet"
      />
      <Alan
        {...alan('ucret')}
        etiket="Birim ücret"
        ipucu={kurNotu(kur, 'Döviz kuru alınamadı; yalnız ücretsiz kalem eklenir.')}
        keyboardType="decimal-pad"
        placeholder="1.500"
        testID="kalem-ucret"
      />
      {parca && (
        <Alan
          {...alan('maliyet')}
          etiket="Birim maliyet (isteğe bağlı)"
          ipucu={
            sahip
              ? 'Parçanın alış fiyatı; kâr buradan hesaplanır. Yalnız sahibe görünür.'
              : 'Parçanın alış fiyatı; yalnız işletme sahibine görünür.'
          }
          keyboardType="decimal-pad"
          placeholder="900"
          testID="kalem-maliyet-alan"
        />
      )}
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik={ekleme.isPending ? 'Ekleniyor' : 'Ekle'}
        devreDisi={mesgul}
        onPress={ekle}
        testID="kalem-kaydet"
        yazma={[ekleme, bekleme]}
      />
    </Kart>
  )
}
