import { useQueryClient } from '@tanstack/react-query'
import { fingerprint } from '@/crypto'
import { useOturum } from '@/session'
import { useGit } from '@/shell'
import {
  Dugme,
  type DurumTonu,
  FormHatasi,
  Kart,
  Metin,
  Rozet,
  RozetliBaslik,
  useDuyuru,
  useKonusuzIs,
} from '@/ui'
import { anahtariTam, sifirlamaCihazi } from '../cihaz'
import { KilitIstegi } from '../kilit/KilitKapisi'
import { useKilit } from '../kilit/KilitSaglayici'
import type { SifreDurumu } from '../sifreDurumu'
import { cihazlarAnahtari, type Sifre, yerelAnahtari } from '../useSifre'
import { useSonSifirlama } from '../useSurumler'

type Gorunus = { ton: DurumTonu; rozet: string; metin: string; sahipMetni?: string }

/** Nobody else approves the owner's second phone. */
const SAHIP_ONAYLAR =
  'Başka yetkili cihazınızdan (telefon veya web paneli) Cihazlar ekranında bu telefonu onaylayın.'

/** What can be done about a phone without keys. Staff hear what follows: "belgeler açılır". */
export function yetkiYolu({ durum, sahip }: Pick<Sifre, 'durum' | 'sahip'>, sonra: string): string {
  if (durum === 'bekliyor') {
    return sahip ? SAHIP_ONAYLAR : 'Telefonunuz işletme sahibinin onayını bekliyor.'
  }
  return sahip
    ? `Bu telefonu Ayarlar → Şifreleme ve kurtarma'dan açın: başka cihazınız onaylar; öyle bir cihaz kalmadıysa 12 kelimenizi yazarsınız.`
    : `Bu telefonu Ayarlar → Cihazlar'dan ekleyin; işletme sahibi onaylayınca ${sonra}.`
}

const GORUNUSLER: Record<Exclude<SifreDurumu, 'kurulmamis'>, Gorunus> = {
  yetkili: {
    ton: 'success',
    rozet: 'Yetkili',
    metin: 'Bu telefon işletmenin şifreli verilerini açabilir.',
  },
  bekliyor: {
    ton: 'warning',
    rozet: 'Onay bekliyor',
    metin:
      'İşletme sahibi onaylayınca şifreli verileri açabilirsiniz. Onaylarken sahibe aşağıdaki parmak izini söyleyin.',
    sahipMetni: `${SAHIP_ONAYLAR} Parmak izinin aynı olduğunu kontrol edin.`,
  },
  iptal: {
    ton: 'danger',
    rozet: 'Yetkisi kaldırıldı',
    metin: 'Bu telefonun yetkisi kaldırıldı. Yeniden eklenirse onay bekler.',
  },
  cihazYok: {
    ton: 'neutral',
    rozet: 'Ekli değil',
    metin:
      'Bu telefonda işletmenin anahtarı yok. Telefonu ekleyin; onaylanınca şifreli verileri açabilirsiniz.',
  },
}

/** Where this phone stands with the shop's records, and the way in. */
export function BuTelefon({ sifre }: { sifre: Sifre }) {
  const { durum, muhurler, sahip, yerel, cihazlar } = sifre
  const { hazir, sure } = useKilit()
  const { sifirlama } = useSonSifirlama()
  if (!durum || durum === 'kurulmamis') return null

  const { ton, rozet, metin, sahipMetni = metin } = GORUNUSLER[durum]
  const eklenir = durum === 'cihazYok' || durum === 'iptal'
  const anahtariEksik = durum === 'yetkili' && !muhurler
  return (
    <>
      <Kart>
        <RozetliBaslik>
          <Metin role="heading" tur="baslik">
            Bu telefon
          </Metin>
          <Rozet testID="bu-telefon-durum" ton={ton}>
            {rozet}
          </Rozet>
        </RozetliBaslik>
        <DurumMetni>{sahip ? sahipMetni : metin}</DurumMetni>
        {anahtariEksik && (
          <Metin testID="bu-telefon-yeni-anahtar" tur="hata">
            Kasa anahtarı sıfırlandı; bu telefonda yeni anahtar yok.{' '}
            {sifirlama && 'Eski kayıtlar 30 gün açılır. '}
            {sahip
              ? 'Yeni kayıt için yetkili cihazınızdan Cihazlar ekranında bu telefona anahtar verin.'
              : 'Yeni kayıt için işletme sahibi Cihazlar ekranından bu telefona anahtar versin.'}
          </Metin>
        )}
        {yerel && !eklenir && (
          <Metin sayi testID="bu-telefon-izi" tur="dipnot">
            Parmak izi: {fingerprint(yerel.publicKey)}
          </Metin>
        )}
        {eklenir && hazir && sure !== null && <TelefonuEkle sifre={sifre} />}
        {sahip && !cihazlar.some(anahtariTam) && <OnaylayanYok yetkili={durum === 'yetkili'} />}
      </Kart>
      {eklenir && hazir && sure === null && <KilitIstegi />}
    </>
  )
}

/** The approval comes from another phone, while this one waits. */
function DurumMetni({ children }: { children: string }) {
  useDuyuru(children)
  return <Metin tur="ikincil">{children}</Metin>
}

function TelefonuEkle({ sifre: { isletme, sahip } }: { sifre: Sifre }) {
  const { api, kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? ''
  const onbellek = useQueryClient()
  const ekleme = useKonusuzIs(async () => {
    // What is on screen may be old. A key that the server still lists must not be replaced.
    await sifirlamaCihazi(api, kullaniciId, isletme.id)
    await onbellek.invalidateQueries({ queryKey: yerelAnahtari(kullaniciId, isletme.id) })
  }, cihazlarAnahtari(isletme.id))
  return (
    <>
      <Dugme
        baslik={sahip ? 'Başka cihazımdan onaylat' : 'Bu telefonu ekle'}
        mesgul={ekleme.isPending}
        onPress={() => ekleme.mutate()}
        testID="cihaz-ekle"
        tur={sahip ? 'ikincil' : 'birincil'}
      />
      <FormHatasi hata={ekleme.error} />
    </>
  )
}

function OnaylayanYok({ yetkili }: { yetkili: boolean }) {
  const git = useGit()
  return (
    <>
      <Metin testID="onaylayan-yok" tur="ikincil">
        {yetkili
          ? 'Yeni anahtarı verecek cihaz kalmadıysa bu telefon onu kurtarma ifadenizle alır.'
          : 'İşletmede yetkili cihaz kalmadı; onaylayacak cihaz yok. Bu telefonu kurtarma ifadenizle açın.'}
      </Metin>
      <Dugme
        baslik="Kurtarma ifadesiyle aç"
        onPress={() => git('/sifreleme/kurtarma')}
        testID="kurtarma-ac"
      />
      <Dugme
        baslik="Kasa anahtarımı da kaybettim"
        onPress={() => git('/sifreleme/sifirla')}
        testID="sifirla-git"
        tur="sade"
      />
    </>
  )
}
