import { type Party, phoneLocal, TARAF, TARAF_ADI, tablodan, tcGoster, ymdTr } from '@/domain'
import { Bos } from '@/ui'
import type { Kagit } from '../kagitlar'
import { BilgiGrubu } from './BilgiGrubu'
import type { AcilanKagit } from './kagit'

/** Who sold or bought; without that, why it can't be read. */
export function KagitKisisi({ kagit, icerik, eski }: AcilanKagit<Kagit, { party: Party }>) {
  if (!icerik) return <Acilmadi eski={eski} imhaEdildi={kagit.status === 'purged'} />
  const { fullName, tcNo, birthDate, phone, address, guardian } = icerik.party
  return (
    <BilgiGrubu
      baslik={tablodan(TARAF_ADI, kagit.kind, TARAF)}
      bilgiler={[
        [fullName, 'Ad soyad'],
        [tcGoster(tcNo), 'T.C. kimlik no'],
        [ymdTr(birthDate), 'Doğum tarihi'],
        [phoneLocal(phone), 'Telefon'],
        [address, 'Adres'],
        [
          guardian && `${guardian.fullName} (${guardian.relation}) · ${guardian.tcNo}`,
          'Veli / vasi',
        ],
      ]}
    />
  )
}

function Acilmadi({ imhaEdildi, eski }: { imhaEdildi: boolean; eski: boolean }) {
  if (imhaEdildi) {
    return (
      <Bos baslik="Saklama süresi doldu" simge="lock.slash" testID="icerik-imha">
        Kişisel bilgiler ve dosyalar silindi; belge numarası, tarih ve tutar kalır.
      </Bos>
    )
  }
  if (eski) {
    return (
      <Bos baslik="Eski kasa anahtarıyla şifreli, açılamaz" simge="lock.slash">
        Kasa anahtarı sıfırlandı; bu belge önceki anahtarla şifreli. Belge numarası, tarih ve tutar
        kalır.
      </Bos>
    )
  }
  return (
    <Bos baslik="İçerik bu telefonda açılamadı" simge="lock.slash" testID="icerik-kapali">
      Bu telefonun anahtarı bu belgeyi açmıyor.
    </Bos>
  )
}
