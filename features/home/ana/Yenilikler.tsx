import { View } from 'react-native'
import { space } from '@/design'
import { type EkranYolu, useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'
import { useYenilik } from './yenilik'

/** What is new in the shop's modules. */
export function Yenilikler() {
  const { news, gordu } = useYenilik()
  const git = useGit()
  return news.map(({ moduleId, title, body, path }) => (
    <Uyari
      baslik={`Yeni: ${title}`}
      eylem={
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[4] }}>
          {path && (
            <Dugme
              baslik="Aç"
              kucuk
              onPress={() => {
                gordu(moduleId)
                git(path as EkranYolu)
              }}
              testID={`yenilik-ac-${moduleId}`}
            />
          )}
          <Dugme
            baslik="Kapat"
            kucuk
            onPress={() => gordu(moduleId)}
            testID={`yenilik-kapat-${moduleId}`}
            tur="sade"
          />
        </View>
      }
      key={`${moduleId} ${title}`}
      simge="star.fill"
      testID={`yenilik-${moduleId}`}
    >
      {body}
    </Uyari>
  ))
}
