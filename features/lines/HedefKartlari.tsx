import { View } from 'react-native'
import { radius, space } from '@/design'
import {
  fmtPhone,
  fmtTry,
  type HatHedefi,
  type HatHedefleri,
  type HatKatalogu,
  type HedefKonusu,
  hedefAdi,
  hedefIlerleme,
  isGunleri,
} from '@/domain'
import { Grup, Metin, useTema } from '@/ui'

interface Props {
  veri: HatHedefleri
  katalog: HatKatalogu
  /** "2026-12" */
  ay: string
}

/** How far the targets of a month have come. */
export function HedefKartlari({ veri, katalog, ay }: Props) {
  const { toplam, kalan } = isGunleri(ay)
  return (
    <Grup
      baslik="Hedefler"
      not={kalan ? `${kalan} iş günü kaldı (Pazar hariç, ${toplam} iş günü)` : 'Ay bitti'}
    >
      {veri.targets.map((hedef, sira) => (
        <HedefKarti
          ad={[veri.owner && kimin(veri, hedef), hedefKonusu(katalog, hedef)]
            .filter(Boolean)
            .join(' · ')}
          hedef={hedef}
          kalanGun={kalan}
          key={hedef.id}
          testID={`hat-hedef-${sira}`}
        />
      ))}
    </Grup>
  )
}

/** Whose target it is, for the owner's eyes. */
export function kimin(
  { members = [] }: Pick<HatHedefleri, 'members'>,
  { userId, phone }: Pick<HatHedefi, 'userId'> & { phone?: string | null },
): string | null {
  if (!userId) return 'Dükkân'
  const uye = members.find((biri) => biri.userId === userId)
  if (uye?.role === 'owner') return 'Siz'
  const numara = phone ?? uye?.phone
  return numara ? fmtPhone(numara) : null
}

export function hedefKonusu({ operators, kinds }: HatKatalogu, hedef: HedefKonusu): string {
  const adi = (liste: HatKatalogu['kinds']) => (id: string) =>
    liste.find((kayit) => kayit.id === id)?.name
  return hedefAdi(hedef, { operator: adi(operators), tur: adi(kinds) })
}

interface KartProps {
  ad: string
  hedef: HatHedefi
  kalanGun: number
  testID: string
}

function HedefKarti({ ad, hedef: { metric, goal, actual }, kalanGun, testID }: KartProps) {
  const { renk } = useTema()
  const { oran, kalan, gunluk, tamam } = hedefIlerleme(metric, goal, actual, kalanGun)
  const bicimle = (deger: string) => (metric === 'try' ? fmtTry(deger) : deger)
  const dolu = Math.min(100, oran)
  const gunde = gunluk ? ` · günde ${bicimle(gunluk)}` : ''
  return (
    <View style={KART} testID={testID}>
      <Metin>{ad}</Metin>
      <Metin sayi tur="ikincil">
        {`${bicimle(actual)} / ${bicimle(goal)} · %${oran}`}
      </Metin>
      <View
        aria-label={ad}
        aria-valuemax={100}
        aria-valuemin={0}
        aria-valuenow={dolu}
        role="progressbar"
        style={{ ...CUBUK, backgroundColor: renk.surfaceAlt }}
      >
        <View
          style={{
            ...CUBUK,
            backgroundColor: renk[tamam ? 'success' : kalanGun ? 'accent' : 'danger'],
            width: `${dolu}%`,
          }}
        />
      </View>
      <Metin sayi tur="dipnot">
        {tamam ? 'Hedef tuttu' : `Kalan ${bicimle(kalan)}${gunde}`}
      </Metin>
    </View>
  )
}

const KART = { gap: space[1], paddingHorizontal: space[4], paddingVertical: space[3] } as const

const CUBUK = { borderRadius: radius.pill, height: 6 }
