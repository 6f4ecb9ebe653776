import { View } from 'react-native'
import { space } from '@/design'
import { DURUMU_BILINMIYOR, tablodan, taninan, VERIFICATION } from '@/domain'
import { LevhaYukle } from '@/features/user'
import { gorunumAnahtari, useIsletme, useIsletmeGorunumu } from '@/session'
import { Bekleme, Metin, Rozet, Sayfa, Uyari, useDonunceOku } from '@/ui'
import { Bilgiler } from './Bilgiler'
import { IsTuru } from './IsTuru'
import { KimlikFotografi } from './KimlikFotografi'
import { LogoYukle } from './LogoYukle'
import type { IsletmeProps } from './sorgular'

/** The review has yet to see a tax plate, or to see a better one. */
const ONAYSIZ = ['pending', 'rejected', 'suspended'] as const

/** The shop's own data. Every member sees it, the owner changes it. */
export function AyarlarIsletme() {
  const { id, role } = useIsletme()
  const okuma = useIsletmeGorunumu(id)
  useDonunceOku(okuma, gorunumAnahtari(id))
  const gorunum = okuma.data
  const sahip = role === 'owner'
  return (
    <Sayfa okumalar={[okuma]}>
      {gorunum ? (
        <>
          <Onay gorunum={gorunum} sahip={sahip} />
          <Bilgiler gorunum={gorunum} sahip={sahip} />
          <IsTuru gorunum={gorunum} sahip={sahip} />
          {sahip && taninan(ONAYSIZ, gorunum.verification) && <Levha gorunum={gorunum} />}
          <LogoYukle gorunum={gorunum} sahip={sahip} />
          <KimlikFotografi gorunum={gorunum} sahip={sahip} />
        </>
      ) : (
        <Bekleme okumalar={[okuma]} />
      )}
    </Sayfa>
  )
}

function Onay({ gorunum: { verification, reviewNote }, sahip }: IsletmeProps) {
  const onay = tablodan(VERIFICATION, verification, DURUMU_BILINMIYOR)
  return (
    <>
      <View style={ONAY}>
        <Rozet ton={onay.tone}>{onay.label}</Rozet>
        {reviewNote && (
          <Metin style={NOT} tur="dipnot">
            {reviewNote}
          </Metin>
        )}
      </View>
      {sahip && verification === 'verified' && (
        <Uyari testID="isletme-kilit-notu" ton="neutral">
          Onaylı işletmede ticari unvan, vergi no, vergi dairesi ve il değişmez; değişiklik için
          destekle iletişime geçin.
        </Uyari>
      )}
    </>
  )
}

function Levha({ gorunum: { id, hasTaxDocument } }: Pick<IsletmeProps, 'gorunum'>) {
  return (
    <View style={{ gap: space[2] }}>
      <Metin style={{ paddingHorizontal: space[4] }} tur="dipnot">
        {hasTaxDocument
          ? 'Vergi levhanız yüklendi; yenisini yükleyebilirsiniz.'
          : 'Vergi levhası yüklenmedi.'}
      </Metin>
      <LevhaYukle shopId={id} />
    </View>
  )
}

const ONAY = {
  alignItems: 'center',
  columnGap: space[3],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: space[2],
} as const

// Where large text leaves it no room beside the badge, the note stands below.
const NOT = { flexBasis: 200, flexGrow: 1, flexShrink: 1 } as const
