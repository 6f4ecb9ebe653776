/** Photos as they are sent. */
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/**
 * Writes a smaller copy of a picture, at most so many pixels long and wide, and gives its address. Only as a
 * PNG does it keep what is see-through.
 */
export async function resmiKucult(
  adres: string,
  enUzun: number,
  kalite: number,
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
