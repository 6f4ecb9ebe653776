import { Bos } from '../kart/Bos'

export function YetkiYok({ neden }: { neden: string }) {
  return (
    <Bos baslik="Bu ekran için yetkiniz yok" simge="lock">
      {neden}
    </Bos>
  )
}
