import { denemeFisSatirlari } from '@/domain'
import { Gonderildi, useYazici, useYaziciKaydet } from '@/features/records'
import { yaziciDurumu } from '@/platform/fisYazici'
import { useIsletme } from '@/session'
import { Bos, Dugme, FormHatasi, HataSatiri, Sayfa, useOkuma, Yukleniyor } from '@/ui'
import { BluetoothUyarisi } from './BluetoothUyarisi'
import { KagitAyari } from './KagitAyari'
import { Onizleme } from './Onizleme'
import { YaziciSecimi } from './YaziciSecimi'

/** The receipt printer of this phone: which one, and how it is to be spoken to. */
export function AyarlarYazici() {
  const { modul } = useYazici()
  if (modul) return <YaziciAyarlari />
  return (
    <Sayfa>
      <Bos baslik="Bu sürümde yazıcı yok" simge="printer" testID="yazici-modul-yok">
        Fiş yazıcısı uygulamanın yeni sürümüyle gelir. Uygulamayı güncelleyin.
      </Bos>
    </Sayfa>
  )
}

const DURUM = ['yazici', 'durum'] as const

function YaziciAyarlari() {
  const { name } = useIsletme()
  const { yuklendi, kayit, hazir, gonder } = useYazici()
  const { kaydet, hata } = useYaziciKaydet()
  const durum = useOkuma({ queryKey: DURUM, queryFn: yaziciDurumu })
  if (!yuklendi || durum.isPending) {
    return (
      <Sayfa>
        <Yukleniyor />
      </Sayfa>
    )
  }
  const deneme = denemeFisSatirlari(name, kayit.ayar)
  return (
    <Sayfa sorgu yenile={durum.refetch} yenileniyor={durum.isRefetching}>
      <BluetoothUyarisi durum={durum.data} durumAnahtari={DURUM} />
      {hata && (
        <HataSatiri testID="yazici-saklanamadi">
          Son seçiminiz bu telefonda saklanamadı. Yeniden deneyin.
        </HataSatiri>
      )}
      <YaziciSecimi
        aranabilir={durum.data === 'acik' || durum.data === 'bilinmiyor'}
        sec={(yazici) => kaydet({ ...kayit, yazici })}
        yazici={kayit.yazici}
      />
      <KagitAyari ayar={kayit.ayar} degistir={(ayar) => kaydet({ ...kayit, ayar })} />
      <Onizleme ayar={kayit.ayar} satirlar={deneme} />
      <Dugme
        baslik="Deneme fişi bas"
        devreDisi={!hazir}
        mesgul={gonder.isPending}
        neden="Önce yazıcı seçin"
        onPress={() => gonder.mutate(deneme)}
        simge="printer"
        testID="yazici-deneme"
      />
      {gonder.isSuccess && <Gonderildi testID="yazici-gonderildi" />}
      <FormHatasi hata={gonder.error} />
    </Sayfa>
  )
}
