import { useState } from 'react'
import type { HatMutabakati, OperatorMutabakati, PersonelMutabakati } from '@/domain'
import { type Nobet, useFormNobeti } from '@/features/records'
import { AySecici, Bekleme, Bos, Grup, Metin, Sayfa, Uyari, useAyParametresi } from '@/ui'
import { MutabakatKalemi } from './MutabakatKalemi'
import type { KaydedilenOdeme } from './OdemeFormu'
import { saticiAdi } from './satis'
import { useHatMutabakati } from './sorgular'

/** What the operators owe for a month and what came in, and the same for each member's share. */
export function HatMutabakat() {
  const [ay, setAy] = useState(useAyParametresi())
  const [gorulen, setGorulen] = useState<Gorulen>({})
  const nobet = useFormNobeti()
  const okuma = useHatMutabakati(ay)
  return (
    <Sayfa okumalar={[okuma]}>
      <AySecici
        ay={ay}
        setAy={(secilen) =>
          nobet.birak(() => {
            setGorulen({})
            setAy(secilen)
          })
        }
      />
      {okuma.data ? (
        <>
          <Metin tur="ikincil">
            {okuma.data.owner
              ? 'Operatörün yatırdığı prim ve personele ödenen pay. Kayıt değişmez; yanlışsa düzeltme girin.'
              : 'Bu ay hak ettiğiniz pay ve size yapılan ödemeler.'}
          </Metin>
          {gorulen.kaydedilen && (
            <Uyari simge="checkmark.seal" testID="mu-mesaj" ton="success">
              {gorulen.kaydedilen.mesaj}
            </Uyari>
          )}
          <Kalemler ay={ay} gorulen={gorulen} goster={setGorulen} nobet={nobet} veri={okuma.data} />
        </>
      ) : (
        <Bekleme okumalar={[okuma]} />
      )}
    </Sayfa>
  )
}

interface Gorulen {
  /** The card whose form is open, or in which a payment has just been saved. */
  kalem?: string
  kaydedilen?: KaydedilenOdeme
}

interface Props {
  ay: string
  veri: HatMutabakati
  gorulen: Gorulen
  goster: (gorulen: Gorulen) => void
  /** Of the one form that is open, which closes when another one or another month is opened. */
  nobet: Nobet
}

function Kalemler({ ay, veri: { owner, operators = [], staff }, gorulen, goster, nobet }: Props) {
  const ortak = (id: string, sira: number, adet: number) => {
    const buKalem = gorulen.kalem === id
    return {
      acik: buKalem && !gorulen.kaydedilen,
      ay,
      formAc: () => nobet.birak(() => goster({ kalem: id })),
      formKapat: (kaydedilen?: KaydedilenOdeme) =>
        goster(kaydedilen ? { kalem: id, kaydedilen } : {}),
      nobet,
      kaydedilen: buKalem ? gorulen.kaydedilen : undefined,
      son: sira === adet - 1,
    }
  }
  const operatorKalemi = (operator: OperatorMutabakati, sira: number) => {
    const { operatorId, name, expected, received, unpriced, entries } = operator
    return (
      <MutabakatKalemi
        {...ortak(operatorId, sira, operators.length)}
        ad={name}
        beklenen={expected}
        duzenlenir
        gelen={received}
        key={operatorId}
        kayitlar={entries}
        taraf={{ operatorId }}
        testID={`mu-op-${sira}`}
        tutarsiz={unpriced}
      />
    )
  }
  const personelKalemi = (uye: PersonelMutabakati, sira: number) => (
    <MutabakatKalemi
      {...ortak(uye.userId, sira, staff.length)}
      ad={owner ? saticiAdi(uye) : 'Siz'}
      beklenen={uye.earned}
      duzenlenir={owner}
      gelen={uye.paid}
      key={uye.userId}
      kayitlar={uye.entries}
      taraf={{ userId: uye.userId }}
      testID={`mu-uye-${sira}`}
    />
  )
  return (
    <>
      {owner &&
        (operators.length ? (
          <Grup baslik="Operatörler">{operators.map(operatorKalemi)}</Grup>
        ) : (
          <Bos baslik="Açık operatör yok" simge="simcard">
            Prim tablosundan operatör ekleyin.
          </Bos>
        ))}
      {staff.length ? (
        <Grup baslik={owner ? 'Personel payı' : 'Payınız'}>{staff.map(personelKalemi)}</Grup>
      ) : (
        <Bos baslik="Bu ay pay yok" simge="person.2" testID="mu-personel-bos" />
      )}
    </>
  )
}
