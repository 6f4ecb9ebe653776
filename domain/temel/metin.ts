/** On one line, with single blanks: "  Ayşe \n Kaya " is "Ayşe Kaya". */
export function tekBosluk(metin: string): string {
  return metin.replace(/\s+/g, ' ').trim()
}
