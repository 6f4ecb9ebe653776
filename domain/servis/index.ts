export * from './musteriMetni'
export * from './takipKodu'
