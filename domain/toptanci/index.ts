export * from './toptanci'
