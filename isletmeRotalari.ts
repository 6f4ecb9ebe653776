/** The screen files of the shops' part. */
export const dosyalar = require.context(
  './routes',
  true,
  /^\.\/\(sekmeler\)\/.+\/(?!_layout)[^/]+\.tsx$/,
)
