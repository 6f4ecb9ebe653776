import type { ReactNode } from 'react'
import { Modal } from 'react-native'

export type PerdeProps = { acik: boolean; children: ReactNode }

/** A window of its own, so that it also lies above sheets and dialogs of the app. */
export function Perde({ acik, children }: PerdeProps) {
  return (
    acik && (
      <Modal
        animationType="none"
        navigationBarTranslucent
        onRequestClose={() => {}}
        statusBarTranslucent
      >
        {children}
      </Modal>
    )
  )
}
