import { useLocalSearchParams } from 'expo-router'
import { useCallback, useMemo, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import {
  type AcikServisDurumu,
  atananMetni,
  SERVIS_PANO_ADI,
  servisDizini,
  suAn,
  type UygulamaMusterileri,
  uygulamaMusteriMetni,
} from '@/domain'
import { BelgeKapisi } from '@/features/documents'
import { useIsletme, useOturum, yol } from '@/session'
import { useGit } from '@/shell'
import {
  Bekleme,
  Dugme,
  Katlanan,
  ListeSayfasi,
  SatirGrubu,
  Secim,
  useOkuma,
  useYaziOlcegi,
} from '@/ui'
import { BekleyenKayitlar } from '../bekleyen/BekleyenKayitlar'
import { servisAnahtari, useServisListesi, useServisUyeleri } from '../sorgular'
import { EtiketOkut } from './EtiketOkut'
import { KayitYok } from './KayitYok'
import { Pano } from './Pano'
import { ServisSatiri } from './ServisSatiri'
import { KIMDE, listeAdi, listeBasligi, type ServisSuzgeci, servisSuz, TURLER } from './suzgec'
import { TeslimTakvimi } from './TeslimTakvimi'

/** The shop's desk for repairs. */
export function Servis() {
  return (
    <BelgeKapisi ne="servis">
      <ServisMasasi />
    </BelgeKapisi>
  )
}

function ServisMasasi() {
  const git = useGit()
  const kendisi = useOturum().kullanici?.id
  const takvimden = useLocalSearchParams().suzgec === 'takvim'
  const [suzgec, setSuzgec] = useState<ServisSuzgeci>({
    tur: takvimden ? 'takvim' : 'acik',
    durum: null,
    kimde: 'herkes',
  })
  const sec = (secilen: Partial<ServisSuzgeci>) =>
    setSuzgec((onceki) => ({ ...onceki, ...secilen }))
  const { tur, durum, kimde } = suzgec

  const aciklar = useServisListesi('acik')
  const ad = listeAdi(tur)
  const digerleri = useServisListesi(ad, ad !== 'acik')
  const liste = ad === 'acik' ? aciklar : digerleri
  const musteriler = useUygulamaMusterileri()
  const { etiket } = useServisUyeleri(useIsletme().role === 'owner')

  const { data } = liste
  const simdi = suAn(liste.dataUpdatedAt)
  const kayitlar = useMemo(
    () => servisSuz(data ?? [], suzgec, { kendisi, simdi }),
    [data, suzgec, kendisi, simdi],
  )
  const arama = useMemo(
    () => ({
      bul: servisDizini(kayitlar),
      placeholder: 'No, kod, cihaz, müşteri, telefon, IMEI',
      testID: 'servis-ara',
    }),
    [kayitlar],
  )
  const ac = useCallback((id: string) => git({ pathname: '/servis/kayit', params: { id } }), [git])
  const durumSec = (secilen: AcikServisDurumu) =>
    sec({ tur: 'acik', durum: secilen === durum ? null : secilen })

  // On a short phone, or in larger text, the board alone would fill the screen.
  const panoSigar = useWindowDimensions().height / useYaziOlcegi() > PANOLU_BOY
  const pano = aciklar.data && <Pano acikKayitlar={aciklar.data} sec={durumSec} secili={durum} />
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      arama={kayitlar.length ? arama : undefined}
      baslik={(adet) => listeBasligi(suzgec, adet)}
      bos={
        data && (
          <KayitYok
            suzgec={suzgec}
            suzulen={kayitlar.length}
            toplam={data.length}
            tumundeAra={() => sec({ tur: 'tumu', durum: null, kimde: 'herkes' })}
          />
        )
      }
      kayitlar={kayitlar}
      okumalar={[
        liste,
        ...(ad === 'acik' ? [] : [aciklar]),
        ...(musteriler.data ? [musteriler] : []),
      ]}
      satir={(kayit, _, son) => (
        <ServisSatiri
          ac={ac}
          atanan={atananMetni(kayit.technicianUserId, kendisi, etiket)}
          kayit={kayit}
          simdi={simdi}
          son={son}
        />
      )}
    >
      <Dugme
        baslik="Yeni servis kaydı"
        onPress={() => git('/servis/yeni')}
        simge="plus.circle"
        testID="servis-yeni"
      />
      <EtiketOkut ac={ac} eldekiler={data ?? []} />
      {panoSigar && pano}
      {!aciklar.isLoading && (
        <Katlanan
          alt={[TURLER.find(({ id }) => id === tur), KIMDE.find(({ id }) => id === kimde)]
            .map((secilen) => secilen?.ad)
            .join(' · ')}
          baslik="Özet ve süzgeçler"
          simge="line.3.horizontal"
          testID="servis-ozet"
        >
          {!panoSigar && pano}
          {aciklar.data && musteriler.data && (
            <SatirGrubu
              satirlar={[
                {
                  ...uygulamaMusteriMetni(musteriler.data),
                  simge: 'person.2',
                  testID: 'servis-uygulama-musterileri',
                },
              ]}
            />
          )}
          {ad === 'acik' && data && (
            <TeslimTakvimi
              kayitlar={data}
              sec={tur === 'acik' ? () => sec({ tur: 'takvim', durum: null }) : undefined}
              simdi={simdi}
            />
          )}
          <Secim
            deger={tur}
            etiket="Durum"
            sec={(secilen) => sec({ tur: secilen, durum: null })}
            secenekler={TURLER}
          />
          <Secim
            deger={kimde}
            etiket="Kimde"
            sec={(secilen) => sec({ kimde: secilen })}
            secenekler={KIMDE}
          />
        </Katlanan>
      )}
      <BekleyenKayitlar yalniz="servis" />
      {durum && (
        <Dugme
          baslik={`${SERVIS_PANO_ADI[durum]} süzgecini kaldır`}
          onPress={() => sec({ durum: null })}
          testID="servis-pano-kaldir"
          tur="sade"
        />
      )}
      {!data && <Bekleme okumalar={[liste]} />}
    </ListeSayfasi>
  )
}

const PANOLU_BOY = 600

/** How many customers follow their repair in the app. */
function useUygulamaMusterileri() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...servisAnahtari(id), 'uygulama-musterileri'],
    queryFn: () => api.get<UygulamaMusterileri>(yol`/shops/${id}/servis/uygulama-musterileri`),
  })
}
