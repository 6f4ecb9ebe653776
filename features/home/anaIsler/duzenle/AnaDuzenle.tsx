import { useState } from 'react'
import { View } from 'react-native'
import { hitTarget, space } from '@/design'
import { ANA_BOS, ANA_UST_EN_COK, anaGrupla } from '@/domain'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import {
  Bos,
  Dugme,
  Grup,
  Metin,
  Pressable,
  SatirGrubu,
  Sayfa,
  Simge,
  SimgeKaro,
  useBuyukYazi,
  useTema,
  Yukleniyor,
} from '@/ui'
import { type AnaIs, grupAdi } from '../isListesi'
import { useAnaIsler } from '../useAnaIsler'
import { SiraliListe } from './SiraliListe'

type Isler = ReturnType<typeof useAnaIsler>

/** Which jobs stand on top of the home, and in which order. */
export function AnaDuzenle() {
  const isler = useAnaIsler()
  const [surukleniyor, setSurukleniyor] = useState(false)
  return (
    <Sayfa kaydirma={!surukleniyor}>
      {!isler.hazir ? (
        <Yukleniyor />
      ) : isler.isler.length ? (
        <>
          <SiralamaSecimi {...isler} />
          {isler.tercih.sabit ? (
            <KendiSiram {...isler} suruklerken={setSurukleniyor} />
          ) : (
            <KullanimSirasi {...isler} />
          )}
        </>
      ) : (
        <IsYok />
      )}
    </Sayfa>
  )
}

function IsYok() {
  const sahip = useIsletme().role === 'owner'
  const git = useGit()
  return (
    <Bos
      baslik={ANA_BOS.baslik}
      eylem={
        sahip && (
          <Dugme
            baslik={ANA_BOS.eylem}
            onPress={() => git('/ayarlar/moduller')}
            testID="duzen-bos-moduller"
          />
        )
      }
      simge="square.grid.2x2.fill"
      testID="duzen-bos"
    >
      {sahip ? ANA_BOS.sahip : ANA_BOS.personel}
    </Bos>
  )
}

const idleri = (isler: readonly AnaIs[]) => isler.map(({ id }) => id)

function SiralamaSecimi({ tercih, duzen, sabitle }: Isler) {
  const elle = tercih.sabit !== null
  return (
    <SatirGrubu
      baslik="Sıralama"
      satirlar={[
        {
          alt: 'En çok açtıklarınız üstte. Gün içinde yer değiştirmez, her gün yenilenir.',
          baslik: 'Kullanıma göre',
          onPress: () => elle && sabitle(null),
          secili: !elle,
          simge: 'chart.bar',
          testID: 'duzen-otomatik',
          ton: 'green',
        },
        {
          alt: 'Üstte duracak işleri ve sırasını siz belirlersiniz.',
          baslik: 'Kendi sıram',
          onPress: () => !elle && sabitle(idleri(duzen.ust)),
          secili: elle,
          simge: 'line.3.horizontal',
          testID: 'duzen-elle',
          ton: 'blue',
        },
      ]}
    />
  )
}

function KullanimSirasi({ duzen: { ust } }: Isler) {
  return (
    <>
      <SatirGrubu
        baslik="Bugün üstte"
        not="Kendi sıranızı kurmak için yukarıdan Kendi sıram'ı seçin."
        satirlar={ust.map(({ id, baslik, alt, simge, ton }) => ({
          alt,
          baslik,
          simge,
          testID: `duzen-bugun-${id}`,
          ton,
        }))}
      />
      <Sayi metin={`Üstte ${ust.length} iş, kullanıma göre.`} />
    </>
  )
}

type KendiProps = Isler & { suruklerken: (surukleniyor: boolean) => void }

function KendiSiram({ isler, duzen: { ust }, sabitle, tasi, suruklerken }: KendiProps) {
  const dolu = ust.length >= ANA_UST_EN_COK
  const ustIdleri = idleri(ust)
  return (
    <>
      <Grup
        baslik={`Üstte · ${ust.length} / ${ANA_UST_EN_COK}`}
        not="Sağdaki tutamaktan tutup sürükleyerek sıralayın."
      >
        <SiraliListe
          anahtar={({ id }) => id}
          ogeler={ust}
          satir={(is) => (
            <UstIs
              cikar={() => sabitle(ustIdleri.filter((id) => id !== is.id))}
              is={is}
              tek={ust.length <= 1}
            />
          )}
          suruklerken={suruklerken}
          tasi={tasi}
          testID="duzen-ust"
        />
      </Grup>
      <Sayi
        metin={
          dolu
            ? 'Üst liste dolu. Yeni iş eklemek için önce birini çıkarın.'
            : `${ANA_UST_EN_COK - ust.length} iş daha ekleyebilirsiniz.`
        }
      />
      {anaGrupla(isler).map(({ grup, isler }) => (
        <SatirGrubu
          baslik={grupAdi(grup)}
          key={grup}
          satirlar={isler
            .filter(({ id }) => !ustIdleri.includes(id))
            .map(({ id, baslik, alt, simge, ton }) => ({
              alt: dolu ? 'Üst liste dolu' : alt,
              baslik,
              onPress: dolu ? undefined : () => sabitle([...ustIdleri, id]),
              sag: <Ekle dolu={dolu} />,
              secili: false,
              simge,
              testID: `duzen-ekle-${id}`,
              ton,
            }))}
        />
      ))}
    </>
  )
}

function Sayi({ metin }: { metin: string }) {
  return (
    <Metin sayi style={{ paddingHorizontal: space[4] }} testID="duzen-sayi" tur="dipnot">
      {metin}
    </Metin>
  )
}

function Ekle({ dolu }: { dolu: boolean }) {
  const { renk } = useTema()
  return <Simge ad="plus.circle.fill" boyut={22} renk={dolu ? renk.textTertiary : renk.success} />
}

type UstIsProps = { is: AnaIs; cikar: () => void; tek: boolean }

/** A job on top, with the button that takes it away. The last one has to stay. */
function UstIs({ is: { id, baslik, alt, simge, ton }, cikar, tek }: UstIsProps) {
  const { renk } = useTema()
  const buyuk = useBuyukYazi()
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
      <Pressable
        aria-label={`${baslik} üstten çıkar`}
        disabled={tek}
        onPress={cikar}
        role="button"
        style={[CIKAR, tek && { opacity: 0.35 }]}
        testID={`duzen-cikar-${id}`}
      >
        <Simge ad="minus.circle.fill" boyut={22} renk={renk.danger} />
      </Pressable>
      {!buyuk && <SimgeKaro ad={simge} boyut={29} ton={ton} />}
      <View style={{ flex: 1 }}>
        <Metin numberOfLines={buyuk ? 2 : 1}>{baslik}</Metin>
        {alt && !buyuk && (
          <Metin numberOfLines={1} tur="dipnot">
            {alt}
          </Metin>
        )}
      </View>
    </View>
  )
}

const CIKAR = {
  alignItems: 'center',
  height: hitTarget,
  justifyContent: 'center',
  marginRight: -space[3],
  width: hitTarget + space[2],
} as const
