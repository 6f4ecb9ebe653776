export const dene: string = 'Merhaba'
