import type { PressableProps } from 'react-native'

/**
 * iPhones read tabs and choices as plain text, and React Native has no Turkish words there for what is ticked, open
 * or busy. So they are buttons, and say it in words of ours. Only switches are known.
 */
export function okunus({
  role,
  'aria-busy': mesgul,
  'aria-checked': isaretli,
  'aria-expanded': acik,
  'aria-selected': secili,
  'aria-valuetext': deger,
  ...props
}: PressableProps): PressableProps {
  if (role === 'switch') return { ...props, role, 'aria-checked': isaretli }
  const durumlar = [
    role === 'checkbox' && (isaretli ? 'işaretli' : 'işaretli değil'),
    typeof acik === 'boolean' && (acik ? 'genişletilmiş' : 'daraltılmış'),
    mesgul && 'meşgul',
    deger,
  ]
  return {
    ...props,
    role: role === 'tab' || role === 'checkbox' || role === 'radio' ? 'button' : role,
    'aria-selected': role === 'radio' ? isaretli === true : secili,
    'aria-valuetext': durumlar.filter(Boolean).join(', ') || undefined,
  }
}
