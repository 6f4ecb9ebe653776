import { useState } from 'react'
import {
  BOS_KALEM_FORMU,
  fmtTry,
  KALEM_TURLERI,
  KALEM_TURU_ADI,
  type KalemFormu,
  kalemFormuDenetle,
  kalemSatirTutari,
  type ServisKaydi,
} from '@/domain'
import { useKur } from '@/features/records'
import { Alan, Dugme, duyur, FormHatasi, Kart, Secim, useAlanSirasi, useFormHatalari } from '@/ui'
import { FiyatListesinden } from '../../fiyat/FiyatListesinden'
import { useKalemEkle } from './sorgular'

/** The text fields from top to bottom. */
const YAZI_ALANLARI = ['ad', 'adet', 'ucret', 'maliyet'] as const
type YaziAlani = (typeof YAZI_ALANLARI)[number]

/** Errors bear the server's names. */
const HATA_ADLARI = {
  ad: 'label',
  adet: 'qty',
  ucret: 'unitPriceTry',
  maliyet: 'unitCostTry',
} as const satisfies Record<YaziAlani, string>

const TURLER = KALEM_TURLERI.map((id) => ({
  id,
  ad: KALEM_TURU_ADI[id],
  testID: `kalem-tur-${id}`,
}))

type Props = {
  kayit: ServisKaydi
  sahip: boolean
  /** Closes the form. The note says what the user has to know besides. */
  bitti: (not?: string) => void
}

export function KalemEkleFormu({ kayit, sahip, bitti }: Props) {
  const kur = useKur()
  const [form, setForm] = useState(BOS_KALEM_FORMU)
  const ekleme = useKalemEkle(kayit.id)
  const hatalar = useFormHatalari<string>([...Object.values(HATA_ADLARI), 'usdTry'], ekleme.error)
  const parca = form.tur === 'parca'
  const sira = useAlanSirasi(parca ? 4 : 3, ekle)

  function degistir(degisen: Partial<KalemFormu>) {
    setForm((onceki) => ({ ...onceki, ...degisen }))
  }
  const alan = (ad: YaziAlani) => ({
    ...sira.alan(YAZI_ALANLARI.indexOf(ad)),
    hata: hatalar.hatasi(HATA_ADLARI[ad]),
    onChangeText(yazilan: string) {
      degistir({ [ad]: yazilan })
      hatalar.degisti(HATA_ADLARI[ad], ...(ad === 'ucret' ? ['usdTry'] : []))
    },
    value: form[ad],
  })

  function ekle() {
    if (kur.isPending) return
    const denetim = kalemFormuDenetle(form, kur.data?.usdTry ?? null)
    if (!denetim.ok) {
      const bulunan = YAZI_ALANLARI.map((ad) => [HATA_ADLARI[ad], denetim.hatalar[ad]])
      hatalar.goster(Object.fromEntries(bulunan))
      return sira.odaklan(YAZI_ALANLARI.findIndex((ad) => denetim.hatalar[ad]))
    }
    hatalar.goster({})
    ekleme.mutate(denetim.govde, {
      onSuccess(onceki) {
        if (!onceki) duyur('Kalem eklendi')
        bitti(
          onceki
            ? `İlk denemeniz eklenmiş: ${onceki.label}, ${fmtTry(kalemSatirTutari(onceki))}. Sonradan değiştirdikleriniz eklenmedi.`
            : undefined,
        )
      },
    })
  }

  return (
    <Kart testID="kalem-formu">
      <FiyatListesinden bitti={bitti} kayit={kayit} />
      <Secim
        deger={form.tur}
        etiket="Tür"
        sec={(tur) => degistir(tur === 'iscilik' ? { tur, maliyet: '' } : { tur })}
        secenekler={TURLER}
      />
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
        hata={hatalar.hatasi('unitPriceTry') ?? hatalar.hatasi('usdTry')}
        ipucu={kurNotu(kur)}
        keyboardType="decimal-pad"
        maxLength={20}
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
          maxLength={20}
          placeholder="900"
          testID="kalem-maliyet-alan"
        />
      )}
      <FormHatasi hata={hatalar.formHatasi} />
      <Dugme
        baslik={ekleme.isPending ? 'Ekleniyor' : 'Ekle'}
        devreDisi={kur.isPending}
        mesgul={ekleme.isPending}
        onPress={ekle}
        testID="kalem-kaydet"
      />
    </Kart>
  )
}

function kurNotu({ data, isPending }: Pick<ReturnType<typeof useKur>, 'data' | 'isPending'>) {
  if (data) return `Kur ${data.usdTry.replace('.', ',')} ile saklanır.`
  return isPending ? 'Kur alınıyor' : 'Döviz kuru alınamadı; yalnız ücretsiz kalem eklenir.'
}
