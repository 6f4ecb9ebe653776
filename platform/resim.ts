/** Photos as they are sent. */
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/** Writes a smaller copy of a picture, at most so many pixels long and wide, and gives its address. */
export async function resmiKucult(adres: string, enUzun: number, kalite: number): Promise<string> {
  const is = ImageManipulator.manipulate(adres, { maxWidth: enUzun, maxHeight: enUzun })
  const resim = await is.renderAsync()
  const { uri } = await resim.saveAsync({ compress: kalite, format: SaveFormat.JPEG })
  // A phone would otherwise keep both pictures in memory for a while.
  resim.release()
  is.release()
  return uri
}
