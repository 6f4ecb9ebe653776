/** The guests' screens but those of their first tab, and the account's. */
export const dosyalar = require.context(
  './routes',
  true,
  /^\.\/\((misafir|hesap)\)\/(?!bul\/)(.+\/)?(?!_layout)[^/]+\.tsx$/,
)
