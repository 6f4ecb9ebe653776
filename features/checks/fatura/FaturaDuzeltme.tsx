import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { font } from '@/design'
import {
  type Fatura,
  type FaturaAlani,
  type FaturaFormu,
  faturaDuzelt,
  faturaGirdisi,
  tarihMaskesi,
} from '@/domain'
import {
  Alan,
  Dugme,
  Grup,
  Kart,
  Metin,
  Satir,
  useAlanSirasi,
  useFormHatalari,
  useTema,
} from '@/ui'
import { senaryoAdi } from './senaryoAdi'

type Props = {
  fatura: Fatura
  /** What was typed before and not saved yet. */
  yazilan?: FaturaFormu
  /** Hears what is being typed; nothing once that was given up. */
  yaziliyor?: (form: FaturaFormu | undefined) => void
  /** Somebody has wanted to go on with what they typed. */
  denetle?: boolean
  kaydet: (duzeltilen: Fatura) => void
  /** Not offered while the invoice lacks what the form is to bring. */
  vazgec?: () => void
  /** Before every test id. */
  on: string
}

const YAZILANLAR = ['satici', 'no', 'tarih', 'odenecek'] as const

/** Takes from the invoice on paper what its QR code told wrong or not at all. */
export function FaturaDuzeltme({
  fatura,
  yazilan,
  yaziliyor,
  denetle = false,
  kaydet,
  vazgec,
  on,
}: Props) {
  const { renk } = useTema()
  const [form, setForm] = useState(yazilan ?? faturaGirdisi(fatura))
  const hatalar = useFormHatalari<FaturaAlani>(YAZILANLAR, null)
  const sira = useAlanSirasi(YAZILANLAR.length, bitir)

  function bitir() {
    const sonuc = faturaDuzelt(fatura, form)
    if (sonuc.ok) return kaydet(sonuc.fatura)
    hatalar.goster(sonuc.hatalar)
  }

  const denetlenince = useEffectEvent(bitir)
  useEffect(() => {
    if (denetle) denetlenince()
  }, [denetle])

  function degistir(degisen: Partial<FaturaFormu>) {
    setForm((onceki) => ({ ...onceki, ...degisen }))
    yaziliyor?.({ ...form, ...degisen })
    hatalar.degisti(...(Object.keys(degisen) as FaturaAlani[]))
  }

  const alan = (ad: (typeof YAZILANLAR)[number]) => ({
    ...sira.alan(YAZILANLAR.indexOf(ad)),
    hata: hatalar.hatasi(ad),
    onChangeText: (yazilan: string) => degistir({ [ad]: yazilan }),
    testID: `${on}-alan-${ad}`,
    value: form[ad],
  })

  return (
    <Grup
      baslik="Fatura bilgilerini düzenle"
      not="Faturanın üstünde yazanı girin. GİB sorgusu ödenecek tutarı kuruşuyla ister."
    >
      <View testID={`${on}-form`}>
        <Kart>
          <Alan {...alan('satici')} etiket="Satıcı VKN/TCKN" keyboardType="number-pad" />
          <Alan
            {...alan('no')}
            autoCapitalize="characters"
            autoCorrect={false}
            etiket="Fatura no"
          />
          <Alan
            {...alan('tarih')}
            etiket="Tarih"
            keyboardType="number-pad"
            onChangeText={(yazilan) => degistir({ tarih: tarihMaskesi(yazilan, form.tarih) })}
            placeholder="GG.AA.YYYY"
          />
          <Metin style={{ color: renk.text, fontWeight: font.weight.medium }} tur="dipnot">
            Tür
          </Metin>
        </Kart>
        {senaryolar(fatura).map((senaryo) => (
          <Satir
            baslik={senaryoAdi(senaryo)}
            key={senaryo}
            onPress={() => degistir({ senaryo })}
            secili={senaryo === form.senaryo}
            testID={`${on}-tur-${senaryo}`}
          />
        ))}
        <Kart>
          <Alan
            {...alan('odenecek')}
            etiket="Ödenecek tutar (₺)"
            ipucu={
              fatura.odenecekTahmin && 'Karekodda ödenecek tutar yoktu; vergi dahil tutar yazıldı.'
            }
            keyboardType="decimal-pad"
            placeholder="6.171,00"
          />
          <Dugme baslik="Kaydet" onPress={bitir} simge="checkmark" testID={`${on}-kaydet`} />
          {vazgec && <Dugme baslik="Vazgeç" onPress={vazgec} testID={`${on}-vazgec`} tur="sade" />}
        </Kart>
      </View>
    </Grup>
  )
}

/** The usual ones, and the invoice's own. */
function senaryolar({ senaryo }: Fatura): string[] {
  return [
    ...new Set(['EARSIVFATURA', 'TEMELFATURA', 'TICARIFATURA', ...(senaryo ? [senaryo] : [])]),
  ]
}
