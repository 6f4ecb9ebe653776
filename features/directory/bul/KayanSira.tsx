import type { PropsWithChildren } from 'react'
import { ScrollView } from 'react-native'
import { space } from '@/design'

/** More filters than fit side by side. They run to the edges of the screen, which shows that there are more. */
export function KayanSira({ children, testID }: PropsWithChildren<{ testID?: string }>) {
  return (
    <ScrollView
      contentContainerStyle={{ gap: space[2], paddingHorizontal: space[4] }}
      horizontal
      keyboardShouldPersistTaps="handled"
      style={{ flexGrow: 0, marginHorizontal: -space[4] }}
      testID={testID}
    >
      {children}
    </ScrollView>
  )
}
