/*
 * Takes down the person on the other side of the document, and a guardian as well when
 * `checkParty` reports a minor. Every value lives in the draft: fields send partial changes
 * through `set`, and each render checks the whole person again. Errors are held back until
 * `goster` is true, while the guardian's fields depend on the check alone. One ordered list of
 * field names gives each field its place in the focus chain across both cards.
 */
import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  checkParty,
  type KisiFormu,
  type KisiHatalari,
  MINOR_NOTICE,
  PAYLASILMADI,
  TC_PAYLASILMADI,
  tarihMaskesi,
  type Veli,
} from '@/domain'
import { AD_ALANI, TELEFON_ALANI } from '@/features/records'
import { Alan, Dugme, Kart, Metin, Uyari, useAlanSirasi, useBuyukYazi } from '@/ui'
import type { AdimProps } from './adim'

type Props = AdimProps & {
  /** What the person is to the shop, where the draft doesn't tell. */
  kim?: string
  /** The day in Istanbul, as "2026-03-17". */
  bugun: string
  /** Whether wrong fields say so. */
  goster: boolean
  /** Enter in the last field goes on, as the wizard's own button does. */
  ileri?: () => void
}

/** Who sells to the shop or buys from it, typed from the ID card. */
export function KisiAdimi({ t: { tur, kisi }, set, kim, bugun, goster, ileri }: Props) {
  const altAlta = useBuyukYazi()
  const denetim = checkParty(kisi, bugun)
  const hatalar = goster && !denetim.ok ? denetim.errors : {}
  const tcYok = kisi.tcNo === TC_PAYLASILMADI
  const adresYok = kisi.address === PAYLASILMADI

  // The address drops out while it is marked as not shared, because its field can't be edited
  // then. The guardian's fields follow at the end. An adult with an address has 5 fields; a minor
  // without one has 4 + 4 = 8.
  const yazilanlar: KisiAlani[] = [
    ...KISI_ALANLARI.filter((ad) => ad !== 'address' || !adresYok),
    ...(denetim.minor ? VELI_ALANLARI : []),
  ]
  const sira = useAlanSirasi(yazilanlar.length, () => ileri?.())

  // Merges into the newest draft, not into the `kisi` of this render, so that two changes within
  // one frame both survive.
  const yaz = (degisen: Partial<KisiFormu>) =>
    set((eski) => ({ ...eski, kisi: { ...eski.kisi, ...degisen } }))

  // The place is looked up in the list of this render, so it moves up by itself when the address
  // drops out before it.
  const ortak = (ad: KisiAlani) => ({
    ...sira.alan(yazilanlar.indexOf(ad)),
    autoComplete: 'off' as const,
    hata: hatalar[ad],
  })
  // Spread first into a field, so that props written after it win. The ID number and the birth
  // date rely on this to put their own `onChangeText` in place of the plain one.
  const alan = (ad: (typeof KISI_ALANLARI)[number]) => ({
    ...ortak(ad),
    onChangeText: (yazilan: string) => yaz({ [ad]: yazilan }),
    value: kisi[ad],
  })
  // The guardian lies one level deeper, so both levels are spread; otherwise one typed letter
  // would drop the person's other fields. `kisi` is the newest draft's here and hides the one from
  // the props.
  const veliYaz = (degisen: Partial<Veli>) =>
    set(({ kisi, ...eski }) => ({
      ...eski,
      kisi: { ...kisi, guardian: { ...kisi.guardian, ...degisen } },
    }))

  // Both "not shared" buttons are switches that store a fixed text in the field itself. Pressing
  // again empties the field: what was typed before doesn't come back. Typed ID numbers keep their
  // digits only, at most 11, so "123 456 789 01" is stored as "12345678901".
  return (
    <>
      <Kart>
        <Metin role="heading" tur="baslik">
          {kim ?? (tur === 'purchase' ? 'Satıcı' : 'Alıcı')}
        </Metin>
        <Alan
          {...alan('fullName')}
          {...AD_ALANI}
          autoFocus={!kisi.fullName}
          etiket="Ad soyad"
          testID="kisi-ad"
        />
        <View style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[3] }}>
          <View style={!altAlta && { flex: 1 }}>
            <Alan
              {...alan('tcNo')}
              etiket="T.C. kimlik no"
              ipucu={tcYok ? 'Müşteri T.C. paylaşmadı; belgede öyle yazar.' : undefined}
              keyboardType="number-pad"
              onChangeText={(yazilan) => yaz({ tcNo: tcYaz(yazilan) })}
              testID="kisi-tc"
            />
          </View>
          <View style={{ gap: 6 }}>
            {/* As high as the field's label, so that the button stands beside its box. */}
            {!altAlta && <Metin tur="dipnot"> </Metin>}
            <Dugme
              baslik="T.C. yok"
              onPress={() => yaz({ tcNo: tcYok ? '' : TC_PAYLASILMADI })}
              testID="kisi-tc-yok"
              tur={tcYok ? 'birincil' : 'ikincil'}
            />
          </View>
        </View>
        <Alan
          {...alan('birthDate')}
          etiket="Doğum tarihi"
          keyboardType="number-pad"
          onChangeText={(yazilan) => yaz({ birthDate: tarihMaskesi(yazilan, kisi.birthDate) })}
          placeholder="gg.aa.yyyy"
          testID="kisi-dogum"
        />
        <Alan {...alan('phone')} {...TELEFON_ALANI} etiket="Cep telefonu" testID="kisi-tel" />
        <Alan
          {...alan('address')}
          // Enter goes on here too. Browsers know only this way to say so.
          blurOnSubmit
          editable={!adresYok}
          etiket="Adres"
          maxLength={300}
          multiline
          style={{ minHeight: 96 }}
          testID="kisi-adres"
        />
        <Dugme
          baslik={adresYok ? 'Adresi yazacağım' : 'Müşteri adres paylaşmadı'}
          onPress={() => yaz({ address: adresYok ? '' : PAYLASILMADI })}
          testID="kisi-adres-paylasmadi"
          tur="sade"
        />
      </Kart>
      {denetim.minor && <VeliAlanlari ortak={ortak} veli={kisi.guardian} yaz={veliYaz} />}
      <Metin tur="dipnot">Bilgiler bu telefonda şifrelenir; sunucuya şifresiz gitmez.</Metin>
    </>
  )
}

interface VeliProps {
  veli: Veli
  yaz: (degisen: Partial<Veli>) => void
  /** What a field has in common with all others of the step. */
  ortak: (ad: KisiAlani) => Omit<ComponentProps<typeof Alan>, 'etiket'>
}

/** Somebody under age signs with a parent. */
function VeliAlanlari({ veli, yaz, ortak }: VeliProps) {
  // `ad` is the name in the errors and in the focus chain, `alani` the one under which the
  // guardian stores the value, as with 'gTcNo' and 'tcNo'. The two differ because the person's own
  // fields share the same errors object.
  const alan = (ad: (typeof VELI_ALANLARI)[number], alani: keyof Veli) => ({
    ...ortak(ad),
    onChangeText: (yazilan: string) => yaz({ [alani]: yazilan }),
    value: veli[alani],
  })
  return (
    <>
      <Uyari
        baslik="Veli / vasi gerekli"
        simge="exclamationmark.triangle"
        testID="kisi-resit-degil"
        ton="warning"
      >
        {MINOR_NOTICE}
      </Uyari>
      <Kart>
        <Alan
          {...alan('gFullName', 'fullName')}
          {...AD_ALANI}
          etiket="Veli / vasi ad soyad"
          testID="veli-ad"
        />
        <Alan
          {...alan('gTcNo', 'tcNo')}
          etiket="Veli / vasi T.C. kimlik no"
          keyboardType="number-pad"
          onChangeText={(yazilan) => yaz({ tcNo: tcYaz(yazilan) })}
          testID="veli-tc"
        />
        <Alan
          {...alan('gPhone', 'phone')}
          {...TELEFON_ALANI}
          etiket="Veli / vasi cep telefonu"
          testID="veli-tel"
        />
        <Alan
          {...alan('gRelation', 'relation')}
          etiket="Yakınlığı"
          maxLength={30}
          placeholder="Anne, baba, vasi"
          testID="veli-yakinlik"
        />
      </Kart>
    </>
  )
}

/**
 * Taken from the errors of the check, so a name in the lists below that has no error key doesn't
 * compile where the lists are joined.
 */
type KisiAlani = keyof KisiHatalari

// In the order in which they are typed.
const KISI_ALANLARI = ['fullName', 'tcNo', 'birthDate', 'phone', 'address'] as const
/**
 * Has to match the order of the fields in `VeliAlanlari`, or the focus would jump about.
 */
const VELI_ALANLARI = ['gFullName', 'gTcNo', 'gPhone', 'gRelation'] as const

/** A number pasted with blanks arrives whole. */
const tcYaz = (yazilan: string) => yazilan.replace(/\D/g, '').slice(0, 11)
