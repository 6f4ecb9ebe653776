/*
 * Confirms the new shop and asks for its tax plate, which may also be left for later. The claim on
 * a directory place runs beside this step: its success or its error appears whenever it arrives,
 * and neither holds the user up.
 */
import type { IsletmeGorunumu } from '@/domain'
import { Dugme, FormHatasi, Uyari } from '@/ui'
import { LevhaYukle } from '../isletme/LevhaYukle'
import { KayitSayfasi } from './adimlar'
import type { Sahiplenme } from './useSahiplenme'

/**
 * ileri serves both exits, the upload and the button that postpones it. There is no geri, because
 * the shop already exists.
 */
type Props = { isletme: IsletmeGorunumu; sahiplenme: Sahiplenme; ileri: () => void }

export function LevhaAdimi({ isletme, sahiplenme, ileri }: Props) {
  return (
    <KayitSayfasi adim="levha">
      <Uyari baslik={`${isletme.name} kaydedildi`} testID="kayit-tamam">
        Onay için vergi levhanızı yükleyin. Levha onaylanınca IMEI sorgu sonuçları ve ağ açılır;
        onaya kadar uygulamayı kullanabilirsiniz.
      </Uyari>
      {sahiplenme.alindi && (
        <Uyari
          baslik="Sahiplenme isteğiniz alındı"
          simge="checkmark.circle"
          testID="kayit-sahiplen"
          ton="success"
        >
          Vergi levhanız onaylanınca haritadaki “{sahiplenme.ad}” kendiliğinden sizin olur;
          bilgilerini ve fotoğraflarını siz yönetirsiniz.
        </Uyari>
      )}
      <FormHatasi hata={sahiplenme.hata} />
      <LevhaYukle bitti={ileri} shopId={isletme.id} />
      <Dugme baslik="Sonra yükle" onPress={ileri} testID="levha-sonra" tur="sade" />
    </KayitSayfasi>
  )
}
