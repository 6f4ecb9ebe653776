import type { ComponentProps } from 'react'
import { metinTanimaVar } from '@/platform/metinTanima'
import { Alan, Dugme, FormHatasi, HataSatiri, Kart, SatirGrubu } from '@/ui'
import { IMEI_YAZISI } from '../imeiYazisi'
import { AYAR_YOLU, HAKKINDA_EKRANI, OKUMA_HATASI } from '../tarayici/fotograf'
import { Tarayici } from '../tarayici/Tarayici'
import type { ImeiYuvasi } from './imeiAlanlari'
import { type GirisAyari, useImeiGirisi } from './useImeiGirisi'
import type { ImeiKontrolu } from './useImeiKontrol'

type Props = GirisAyari & { kontrol: ImeiKontrolu; onEk: string }

/** Where a phone's IMEIs come from, and the button that asks about them. */
export function ImeiGirisi({ kontrol, onEk, ...ayar }: Props) {
  const { sabit, hemenSorgula } = ayar
  const giris = useImeiGirisi(ayar, kontrol)
  const { alanlar, hatalar, adaylar, foto } = giris

  const alan = (yuva: ImeiYuvasi): ComponentProps<typeof Alan> => ({
    ...ALAN,
    editable: !sabit,
    sorgu: true,
    etiket: yuva === 'imei1' ? 'IMEI' : 'IMEI 2 (çift SIM)',
    hata: hatalar[yuva],
    onChangeText: (yazilan) => giris.degistir({ ...alanlar, [yuva]: yazilan }),
    onSubmitEditing: ({ nativeEvent }) => giris.girildi(yuva, nativeEvent.text),
    // The next phone's number takes the place of the one that has its answer.
    selectTextOnFocus: Boolean(kontrol.sonuc),
    value: alanlar[yuva] ?? '',
  })

  return (
    <>
      <Tarayici acik={giris.kamera} bulundu={giris.okundu} kapat={giris.kameraKapat} />
      <Kart>
        <Alan
          {...alan('imei1')}
          ipucu={sabit ? (hemenSorgula ? 'Okutulan cihaz' : 'Stoktaki kayıttan') : NEREDE}
          placeholder="15 haneli IMEI"
          testID={`${onEk}imei-1`}
        />
        {!sabit && (
          <Dugme
            baslik="IMEI tara"
            onPress={() => giris.tara('imei1')}
            simge="barcode.viewfinder"
            testID={`${onEk}tara-barkod`}
            tur="ikincil"
          />
        )}
        {alanlar.imei2 !== null && (
          <Alan {...alan('imei2')} placeholder="İsteğe bağlı" testID={`${onEk}imei-2`} />
        )}
        {!sabit &&
          (alanlar.imei2 === null ? (
            <Dugme
              baslik="IMEI 2 ekle (çift SIM)"
              onPress={giris.ikinciyiAc}
              testID={`${onEk}imei-2-ekle`}
              tur="sade"
            />
          ) : (
            <Dugme
              baslik="IMEI 2'yi tara"
              onPress={() => giris.tara('imei2')}
              simge="barcode.viewfinder"
              testID={`${onEk}imei-2-barkod`}
              tur="ikincil"
            />
          ))}
        <Dugme
          baslik="Sorgula"
          mesgul={kontrol.suruyor}
          onPress={giris.sorgula}
          simge="magnifyingglass"
          testID={`${onEk}imei-sorgula`}
        />
        <FormHatasi hata={kontrol.hata} />
      </Kart>
      {metinTanimaVar && !sabit && !kontrol.sonuc && (
        <SatirGrubu
          not="Görüntü telefonda okunur, hiçbir yere gönderilmez ve okunduktan sonra silinir."
          satirlar={[
            {
              alt: `Müşterinin gönderdiği ${HAKKINDA_EKRANI} görüntüsü`,
              baslik: foto.isPending ? 'Okunuyor…' : 'Fotoğraflardan oku',
              onPress: foto.isPending ? undefined : giris.fotograftanOku,
              simge: 'photo',
              testID: `${onEk}tara-foto`,
            },
          ]}
        />
      )}
      {foto.isError && <HataSatiri testID={`${onEk}okuma-hatasi`}>{OKUMA_HATASI}</HataSatiri>}
      {adaylar.length > 0 && (
        <SatirGrubu
          baslik="Hangisi bu telefonun IMEI'si?"
          not="Görüntüde birden çok IMEI bulundu."
          satirlar={adaylar.map((aday, sira) => ({
            baslik: aday,
            onPress: () => giris.okundu({ imei1: aday, imei2: null, candidates: [aday] }),
            testID: `${onEk}aday-${sira + 1}`,
          }))}
        />
      )}
    </>
  )
}

const NEREDE = `*#06# ya da ${AYAR_YOLU}`

const ALAN = {
  ...IMEI_YAZISI,
  autoComplete: 'off',
  keyboardType: 'number-pad',
  maxLength: 64,
  returnKeyType: 'search',
} as const
