import { type ComponentProps, memo, type ReactElement, type ReactNode } from 'react'
import { type FlatListProps, View } from 'react-native'
import { radius } from '@/design'
import { useTema } from '../tema/Tema'
import { ayni, type HucreProps } from './Hucre'

type Props = ComponentProps<NonNullable<FlatListProps<unknown>['CellRendererComponent']>>

/**
 * What a list of `Hucre`s puts each of them into: a part of the card that they make up together. The list draws
 * all of these at each step of a scroll, so they look for themselves whether their row has changed.
 */
export const KartHucresi = memo(
  ({ children, onFocusCapture, onLayout }: Props) => {
    const { renk } = useTema()
    const { sira, son } = hucreProps(children)
    const ust = sira ? 0 : radius.card
    const alt = son ? radius.card : 0
    return (
      <View
        onFocusCapture={onFocusCapture}
        onLayout={onLayout}
        style={{
          backgroundColor: renk.surface,
          borderCurve: 'continuous',
          borderTopLeftRadius: ust,
          borderTopRightRadius: ust,
          borderBottomLeftRadius: alt,
          borderBottomRightRadius: alt,
          overflow: 'hidden',
        }}
      >
        {children}
      </View>
    )
  },
  (once, simdi) =>
    once.cellKey === simdi.cellKey && ayni(hucreProps(once.children), hucreProps(simdi.children)),
)

/** The list puts a separator after each row, here none. */
const hucreProps = (cocuklar: ReactNode) =>
  (cocuklar as [ReactElement<HucreProps<unknown>>, ReactNode])[0].props
