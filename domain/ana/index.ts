export * from './anaIsler'
export * from './bugunOzeti'
export * from './duzen'
export * from './yapilacaklar'
