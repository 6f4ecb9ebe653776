// What the app collects, as its privacy manifest tells Apple. The forms of both stores ask the same.
const {
  IOSConfig: { PrivacyInfo },
  withXcodeProject,
} = require('expo/config-plugins')

/**
 * What the server can read and keeps. What names a shop's customers is sealed on the phone, so nobody collects
 * it. Each with its purposes, and whether it is kept together with who the user is.
 */
const TOPLANANLAR = [
  ['Name', true],
  ['EmailAddress', true],
  ['PhoneNumber', true],
  // The shop's
  ['PhysicalAddress', true],
  ['OtherFinancialInfo', true],
  // Tax plate, shop front, evidence of a theft
  ['PhotosorVideos', true],
  // Those sent to a shop's customers, with their numbers
  ['EmailsOrTextMessages', true],
  // Ratings and answers to them
  ['OtherUserContent', true],
  ['UserID', true],
  // Where pushes go, and which installation this is
  ['DeviceID', true, 'AppFunctionality', 'Analytics'],
  // On which days the app was opened, and what led to it
  ['ProductInteraction', true, 'Analytics'],
  // Tax numbers of shops, IMEIs that are looked up
  ['OtherDataTypes', true],
  // To about a kilometre, for the shops nearby
  ['CoarseLocation', false],
  // How often sponsored shops were shown
  ['AdvertisingData', false, 'ThirdPartyAdvertising'],
]

const GIZLILIK = {
  NSPrivacyTracking: false,
  NSPrivacyCollectedDataTypes: TOPLANANLAR.map(([tur, kimlikli, ...amaclar]) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${tur}`,
    NSPrivacyCollectedDataTypeLinked: kimlikli,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: (amaclar.length ? amaclar : ['AppFunctionality']).map(
      (amac) => `NSPrivacyCollectedDataTypePurpose${amac}`,
    ),
  })),
  // Packages tell their own reasons; the document picker forgets to say that it reads a picked file's date.
  NSPrivacyAccessedAPITypes: [
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryFileTimestamp',
      NSPrivacyAccessedAPITypeReasons: ['3B52.1'],
    },
  ],
}

// Google Play's form asks for one thing more. ML Kit reads codes and text on Android, and tells Google how that
// went: the phone's model and system, the app's version, speed and errors. No picture or text leaves the phone.

// Not among Expo's own settings, as those are shipped inside the app.
module.exports = (config) =>
  withXcodeProject(config, (degisen) => PrivacyInfo.setPrivacyInfo(degisen, GIZLILIK))
