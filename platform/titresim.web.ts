export function secim(): void {}

export function basari(): void {}

export function uyari(): void {}

export function hata(): void {}
