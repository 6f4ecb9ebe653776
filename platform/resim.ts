/** Photos as they are sent. */
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import type { FotoBoyu } from './fotoBoyu'

/** Writes a smaller copy of a picture and gives its address. Only as a PNG does it keep what is see-through. */
export async function resmiKucult(
  adres: string,
  { enUzun, kalite }: FotoBoyu,
  png = false,
): Promise<string> {
  const is = ImageManipulator.manipulate(adres, { maxWidth: enUzun, maxHeight: enUzun })
  const resim = await is.renderAsync()
  const { uri } = await resim.saveAsync({
    compress: kalite,
    format: png ? SaveFormat.PNG : SaveFormat.JPEG,
  })
  // A phone would otherwise keep both pictures in memory for a while.
  resim.release()
  is.release()
  return uri
}
