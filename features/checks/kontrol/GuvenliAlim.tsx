import { View } from 'react-native'
import { font, radius, space } from '@/design'
import { Grup, Metin, useTema } from '@/ui'

/** What to look at before buying a used phone. */
export function GuvenliAlim() {
  const { renk } = useTema()
  return (
    <Grup baslik="Alırken kontrol edin">
      <View style={{ gap: space[4], padding: space[4] }}>
        {GUVENLI_ALIM.map(({ baslik, metin }, sira) => (
          <View key={baslik} style={{ flexDirection: 'row', gap: space[3] }}>
            <View style={[DAIRE, { backgroundColor: renk.accentSoft }]}>
              <Metin
                allowFontScaling={false}
                sayi
                style={{ color: renk.accent, fontWeight: font.weight.semibold }}
                tur="dipnot"
              >
                {sira + 1}
              </Metin>
            </View>
            <View style={{ flex: 1, gap: 2 }}>
              <Metin style={{ fontWeight: font.weight.semibold }}>{baslik}</Metin>
              <Metin tur="ikincil">{metin}</Metin>
            </View>
          </View>
        ))}
      </View>
    </Grup>
  )
}

const GUVENLI_ALIM = [
  {
    baslik: 'IMEI aynı mı',
    metin: 'Telefonda *#06# yazın; çıkan IMEI kutudaki ve faturadaki numarayla aynı olsun.',
  },
  {
    baslik: 'Model tutuyor mu',
    metin: "IMEI'ye göre model, satıcının söylediği modelle aynı olsun.",
  },
  {
    baslik: 'Hesaptan çıkılmış mı',
    metin:
      "iCloud ya da Google hesabı telefondan çıkarılmış olsun; Ayarlar'da eski sahibin hesabı görünmesin.",
  },
  {
    baslik: 'e-Devlet kaydı',
    metin: "e-Devlet'teki IMEI sorgusuyla telefonun kayıt durumuna bakın.",
  },
  {
    baslik: 'Pil sağlığı',
    metin: "iPhone'da Ayarlar > Pil > Pil Sağlığı; Android'de üreticinin pil ekranı.",
  },
  {
    baslik: 'Belgeli alın',
    metin:
      'Varnocudan alım-satım belgesi isteyin: cihaz ve satış kayda geçer, sonradan sorun çıkarsa elinizde olur.',
  },
]

const DAIRE = {
  alignItems: 'center',
  borderRadius: radius.pill,
  height: 26,
  justifyContent: 'center',
  width: 26,
} as const
