// What the Android project needs beyond Expo's settings.
const {
  AndroidConfig: { Colors, Manifest, Permissions, Resources, Strings, Styles },
  CodeGenerator,
  withAndroidColors,
  withAndroidColorsNight,
  withAndroidManifest,
  withAndroidStyles,
  withMainActivity,
  withMainApplication,
  withStringsXml,
} = require('expo/config-plugins')

/** Google Play takes these to be required, but there is a way around each in the app. */
const OLMASA_DA_OLUR = [
  'android.hardware.camera',
  'android.hardware.camera.autofocus',
  'android.hardware.location',
]

/** With these, each maker's home screen would let the app write a number on its icon. It never does. */
const ROZET_IZINLERI = [
  'android.permission.READ_APP_BADGE',
  'com.anddoes.launcher.permission.UPDATE_COUNT',
  'com.htc.launcher.permission.READ_SETTINGS',
  'com.htc.launcher.permission.UPDATE_SHORTCUT',
  'com.huawei.android.launcher.permission.CHANGE_BADGE',
  'com.huawei.android.launcher.permission.READ_SETTINGS',
  'com.huawei.android.launcher.permission.WRITE_SETTINGS',
  'com.majeur.launcher.permission.UPDATE_BADGE',
  'com.oppo.launcher.permission.READ_SETTINGS',
  'com.oppo.launcher.permission.WRITE_SETTINGS',
  'com.sec.android.provider.badge.permission.READ',
  'com.sec.android.provider.badge.permission.WRITE',
  'com.sonyericsson.home.permission.BROADCAST_BADGE',
  'com.sonymobile.home.permission.PROVIDER_INSERT_BADGE',
  'com.vivo.notification.permission.BADGE_ICON',
  'me.everything.badger.permission.BADGE_COUNT_READ',
  'me.everything.badger.permission.BADGE_COUNT_WRITE',
]

/**
 * For each other change Android would close the app's only screen and all that is on it. A barcode reader that
 * connects or falls asleep brings the first; for the rest React Native measures and draws anew by itself.
 */
const KENDI_UYAR = ['navigation', 'density', 'fontScale', 'locale', 'layoutDirection']

/**
 * Otherwise Android brings up its keyboard whenever the app is opened again while a text field has the focus, also the
 * unseen one for hand-held readers, which wants none.
 */
const KLAVYE = 'stateUnchanged|adjustResize'

/**
 * Some connections die without a word, and React Native would wait on them for pictures as long as it takes. After a
 * silence OkHttp takes another one. Asked by pings, a slow line would seem dead: they wait behind the pictures.
 */
const SESSIZLIK_SINIRI = `    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory(
      com.facebook.react.modules.network.OkHttpClientFactory {
        com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
          .readTimeout(20, java.util.concurrent.TimeUnit.SECONDS)
          .build()
      }
    )`

/**
 * An app that comes back from the recent ones is started with the link or the notification that once opened it,
 * and would open that again. A new one comes by itself afterwards. Nor counts the link of an earlier screen.
 */
const ESKI_ACILIS = `    expo.modules.linking.ExpoLinkingModule.initialURL = null
    val gecmisten = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || gecmisten) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }`

/**
 * Hand-held readers end each code with Enter. Where no field takes the code, Android gives the focus to the first
 * button, which Enter would press. Windows over the app tell the activity of a key only when it goes up.
 */
const OKUYUCU_ENTERI = `  private var harfAni = 0L

  private fun koduBitirir(tus: android.view.KeyEvent): Boolean {
    if (tus.isPrintingKey) harfAni = tus.eventTime
    return tus.keyCode == android.view.KeyEvent.KEYCODE_ENTER && tus.eventTime - harfAni < 120
  }

  override fun dispatchKeyEvent(event: android.view.KeyEvent): Boolean {
    val alanda = currentFocus?.onCheckIsTextEditor() == true
    return (koduBitirir(event) && !alanda) || super.dispatchKeyEvent(event)
  }

  override fun onKeyUp(keyCode: Int, event: android.view.KeyEvent): Boolean =
    koduBitirir(event) || super.onKeyUp(keyCode, event)
`

module.exports = function androidProjesi(config, { vurgu, koyuVurgu }) {
  config = Permissions.withBlockedPermissions(config, ROZET_IZINLERI)
  config = withAndroidManifest(config, (degisen) => {
    const { manifest } = degisen.modResults
    manifest['uses-feature'] = OLMASA_DA_OLUR.map((ad) => ({
      $: { 'android:name': ad, 'android:required': 'false' },
    }))
    // Otherwise a phone in Arabic would show the Turkish screens mirrored.
    Manifest.getMainApplicationOrThrow(degisen.modResults).$['android:supportsRtl'] = 'false'
    const { $: ekran } = Manifest.getMainActivityOrThrow(degisen.modResults)
    const uyulanlar = new Set([...ekran['android:configChanges'].split('|'), ...KENDI_UYAR])
    ekran['android:configChanges'] = [...uyulanlar].join('|')
    ekran['android:windowSoftInputMode'] = KLAVYE
    return degisen
  })

  const ekle = (tag, newSrc, anchor) => (degisen) => {
    const src = degisen.modResults.contents
    const yer = { tag, newSrc, anchor, offset: 0, comment: '    //' }
    degisen.modResults.contents = CodeGenerator.mergeContents({ src, ...yer }).contents
    return degisen
  }
  config = withMainActivity(config, ekle('eski-acilis', ESKI_ACILIS, /super\.onCreate\(/))
  config = withMainActivity(
    config,
    ekle('okuyucu-enteri', OKUYUCU_ENTERI, /override fun onCreate\(/),
  )
  config = withMainApplication(
    config,
    ekle('sessizlik-siniri', SESSIZLIK_SINIRI, /loadReactNative\(this\)/),
  )

  // Pushes that name no channel get one with an English name while the app is in front.
  config = withStringsXml(config, (degisen) => {
    const ad = Resources.buildResourceItem({
      name: 'expo_notifications_fallback_channel_name',
      value: 'Uygulama açıkken gelenler',
    })
    degisen.modResults = Strings.setStringItem([ad], degisen.modResults)
    return degisen
  })

  // Cursors and the buttons of the system's dialogs; green unless it is set.
  const renk = (value) => (degisen) => {
    degisen.modResults = Colors.assignColorValue(degisen.modResults, { name: 'vurgu', value })
    return degisen
  }
  config = withAndroidColors(config, renk(vurgu))
  config = withAndroidColorsNight(config, renk(koyuVurgu))
  return withAndroidStyles(config, (degisen) => {
    degisen.modResults = Styles.assignStylesValue(degisen.modResults, {
      add: true,
      parent: Styles.getAppThemeGroup(),
      name: 'colorAccent',
      value: '@color/vurgu',
    })
    return degisen
  })
}
