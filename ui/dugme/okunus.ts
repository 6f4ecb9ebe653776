import type { PressableProps } from 'react-native'

/** How screen readers are told of a control. Android and browsers take it as it is. */
export const okunus = (props: PressableProps): PressableProps => props
