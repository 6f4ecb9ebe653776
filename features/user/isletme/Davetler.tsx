import { fmtDate, type GelenDavet, ROLE_LABEL, tablodan } from '@/domain'
import { cevapsiz } from '@/session'
import {
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  HataDurumu,
  Kart,
  Metin,
  Sayfa,
  YanYana,
  Yukleniyor,
} from '@/ui'
import { IsletmeyeGec } from './IsletmeyeGec'
import { useDavetKabul, useDavetler, useDavetRet } from './useDavetler'

export function Davetler() {
  const davetler = useDavetler()
  return (
    <Sayfa okumalar={[davetler]}>
      {davetler.data ? (
        <DavetListesi davetler={davetler.data} />
      ) : (
        <Bekleme okumalar={[davetler]} />
      )}
    </Sayfa>
  )
}

function DavetListesi({ davetler }: { davetler: GelenDavet[] }) {
  const kabul = useDavetKabul()
  const ret = useDavetRet()

  if (kabul.data) return <IsletmeyeGec id={kabul.data.shopId} />
  // The accepted invitation may be gone from the list before the answer has been dealt with.
  if (!davetler.length && kabul.isPending) return <Yukleniyor />
  const { error: kabulHatasi, variables: denenen } = kabul
  if (!davetler.length && denenen && cevapsiz(kabulHatasi)) {
    // It has got through, but this phone hasn't heard where it leads.
    return <HataDurumu hata={kabulHatasi} yeniden={() => kabul.mutate(denenen)} />
  }
  return (
    <>
      <FormHatasi hata={kabul.error ?? ret.error} />
      {!davetler.length && (
        <Bos baslik="Davet yok" simge="envelope">
          İşletme sahibi sizi telefon numaranızla davet ettiğinde burada görünür.
        </Bos>
      )}
      {davetler.map((davet) => (
        <Kart key={davet.id}>
          <Metin tur="baslik">{davet.shopName}</Metin>
          <Metin tur="ikincil">{davetOzeti(davet)}</Metin>
          <YanYana>
            <Dugme
              baslik="Kabul et"
              etiket={`Kabul et, ${davet.shopName}`}
              mesgul={kabul.isPending}
              onPress={() => kabul.mutate(davet)}
              simge="checkmark"
              testID="davet-kabul"
            />
            <Dugme
              baslik="Reddet"
              etiket={`Reddet, ${davet.shopName}`}
              mesgul={ret.isPending}
              onPress={() => ret.mutate(davet.id)}
              tur="yikici"
            />
          </YanYana>
        </Kart>
      ))}
    </>
  )
}

function davetOzeti({ city, role, canReport, expiresAt }: GelenDavet): string {
  return [
    city,
    tablodan(ROLE_LABEL, role, null),
    canReport && 'bildirim açabilir',
    `son gün ${fmtDate(expiresAt)}`,
  ]
    .filter(Boolean)
    .join(' · ')
}
