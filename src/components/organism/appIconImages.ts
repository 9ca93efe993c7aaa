/** The pictures of the app's sections, by the names under which several pages know them. */
export const appIconImages = {
  start_chat: require('@/resource/images/kavela_blue/Chat_blue.png'),
  start_chat_disabled: require('@/resource/icons/chat_gray.png'),
  kavela_disabled: require('@/resource/icons/kavela_gray.png'),
  marketplace_disabled: require('@/resource/icons/shop_gray.png'),
  ewallet_disabled: require('@/resource/icons/wallet_gray.png'),
  Dashboard_grey: require('@/resource/images/sentrovaGrey.png'),
  ic_novaren_disable: require('@/resource/icons/ic_novarengray.png'),
  rasmol_home: require('@/resource/icons/home_feed_gray.png'),
  vendaro_home: require('@/resource/icons/briefcase.png'),
} as const;
