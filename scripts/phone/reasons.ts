/**
 * Gives each iPhone permission its reason in English and Indonesian, written without a subject.
 * `reasonsOf` picks one language and puts the app's name and a space in front: for an app called
 * Demo and `en`, the microphone's text becomes "Demo uses the microphone when you record a video."
 * The result is a flat object from permission key to sentence.
 */
type Reason = { en: string; id: string };

/**
 * Each text starts with a lower-case verb, because the name comes before it. `satisfies` makes a
 * row fail to compile if it lacks a language. scripts/phone/check.ts reports a key that only one
 * of Info.plist and the Indonesian strings contains.
 */
const reasons = {
  NSCameraUsageDescription: {
    en: 'uses the camera to scan codes and to take photos that you share.',
    id: 'memakai kamera untuk memindai kode dan mengambil foto yang Anda bagikan.',
  },
  NSMicrophoneUsageDescription: {
    en: 'uses the microphone when you record a video.',
    id: 'memakai mikrofon saat Anda merekam video.',
  },
  NSPhotoLibraryUsageDescription: {
    en: 'opens the photos that you choose to share.',
    id: 'membuka foto yang Anda pilih untuk dibagikan.',
  },
  NSPhotoLibraryAddUsageDescription: {
    en: 'saves photos and videos that you want to keep.',
    id: 'menyimpan foto dan video yang ingin Anda simpan.',
  },
  NSLocationWhenInUseUsageDescription: {
    en: 'uses your position for the prayer times of the place where you are, and for contact tracing if you take part.',
    id: 'memakai lokasi Anda untuk jadwal salat di tempat Anda berada, dan untuk pelacakan kontak jika Anda ikut.',
  },
  NSBluetoothAlwaysUsageDescription: {
    en: 'uses Bluetooth to notice people nearby, if you take part in contact tracing.',
    id: 'memakai Bluetooth untuk mengenali orang di dekat Anda, jika Anda ikut pelacakan kontak.',
  },
  NSFaceIDUsageDescription: {
    en: 'looks at your face before it opens your health report.',
    id: 'memeriksa wajah Anda sebelum membuka laporan kesehatan.',
  },
  NSContactsUsageDescription: {
    en: 'looks for friends among your contacts who use the app too.',
    id: 'mencari teman di kontak Anda yang juga memakai aplikasi ini.',
  },
} satisfies Record<string, Reason>;

/** The reasons why the app asks for an iPhone's permissions; the phone shows them in its own language. */
export const reasonsOf = (appName: string, language: keyof Reason) =>
  Object.fromEntries(Object.entries(reasons).map(([guarded, reason]) => [guarded, `${appName} ${reason[language]}`]));
