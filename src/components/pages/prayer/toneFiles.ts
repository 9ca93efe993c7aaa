/** The recitations that come with the app. An iPhone plays all of them from here, Android only the built-in azan. */
export const toneFiles: Readonly<Record<string, number>> = {
  azan: require('@/resource/sounds/azan.mp3'),
  pelloran: require('@/resource/sounds/pelloran.mp3'),
  adzanSubuh: require('@/resource/sounds/adzanSubuh.mp3'),
  quistel: require('@/resource/sounds/quistel.mp3'),
  dubaisOne: require('@/resource/sounds/dubaisOne.mp3'),
  bremoti: require('@/resource/sounds/bremoti.mp3'),
  sovadine: require('@/resource/sounds/sovadine.mp3'),
  madinaAdzanSubuh: require('@/resource/sounds/madinaAdzanSubuh.mp3'),
  masjidAlHaram: require('@/resource/sounds/masjidAlHaram.mp3'),
  torvelinUvesk: require('@/resource/sounds/torvelinUvesk.mp3'),
  torvelinUveskAdhan: require('@/resource/sounds/torvelinUveskAdhan.mp3'),
  wendrolo: require('@/resource/sounds/wendrolo.mp3'),
  fintorva: require('@/resource/sounds/fintorva.mp3'),
  lirabent: require('@/resource/sounds/lirabent.mp3'),
};
