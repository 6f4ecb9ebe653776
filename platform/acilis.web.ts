export function acilisEkraniniTut(): void {}

export function acilisEkraniniGizle(): void {}
