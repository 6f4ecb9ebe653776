/*
 * Shows one account, with room for one task at a time between its summary and its moves.
 * `KayitKapisi` supplies the id, `Hesap` reads the account, and two pieces of state choose the
 * task: a form for a new move, the card of a chosen move, or else the ways to write. The form goes
 * before the card.
 */
import { type ReactNode, useState } from 'react'
import type { VeresiyeTuru } from '@/domain'
import { Bekleme, Bos, KayitKapisi, Metin, Sayfa } from '@/ui'
import { useDefter } from './defter'
import { HareketFormu } from './HareketFormu'
import { HareketKarti } from './HareketKarti'
import { Hareketler } from './Hareketler'
import { Islemler } from './Islemler'
import { Kapama } from './Kapama'
import { Kim } from './Kim'
import { Ozet } from './Ozet'
import { type AcilanHesap, useHesap } from './sorgular'

type Props = {
  /** What else this ledger does with an account while nothing is being written. */
  ek?: (hesap: AcilanHesap) => ReactNode
}

export function HesapSayfasi({ ek }: Props) {
  const { simge } = useDefter()
  return (
    <KayitKapisi
      yok={
        <Bos baslik="Hesap bulunamadı" simge={simge}>
          Bağlantı eksik; hesabı listeden yeniden seçin.
        </Bos>
      }
    >
      {(id) => <Hesap ek={ek} id={id} />}
    </KayitKapisi>
  )
}

/** One account: who it is, what is owed, and all that has been taken and paid. */
function Hesap({ id, ek }: Props & { id: string }) {
  const { kim, hareket, kapaliyaYazilir } = useDefter()
  const { okuma, acilir } = useHesap(id)
  // The kind of move being written, or null. It is also the form's key, so another kind begins
  // with a fresh form.
  const [yazilan, setYazilan] = useState<VeresiyeTuru | null>(null)
  const [secilenId, setSecilenId] = useState<string | null>(null)
  const hesap = okuma.data
  // Hooks have to stay above this return, or their order would change once the account arrives.
  if (!hesap) {
    return (
      <Sayfa>
        <Bekleme okumalar={[okuma]} />
      </Sayfa>
    )
  }

  // Governs `Islemler`, the card and whether moves can be tapped at all.
  const yazilir = !hesap.archived || kapaliyaYazilir
  // Only the id is kept in the state. Looking the move up in the latest reading keeps the card
  // current, and closes it if the move is gone.
  const secilen = hesap.moves.find((biri) => biri.id === secilenId)
  return (
    <Sayfa okumalar={[okuma]}>
      <Kim hesap={hesap} />
      <Ozet hesap={hesap} />
      {yazilan ? (
        <HareketFormu
          acilir={acilir}
          hesap={hesap}
          kapat={() => setYazilan(null)}
          key={yazilan}
          tur={yazilan}
        />
      ) : secilen ? (
        <HareketKarti
          hareket={secilen}
          hesap={hesap}
          kapat={() => setSecilenId(null)}
          key={secilen.id}
          yazilir={yazilir}
        />
      ) : (
        <>
          {yazilir && <Islemler acilir={acilir} hesap={hesap} yaz={setYazilan} />}
          {ek?.(hesap)}
        </>
      )}
      <Hareketler hareketler={hesap.moves} sec={yazilir && !yazilan ? setSecilenId : undefined} />
      <Kapama hesap={hesap} />
      {!acilir && <Metin tur="dipnot">{`${kim.acilmiyor}; ${hareket.anahtarsiz}`}</Metin>}
    </Sayfa>
  )
}
