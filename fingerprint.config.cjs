// Tells one build's phone code from another's. Left out is what a release changes without touching that.
module.exports = {
  sourceSkips: [
    'ExpoConfigVersions',
    'ExpoConfigExtraSection',
    'PackageJsonScriptsAll',
    'AutolinkingConfigPaths',
    'GitIgnore',
  ],
}
