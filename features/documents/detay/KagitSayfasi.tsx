import type { UseQueryResult } from '@tanstack/react-query'
import { Fragment, type ReactNode } from 'react'
import { Bekleme, Bos, Sayfa } from '@/ui'
import type { AcilanKagit } from './kagit'

interface Props<Acilan> {
  okuma: UseQueryResult<Acilan | null>
  children: (acilan: Acilan) => ReactNode
}

/** The page of a document or a batch, once it is there. Whatever becomes of that shows at its top. */
export function KagitSayfasi<Acilan extends AcilanKagit>({ okuma, children }: Props<Acilan>) {
  const { data } = okuma
  return (
    <Sayfa bolum={data ? String(data.kagit.status) : undefined} okumalar={[okuma]}>
      {/* What was begun for one document must not go on with the next. */}
      {data && <Fragment key={data.kagit.id}>{children(data)}</Fragment>}
      {data === undefined && <Bekleme okumalar={[okuma]} />}
      {data === null && (
        <Bos baslik="Belge bulunamadı" simge="questionmark.circle" testID="belge-yok">
          Bu belge işletmenizde yok.
        </Bos>
      )}
    </Sayfa>
  )
}
