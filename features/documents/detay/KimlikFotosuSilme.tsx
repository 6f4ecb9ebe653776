import { fmtAn } from '@/domain'
import { duyur, Metin } from '@/ui'
import type { Kagit } from '../kagitlar'
import { useDuzenleyen } from './kagit'
import { OnayKarti } from './OnayKarti'
import { useKimlikSil } from './sorgular'

/** For the person who takes back the consent to the photo of the ID card. */
export function KimlikFotosuSilme({ kagit }: { kagit: Kagit }) {
  const sil = useKimlikSil(kagit)
  const duzenleyen = useDuzenleyen(kagit)
  const { files, idPhotoDeletedAt } = kagit
  return (
    <>
      {files.idPhoto && duzenleyen && (
        <OnayKarti
          ac={{
            baslik: 'Kimlik fotoğrafını sil (rıza geri alındı)',
            testID: 'kimlik-sil',
            tur: 'sade',
          }}
          aciklama="Müşteri açık rızasını geri aldıysa fotoğraf hemen ve kalıcı olarak silinir. Belge, numarası ve diğer bilgileri değişmez; silme kayda geçer."
          baslik="Kimlik fotoğrafını sil"
          is={sil}
          onay={{
            baslik: 'Rıza geri alındı, fotoğrafı sil',
            onPress: () =>
              sil.mutate(undefined, { onSuccess: () => duyur('Kimlik fotoğrafı silindi') }),
            testID: 'kimlik-sil-onayla',
          }}
          testID="kimlik-sil-kart"
        />
      )}
      {idPhotoDeletedAt && (
        <Metin testID="kimlik-silindi" tur="dipnot">
          {`Kimlik fotoğrafı müşterinin rızasını geri alması üzerine ${fmtAn(idPhotoDeletedAt)} tarihinde silindi.`}
        </Metin>
      )}
    </>
  )
}
