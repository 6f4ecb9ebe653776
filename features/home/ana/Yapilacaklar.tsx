import { useQueryClient } from '@tanstack/react-query'
import { View } from 'react-native'
import { type SimgeAdi, space, type Ton } from '@/design'
import {
  type IsletmeGorunumu,
  suAn,
  type Yapilacak,
  type YapilacaklarGirdisi,
  yapilacaklar,
} from '@/domain'
import { ertelemeOku, ertelemeYaz, hatirlatma } from '@/features/keys'
import { LevhaYukle } from '@/features/user'
import { useIsletme, useOturum } from '@/session'
import { type EkranYolu, useGit } from '@/shell'
import { Dugme, Grup, Metin, Satir, useOkuma } from '@/ui'

const GORUNUS: Readonly<Record<Yapilacak['id'], { simge: SimgeAdi; ton: Ton; yol?: EkranYolu }>> = {
  sozlesme: { simge: 'doc.text', ton: 'orange', yol: '/sozlesmeler' },
  sifreleme: { simge: 'lock.shield', ton: 'blue', yol: '/sifreleme' },
  levha: { simge: 'clock', ton: 'teal' },
  cihaz: { simge: 'lock', ton: 'orange', yol: '/sifreleme' },
  onay: { simge: 'iphone', ton: 'orange', yol: '/ayarlar/cihazlar' },
  dogrulama: { simge: 'checkmark.shield', ton: 'orange', yol: '/sifreleme/dogrulama' },
}

type Props = {
  gorunum: IsletmeGorunumu
  /** Whether this phone may open the shop's records. */
  cihaz: YapilacaklarGirdisi['cihaz']
  bekleyenler: number
  /** Legal texts await the user's acceptance. */
  sozlesme: boolean
}

/** What still stands between the shop and full use of the app. */
export function Yapilacaklar({ gorunum, cihaz, bekleyenler, sozlesme }: Props) {
  const sahip = useIsletme().role === 'owner'
  const { dogrulama, ertele } = useDogrulama(gorunum, cihaz === 'yetkili')
  const { verification, hasTaxDocument, encryptionReady } = gorunum
  const { hazirlik, maddeler } = yapilacaklar({
    sahip,
    verification,
    hasTaxDocument,
    encryptionReady,
    cihaz,
    bekleyenler,
    sozlesme,
    dogrulama,
  })
  if (!hazirlik && !maddeler.length) return null
  return (
    <>
      <View style={{ gap: 6 }}>
        <View style={BASLIK} testID={hazirlik ? 'hazirlik' : 'yapilacaklar'}>
          <Metin role="heading" tur="dipnot">
            YAPILACAKLAR
          </Metin>
          {hazirlik && (
            <Metin sayi testID="hazirlik-sayi" tur="dipnot">
              {`${hazirlik.biten} / ${hazirlik.toplam} tamam`}
            </Metin>
          )}
        </View>
        {maddeler.length > 0 && (
          <Grup>
            {maddeler.map((madde, sira) => (
              <YapilacakSatiri
                ertele={ertele}
                key={madde.id}
                madde={madde}
                son={sira === maddeler.length - 1}
              />
            ))}
          </Grup>
        )}
      </View>
      {sahip && verification === 'pending' && !hasTaxDocument && <LevhaYukle shopId={gorunum.id} />}
    </>
  )
}

const BASLIK = {
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
  paddingHorizontal: space[4],
} as const

type SatirProps = { madde: Yapilacak; ertele: () => void; son: boolean }

function YapilacakSatiri({ madde: { id, baslik, alt, ton, eylem }, ertele, son }: SatirProps) {
  const git = useGit()
  const { yol, ...gorunus } = GORUNUS[id]
  const kalici = ton === 'danger'
  return (
    <Satir
      {...gorunus}
      alt={alt}
      baslik={baslik}
      onPress={eylem && yol ? () => git(yol) : undefined}
      eylem={
        id === 'dogrulama' &&
        !kalici && (
          <Dugme baslik="Sonra" kucuk onPress={ertele} testID="dogrulama-ertele" tur="sade" />
        )
      }
      son={son}
      testID={satirKimligi(id, { eylem, kalici })}
      ton={kalici ? 'red' : gorunus.ton}
    />
  )
}

function satirKimligi(
  id: Yapilacak['id'],
  { eylem, kalici }: { eylem: boolean; kalici: boolean },
): string {
  if (id === 'cihaz') return 'sifre-uyari'
  if (id === 'dogrulama') return kalici ? 'dogrulama-kalici' : 'dogrulama-hatirlatma'
  return id === 'sifreleme' && eylem ? 'sifreleme-kur' : `yapilacak-${id}`
}

/** The reminder to check the recovery words. */
function useDogrulama(
  { id: shopId, recoveryNextCheckAt: vade }: IsletmeGorunumu,
  yetkili: boolean,
) {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const onbellek = useQueryClient()
  const queryKey = ['sifre', kullaniciId, shopId, 'erteleme']
  const { data: erteleme, isSuccess } = useOkuma({
    queryKey,
    queryFn: () => ertelemeOku(kullaniciId, shopId),
  })
  const dogrulama =
    yetkili && isSuccess ? hatirlatma(vade, erteleme, suAn()) : ({ goster: false } as const)

  async function ertele() {
    if (vade) onbellek.setQueryData(queryKey, await ertelemeYaz(kullaniciId, shopId, vade))
  }
  return { dogrulama, ertele }
}
