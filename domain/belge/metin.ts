/** "  Ayşe   Kaya " is "Ayşe Kaya". */
export function tekBosluk(yazilan: string): string {
  return yazilan.trim().replace(/\s+/g, ' ')
}
