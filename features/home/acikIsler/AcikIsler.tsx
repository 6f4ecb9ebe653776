import type { ComponentProps } from 'react'
import { ACIK_IS_TURU_ADI, type AcikIs, type AcikIsTuru, acikIsSayilari } from '@/domain'
import { useHatSifre } from '@/features/records'
import { type EkranYolu, useGit } from '@/shell'
import { Bekleme, Bos, HataSatiri, ListeSayfasi, Metin, Rozet, Satir, Yukleniyor } from '@/ui'
import { useAcikIsler } from './useAcikIsler'

type Gorunus = Pick<ComponentProps<typeof Satir>, 'simge' | 'ton'> & { yol: EkranYolu }

const GORUNUSLER: Readonly<Record<AcikIsTuru, Gorunus>> = {
  servis: { simge: 'wrench.and.screwdriver', ton: 'orange', yol: '/servis/kayit' },
  ayrilan: { simge: 'tag', ton: 'pink', yol: '/kapora/ayrinti' },
  istek: { simge: 'magnifyingglass', ton: 'purple', yol: '/istek/ayrinti' },
}

/** All that the shop has yet to finish, the most urgent first. */
export function AcikIsler() {
  const { isler, bul, turler, okumalar } = useAcikIsler()
  const sifreAcik = useHatSifre()
  const okunamayan = okumalar.filter(({ isLoadingError }) => isLoadingError).length
  const bekleniyor = !isler.length && okumalar.some(({ isPending }) => isPending)
  // Whoever can't be told of any job must not be told that there is none.
  const hicbiri = !isler.length && !bekleniyor && okunamayan > 0
  const bosMu = !hicbiri && !bekleniyor
  return (
    <ListeSayfasi
      anahtar={({ tur, id }) => `${tur} ${id}`}
      arama={{
        bul,
        etiket: 'Açık işlerde ara',
        placeholder: 'Müşteri, cihaz, servis no, telefon',
        testID: 'isler-ara',
      }}
      baslik={(adet, arandi) => (arandi ? `${adet} iş` : turBasligi(isler, turler))}
      bos={bosMu ? <IsYok eslesmeyen={isler.length > 0} /> : undefined}
      devam={
        <>
          {okunamayan > 0 && !hicbiri && (
            <HataSatiri testID="isler-eksik">
              Bazı kayıtlar yüklenemedi; liste eksik olabilir. Yenilemek için aşağı çekin.
            </HataSatiri>
          )}
          {!sifreAcik && isler.length > 0 && (
            <Metin tur="dipnot">
              Bu telefonda müşteri bilgisi açılamıyor; adlar "Şifreli" görünür.
            </Metin>
          )}
          {hicbiri ? <Bekleme okumalar={okumalar} /> : bekleniyor && <Yukleniyor />}
        </>
      }
      kayitlar={isler}
      not="Günü geçen üstte, sonra bugünün işi."
      okumalar={okumalar}
      satir={(is, sira, son) => <IsSatiri is={is} sira={sira} son={son} />}
    />
  )
}

const ADETLI: Readonly<Record<AcikIsTuru, string>> = {
  servis: 'servis',
  ayrilan: 'ayrılan',
  istek: 'istek',
}

/** "4 servis · 2 ayrılan" */
function turBasligi(isler: readonly AcikIs[], turler: readonly AcikIsTuru[]): string {
  const sayilar = acikIsSayilari(isler)
  return turler
    .filter((tur) => sayilar[tur] > 0)
    .map((tur) => `${sayilar[tur]} ${ADETLI[tur]}`)
    .join(' · ')
}

type SatirProps = { is: AcikIs; sira: number; son: boolean }

function IsSatiri({ is: { tur, id, baslik, alt, rozet }, sira, son }: SatirProps) {
  const git = useGit()
  const { yol, ...gorunus } = GORUNUSLER[tur]
  return (
    <Satir
      {...gorunus}
      baslik={baslik}
      dip={`${ACIK_IS_TURU_ADI[tur]} · ${alt}`}
      onPress={() => git({ pathname: yol, params: { id } })}
      sag={<Rozet ton={rozet.ton}>{rozet.ad}</Rozet>}
      son={son}
      testID={`isler-${tur}-${sira}`}
    />
  )
}

function IsYok({ eslesmeyen }: { eslesmeyen: boolean }) {
  return eslesmeyen ? (
    <Bos baslik="Eşleşen iş yok" simge="questionmark.circle" testID="isler-eslesme-yok">
      Aramayı değiştirin; kapanan kayıtlar yukarıdaki türün kendi listesinde.
    </Bos>
  ) : (
    <Bos baslik="Açık iş yok" simge="checkmark.circle" testID="isler-bos">
      Tamirdeki cihaz, ayrılan cihaz ya da müşterinin aradığı model olduğunda burada tek listede
      görünür.
    </Bos>
  )
}
