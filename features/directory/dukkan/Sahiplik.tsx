import type { UseQueryResult } from '@tanstack/react-query'
import { useRouter } from 'expo-router'
import type { ComponentProps } from 'react'
import type { Place, PlaceStatus } from '@/domain'
import { ApiHatasi, useIsletmeBaglami, useOturum } from '@/session'
import { FormHatasi, SatirGrubu, useOnde, Yukleniyor } from '@/ui'
import { useGiriseGit } from '../giris'
import { useDukkanIslemleri } from '../sorgular'
import { useHaritaKoku } from '../useHaritaKoku'

interface Props {
  yer: Place
  durum: UseQueryResult<PlaceStatus>
}

type Satir = ComponentProps<typeof SatirGrubu>['satirlar'][number]

/** Whose place it is. Its owner edits it from here; other owners may claim it. */
export function Sahiplik({ yer, durum }: Props) {
  const girisli = useOturum().durum === 'acik'
  if (durum.data || !girisli) return <Sahibi durum={durum.data} yer={yer} />
  if (!durum.isLoadingError) return <Yukleniyor />
  return (
    <SatirGrubu
      satirlar={[
        {
          alt: 'Yeniden denemek için dokunun',
          baslik: 'Bu dükkânla bağınız yüklenemedi',
          onPress: durum.refetch,
          simge: 'exclamationmark.circle',
          testID: 'dukkan-bag-yok',
        },
      ]}
    />
  )
}

function Sahibi({ yer, durum }: { yer: Place; durum: PlaceStatus | undefined }) {
  const sahiplenme = useSahiplenme(yer)
  const duzenle = useDuzenleSatiri(yer.id)
  const sahip = durum?.owner ?? false
  const calisan = useIsletmeBaglami().isletmeler?.some(({ role }) => role !== 'owner')
  const satir = hal(durum, calisan) ?? (sahip ? duzenle : sahiplenme.satir)
  if (!satir) return null
  return (
    <>
      <SatirGrubu
        baslik={
          sahip || durum?.claimStatus === 'approved' ? 'Dükkânınız' : 'İşletme sahibi misiniz?'
        }
        not={
          sahip
            ? 'Değiştirdiğiniz bilgi bu sayfada ve haritada hemen görünür.'
            : durum?.claimStatus === 'approved'
              ? undefined
              : 'Sahiplenince dükkânınız haritada “varnocu üyesi” rozetiyle öne çıkar; bilgilerini siz yönetirsiniz.'
        }
        satirlar={[satir]}
      />
      {satir === sahiplenme.satir && <FormHatasi hata={sahiplenme.hata} />}
    </>
  )
}

/** The row for a state in which the user can only wait or read; none where there is something to do. */
function hal(durum: PlaceStatus | undefined, calisan = false): Satir | undefined {
  if (durum?.claimStatus === 'pending') {
    return durum.claimWaitsShop
      ? {
          alt: 'Onaylanınca bu dükkân kendiliğinden sizin olur',
          baslik: 'Vergi levhanızın onayı bekleniyor',
          simge: 'clock',
          testID: 'dukkan-levha-bekliyor',
        }
      : {
          baslik: 'Sahiplenme isteğiniz inceleniyor',
          simge: 'clock',
          testID: 'dukkan-inceleniyor',
        }
  }
  if (durum?.claimStatus === 'approved' && !durum.owner) {
    if (!calisan) return { baslik: 'Bu dükkân sizin', simge: 'checkmark.seal' }
    return {
      alt: 'Bilgilerini işletmenin sahibi yönetir',
      baslik: 'Bu dükkân işletmenizin',
      simge: 'checkmark.seal',
      testID: 'dukkan-calisan',
    }
  }
}

function useDuzenleSatiri(id: string): Satir {
  const router = useRouter()
  const kok = useHaritaKoku()
  return {
    alt: 'Ad, telefon, adres, saatler, fotoğraflar',
    baslik: 'Bilgileri ve fotoğrafları düzenle',
    onPress: () => router.push({ pathname: `${kok}/duzenle`, params: { id } }),
    simge: 'pencil',
    testID: 'dukkan-duzenle',
  }
}

/** Claims the place for the chosen shop. Who has none is led to register theirs, which claims it then. */
function useSahiplenme({ id, name, il, ilce, address, phone }: Place) {
  const router = useRouter()
  const giriseGit = useGiriseGit()
  const girisli = useOturum().durum === 'acik'
  const { isletme, isletmeler } = useIsletmeBaglami()
  const { sahiplen } = useDukkanIslemleri(id)
  const onde = useOnde()

  function dene() {
    if (!girisli) return giriseGit(id)
    sahiplen.mutate(
      { shopId: isletme?.id ?? null },
      {
        onError(hata) {
          if (!isletmesiz(hata) || !onde.current) return
          const yer = { ad: name, il: il ?? '', ilce: ilce ?? '', adres: address ?? '' }
          const params = { sahiplen: id, tel: phone ?? '', ...yer }
          router.push({ pathname: '/isletme/kayit', params })
        },
      },
    )
  }
  // Staff speak for no shop.
  const calisan = isletme
    ? isletme.role !== 'owner'
    : !!isletmeler?.length && isletmeler.every(({ role }) => role !== 'owner')
  const satir: Satir | undefined = calisan
    ? undefined
    : {
        alt: sahiplen.isPending ? 'Gönderiliyor…' : 'İşletme hesabınızla, vergi levhası onayıyla',
        baslik: 'Bu dükkân benim',
        onPress: dene,
        simge: 'storefront',
        testID: 'dukkan-sahiplen',
      }
  return { satir, hata: isletmesiz(sahiplen.error) ? null : sahiplen.error }
}

const isletmesiz = (hata: unknown) => hata instanceof ApiHatasi && hata.kod === 'isletme_gerekli'
