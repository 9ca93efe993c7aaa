import type { Envelope } from './outcome.ts';

/** The token that a call carries. `globalKeys` is a setting of the build, the others belong to the signed-in user. */
export type TokenName =
  | 'none'
  | 'userToken'
  | 'kavelaAccessToken'
  | 'walletAccessToken'
  | 'marketplaceAccessToken'
  | 'shopToken'
  | 'globalKeys';

export type ServiceName = 'social' | 'chat' | 'wallet' | 'market';

export type Endpoint = {
  path: string;
  /** A host other than the service's own. */
  host?: 'google' | 'wallet' | 'store';
  token?: TokenName;
  /** JSON unless set; `none` sends no body at all. */
  body?: 'form' | 'none';
  /** `androidAppVersion` and `iOSAppVersion`, where they differ from the service's usual pair. */
  versions?: readonly [android: string, ios: string];
  /** The way the service says that it has done what was asked. Without it the call only reads, and may be repeated. */
  done?: Envelope;
  /**
   * The call moves money. An error status then proves nothing: an earlier copy of the request may still be on its way.
   */
  pays?: true;
};

/** The two version headers that a service expects, unless the endpoint names others. */
export const usualVersions: Record<ServiceName, readonly [android: string, ios: string]> = {
  social: ['2.3.18', '1.1.6'],
  chat: ['2.3.18', '1.1.6'],
  wallet: ['', ''],
  market: ['', ''],
};

const table = <const Rows extends Record<string, Endpoint>>(rows: Rows) => rows;

const socialGet = table({
  searchUser: { path: '/social/users', token: 'kavelaAccessToken' },
  following: { path: '/social/following' },
  userDetails: { path: '/social/user', token: 'kavelaAccessToken' },
  getFollowersAndFollowing: { path: '/social/getFollowersAndFollowing', token: 'kavelaAccessToken' },
  allComments: { path: '/social/allComments', token: 'kavelaAccessToken' },
  allNewsComments: { path: '/newsFeed/allComments', token: 'kavelaAccessToken' },
  allLikes: { path: '/social/allLikes', token: 'kavelaAccessToken' },
  allNewsLikes: { path: '/newsFeed/allLikes', token: 'kavelaAccessToken' },
  allBookMarkPosts: { path: '/social/allBookMarkPosts', token: 'kavelaAccessToken' },
  postDetail: { path: '/social/postDetail', token: 'kavelaAccessToken' },
  notification: { path: '/social/settings/notification', token: 'kavelaAccessToken' },
  news: { path: '/newsFeed/getNewsFeed', token: 'kavelaAccessToken' },
  openNews: { path: '/social/open/getNewsFeed' },
  singleNewsFeed: { path: '/newsFeed/newsFeedDetail', token: 'kavelaAccessToken' },
  currentLocation: { path: '/maps/api/place/nearbysearch/json', host: 'google' },
  geoCodeApi: { path: '/maps/api/geocode', host: 'google' },
  searchByname: { path: '/maps/api/geocode/json', host: 'google' },
  placesByName: { path: '/maps/api/place/autocomplete/json', host: 'google' },
  getTVListByCountryCode: { path: '/social/getTvListBycountryCode/', token: 'userToken' },
  getTVList: { path: '/social/getTvList' },
  getProvinsi: { path: '/social/statistics/provinsi' },
  getStatistics: { path: '/social/statistics' },
  getBannerInfo: { path: '/social/getBannerMessage/' },
  myReport: { path: '/social/myReport', versions: ['4.0.0', '2.0.0'] },
  getPointsHistory: { path: '/social/request/history' },
  createRequest: { path: '/social/createRequest' },
  dailyVuzeZovaro: { path: '/social/dailyVuzeZovaro' },
  checkRequest: { path: '/social/getRequests', token: 'kavelaAccessToken' },
  sentRequest: { path: '/social/requestsSent' },
  lumiTransactionHIstory: { path: '/social/vuzeZovaro/transactionHistory', token: 'kavelaAccessToken' },
  getNovarenVideos: { path: '/mosque/videos', versions: ['1.0.0', '1.0.0'] },
  getNovarenPryerTimings: { path: '/mosque/prayerTimings', versions: ['3.0.0', '1.0.0'] },
  getGlobalKeys: { path: '/global/getKeys', token: 'globalKeys', versions: ['3.0.0', '1.1.6'] },
  getHideAndShow: { path: '/hideAndShowKeys', versions: ['3.0.0', '1.1.6'] },
  planSubscription: { path: '/student/planSubscription', token: 'kavelaAccessToken' },
  getPageDetails: { path: '/page/details' },
  getParent: { path: '/social/register/user' },
  getNewMembers: { path: '/social/new/users' },
});

const socialPost = table({
  videosList: { path: '/video/list', versions: ['', '3.0.0'] },
  reportComment: { path: '/social/comment/report', token: 'kavelaAccessToken', done: 'any' },
  reportPost: { path: '/social/post/report', token: 'kavelaAccessToken', done: 'any' },
  bookmark: { path: '/social/bookmarkPost', done: 'success' },
  uploadVideo: { path: '/social/video/upload', done: 'success' },
  follow: { path: '/social/follow', token: 'kavelaAccessToken', done: 'any' },
  unfollow: { path: '/social/unfollow', token: 'kavelaAccessToken', done: 'any' },
  userData: { path: '/social/usersData' },
  sharePost: { path: '/social/sharePost', token: 'kavelaAccessToken', body: 'form', done: 'success' },
  saveBio: { path: '/social/user', token: 'kavelaAccessToken', done: 'success' },
  uploadImage: { path: '/social/image/cloud/upload', token: 'kavelaAccessToken', body: 'form', done: 'any' },
  uploadMultipleImage: {
    path: '/social/multipleImage/cloud/upload',
    token: 'kavelaAccessToken',
    body: 'form',
    done: 'any',
  },
  like: { path: '/social/like', done: 'success' },
  unlike: { path: '/social/unlike', done: 'success' },
  comment: { path: '/social/comment', token: 'kavelaAccessToken', done: 'success' },
  feeds: { path: '/social/feeds', token: 'kavelaAccessToken' },
  openFeeds: { path: '/social/open/feeds', token: 'kavelaAccessToken' },
  optimizeFeed: { path: '/social/v2/feeds', token: 'kavelaAccessToken' },
  reaction: { path: '/social/comment/reaction', token: 'kavelaAccessToken', done: 'any' },
  postReaction: { path: '/social/reaction', token: 'kavelaAccessToken', done: 'success' },
  bookmarkPost: { path: '/social/bookmarkPost', token: 'kavelaAccessToken', done: 'success' },
  userNotification: { path: '/social/user', token: 'kavelaAccessToken', done: 'any' },
  setUserName: { path: '/social/setUserName', token: 'kavelaAccessToken', done: 'success' },
  deletePost: { path: '/social/deletePost', token: 'kavelaAccessToken', done: 'success' },
  privatePost: { path: '/social/user', token: 'kavelaAccessToken', done: 'success' },
  toggleComments: { path: '/social/toggleComments', token: 'kavelaAccessToken', done: 'success' },
  newsReaction: { path: '/newsFeed/reaction', token: 'kavelaAccessToken', done: 'success' },
  newsComment: { path: '/newsFeed/comment', token: 'kavelaAccessToken', done: 'success' },
  newsCommentLike: { path: '/newsFeed/comment/reaction', token: 'kavelaAccessToken', done: 'any' },
  newsCommentReport: { path: '/newsFeed/comment/report', token: 'kavelaAccessToken', done: 'any' },
  uploadBluetoothID: { path: '/sentrova/v1/uploadIds', done: 'success' },
  ownBluetoothID: { path: '/sentrova/v1/setId', token: 'kavelaAccessToken', done: 'any' },
  healthStatus: { path: '/sentrova/v1/healthStatus', token: 'kavelaAccessToken', done: 'success' },
  checkINQrCode: { path: '/sentrova/v1/qrCode/uploadData', done: 'success' },
  checkOUTQrCode: { path: '/sentrova/v1/qrCode/updateData', done: 'success' },
  getReportData: { path: '/sentrova/v1/getReportData', token: 'kavelaAccessToken' },
  getIds: { path: '/sentrova/v1/getIds' },
  feedback: { path: '/social/feedback', done: 'success' },
  updateApp: { path: '/social/updateApp', done: 'success' },
  sendVuzeZovaro: { path: '/social/sendVuzezovaro', token: 'kavelaAccessToken', done: 'success' },
  createRequest: { path: '/social/createRequest', token: 'kavelaAccessToken', done: 'success' },
  updateRequest: { path: '/social/updateRequest', token: 'kavelaAccessToken', done: 'success' },
  submitSentroReport: { path: '/sentrova/test/submitReportData', done: 'success' },
  getSentroReportSummary: { path: '/sentrova/test/getReportData' },
  submitOtherTest: { path: '/sentrova/v2/test/submitReportDataFromOtherSource', body: 'form', done: 'success' },
  studentSubsidy: { path: '/student/verifyId', token: 'kavelaAccessToken', done: 'success' },
  hidePost: { path: '/social/hidePost', token: 'kavelaAccessToken', done: 'success' },
  uploadIds: { path: '/sentrova/v1/update', token: 'kavelaAccessToken', done: 'success' },
  register: { path: '/social/register', done: 'success' },
  updateDetails: { path: '/social/user/update', done: 'success' },
  deletemember: { path: '/social/user/delete', done: 'success' },
});

const chatPost = table({
  createOtp: { path: '/api/v1/createOtp', done: 'success' },
  verifyOtp: { path: '/api/v1/verifyOtp', done: 'success' },
  setName: { path: '/api/v1/setName', token: 'userToken', done: 'success' },
});

const walletGet = table({
  adminFee: { path: '/wallet/adminFee' },
  ovraId: { path: '/wallet/ovraId', token: 'walletAccessToken' },
  checkRequest: { path: '/wallet/getRequests', token: 'walletAccessToken' },
  checkSentRequest: { path: '/wallet/requestsSent', token: 'walletAccessToken' },
  getVideo: { path: '/wallet/page/details' },
  checkActivitiesForBiller: { path: '/wallet/biller/checkActivities', token: 'walletAccessToken' },
});

const walletPost = table({
  walletBalance: {
    path: '/wallet/checkBalance',
    token: 'walletAccessToken',
    body: 'none',
    versions: ['2.3.18', '1.1.6'],
  },
  transferInit: { path: '/wallet/transferInit', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  transferPay: {
    path: '/wallet/transferPay',
    token: 'walletAccessToken',
    versions: ['2.3.18', '1.1.6'],
    done: 'codeAndResult',
    pays: true,
  },
  paymentInit: { path: '/wallet/sendMoneyInit', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  paymentSend: {
    path: '/wallet/sendMoneyPay',
    token: 'walletAccessToken',
    versions: ['2.3.18', '1.1.6'],
    done: 'code',
    pays: true,
  },
  checkActivities: { path: '/wallet/checkActivities', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  customerInquiry: { path: '/wallet/customerInquiry', token: 'walletAccessToken' },
  requestKyc: { path: '/wallet/requestKyc', token: 'walletAccessToken', done: 'any' },
  requestToken: { path: '/wallet/requestToken', token: 'walletAccessToken', done: 'any' },
  topUpInitialization: { path: '/wallet/topUpInitialization', done: 'code' },
  checkAgentLastBalance: { path: '/wallet/checkAgentLastBalance' },
  utilityInquiry: { path: '/wallet/utilityInquiry', token: 'walletAccessToken' },
  utilityPayment: { path: '/wallet/utilityPayment', token: 'walletAccessToken', done: 'code', pays: true },
  utilityAdvice: { path: '/wallet/utilityAdvice', done: 'code' },
  retryPayment: { path: '/wallet/retryPayment', done: 'code', pays: true },
  walletPayment: { path: '/wallet/payment', token: 'walletAccessToken', done: 'result', pays: true },
  inquiryQR: { path: '/wallet/code/inquiryQR', token: 'walletAccessToken' },
  paymentQR: { path: '/wallet/code/paymentQR', token: 'walletAccessToken', done: 'code', pays: true },
  requestMoney: { path: '/wallet/createRequest', token: 'walletAccessToken', done: 'success' },
  updateRequest: { path: '/wallet/updateRequest', token: 'walletAccessToken', done: 'success' },
  createPin: { path: '/wallet/createPin', token: 'walletAccessToken', done: 'code' },
  validatePin: { path: '/wallet/validatePin', token: 'walletAccessToken', done: 'code' },
  updatePin: { path: '/wallet/updatePin', token: 'walletAccessToken', done: 'code' },
  resetPin: { path: '/wallet/resetPin', token: 'walletAccessToken', body: 'none', done: 'code' },
  signUp: { path: '/wallet/signUp', token: 'walletAccessToken', done: 'code' },
  sendEmailOtp: { path: '/wallet/sendEmailOtp', token: 'walletAccessToken', done: 'success' },
  sendLinkUnlock: { path: '/wallet/sendLinkUnlock', token: 'walletAccessToken', done: 'success' },
  verifyToken: { path: '/wallet/verifyOtp', token: 'walletAccessToken', done: 'success' },
  sendFeedBack: { path: '/wallet/sendFeedback', token: 'walletAccessToken', done: 'success' },
});

const marketGet = table({
  productDetails: { path: '/product/detail', token: 'marketplaceAccessToken' },
  getCart: { path: '/cart/getCart', token: 'marketplaceAccessToken' },
  category: { path: '/category/list', token: 'marketplaceAccessToken' },
  productCondition: { path: '/productCondition/list', token: 'marketplaceAccessToken' },
  openCategory: { path: '/open/category/list' },
  getShopDetail: { path: '/user/detail', token: 'marketplaceAccessToken' },
  getSubDistricts: { path: '/user/subDistricts' },
  getFavoritesProduct: { path: '/user/getFavoritesProduct', token: 'marketplaceAccessToken' },
  productWithoutLogin: { path: '/open/product/detail' },
  mallPageDetails: { path: '/open/mallPageDetails' },
  registerMerchantDetails: { path: '/merchant/register/page/details', token: 'marketplaceAccessToken' },
  shopDetails: { path: '/shop/detail', token: 'shopToken' },
  getClubs: { path: '/user/clubs' },
  getPlans: { path: '/insurance/plans', token: 'marketplaceAccessToken' },
  createInsuranceCard: { path: '/insurance/createInsurance' },
  getClainList: { path: '/insurance/claim/list', token: 'marketplaceAccessToken' },
  getInsuranceList: { path: '/insurance/list', token: 'marketplaceAccessToken' },
  getStores: { path: '/open/store/list' },
  prosellerStatus: { path: '/shop/check/status', token: 'marketplaceAccessToken' },
  orderDetails: { path: '/order/detail', token: 'marketplaceAccessToken' },
  updateToMall: { path: '/shop/updateToMall', token: 'shopToken', done: 'success' },
  getiOSStoreDetails: { path: '/lookup?bundleId=', host: 'store' },
});

const marketPost = table({
  productList: { path: '/product/list', token: 'marketplaceAccessToken' },
  openProductList: { path: '/open/product/list' },
  topProductList: { path: '/product/topRatedProducts', token: 'marketplaceAccessToken' },
  openTopProductList: { path: '/open/product/topRatedProducts' },
  createCart: { path: '/cart/createCart', token: 'marketplaceAccessToken', done: 'success' },
  addToCart: { path: '/cart/addToCart', token: 'marketplaceAccessToken', done: 'success' },
  removeFromCart: { path: '/cart/removeFromCart', token: 'marketplaceAccessToken', done: 'success' },
  placeOrder: { path: '/order/h2h/placeOrder', done: 'success', pays: true },
  setAddress: { path: '/cart/setAddress', token: 'marketplaceAccessToken', done: 'success' },
  shopRegister: { path: '/shop/register', token: 'marketplaceAccessToken', done: 'success' },
  shopLogin: { path: '/shop/login', done: 'success' },
  addAddress: { path: '/user/addAddress', token: 'marketplaceAccessToken', done: 'success' },
  addAddressForMall: { path: '/user/v2/addAddress', token: 'marketplaceAccessToken', done: 'success' },
  removeAddress: { path: '/user/removeAddress', token: 'marketplaceAccessToken', done: 'success' },
  updateAddress: { path: '/user/updateAddress', token: 'marketplaceAccessToken', done: 'success' },
  productFavorites: { path: '/user/productFavorites', token: 'marketplaceAccessToken', done: 'success' },
  createProduct: { path: '/shop/product/create', done: 'success' },
  myListing: { path: '/shop/product/myListing', token: 'shopToken' },
  updateProduct: { path: '/shop/product/update', done: 'success' },
  orderList: { path: '/order/list', token: 'marketplaceAccessToken' },
  review: { path: '/product/review', token: 'marketplaceAccessToken', done: 'success' },
  shopOrders: { path: '/order/shopOrders', token: 'shopToken' },
  OrderStatus: { path: '/shop/order/updateStatus', token: 'shopToken', done: 'success' },
  cancelOrder: { path: '/order/updateStatus', token: 'marketplaceAccessToken', done: 'success' },
  recommendProducts: { path: '/product/recommendProducts', token: 'marketplaceAccessToken' },
  remitInquiry: { path: '/remit/inquiry', host: 'wallet', token: 'walletAccessToken' },
  remitPayment: { path: '/remit/payment', host: 'wallet', token: 'walletAccessToken', done: 'success', pays: true },
  basicSeller: { path: '/shop/register/basic', token: 'marketplaceAccessToken', done: 'success' },
  cashOnDelivery: { path: '/order/cod/placeOrder', token: 'marketplaceAccessToken', done: 'success', pays: true },
  verifyForCheckout: { path: '/product/verifyForCheckOut', token: 'marketplaceAccessToken' },
  upGradeAccount: { path: '/shop/updateToPremium', token: 'shopToken', done: 'success' },
  makeOffer: { path: '/order/makeOffer', token: 'marketplaceAccessToken', done: 'success' },
  updateOfferStatus: { path: '/order/updateOfferStatus', token: 'marketplaceAccessToken', done: 'success' },
  biddingHistory: { path: '/order/offer/history', token: 'marketplaceAccessToken' },
  cancelSubscription: { path: '/stripe/cancelSubscription', done: 'success' },
  addCard: { path: '/stripe/addPaymentMethod', done: 'success' },
  deletePaymentMethod: { path: '/stripe/deletePaymentMethod', done: 'success' },
  createInsuranceOvra: {
    path: '/insurance/h2h/createInsurance',
    token: 'marketplaceAccessToken',
    done: 'success',
    pays: true,
  },
  submitEClaim: { path: '/insurance/claim', token: 'marketplaceAccessToken', body: 'form', done: 'success' },
  adminFees: { path: '/order/adminFees', token: 'marketplaceAccessToken' },
  adminFeesInsurance: { path: '/insurance/adminFees', token: 'marketplaceAccessToken' },
  prosellerRegister: {
    path: '/shop/register/proSeller',
    token: 'marketplaceAccessToken',
    body: 'form',
    done: 'success',
  },
  basicToMall: { path: '/shop/basicToMall', token: 'shopToken', body: 'form', done: 'success' },
  verifyBankAccount: { path: '/stripe/verifyBankAccount', done: 'success' },
  shippingPrice: { path: '/logistics/ncs/prices', token: 'marketplaceAccessToken' },
  orderTarcking: { path: '/logistics/ncs/trackOrder', token: 'marketplaceAccessToken' },
  refundPopUp: { path: '/stripe/refundAmount/popUp' },
  cancelOrderMall: { path: '/mall/cancelOrder', token: 'marketplaceAccessToken', done: 'success' },
  addToCartForVariant: { path: '/cart/v2/addToCart', token: 'marketplaceAccessToken', done: 'success' },
  createCartForVariant: { path: '/cart/v2/createCart', token: 'marketplaceAccessToken', done: 'success' },
  removeFromCartForVariant: { path: '/cart/v2/removeFromCart', token: 'marketplaceAccessToken', done: 'success' },
  placeOrderForMall: { path: '/v2/order/h2h/placeOrder', token: 'marketplaceAccessToken', done: 'success', pays: true },
  createProductVariant: { path: '/shop/product/v2/create', token: 'shopToken', body: 'form', done: 'success' },
  updateProductVariant: { path: '/shop/product/v2/update', token: 'shopToken', body: 'form', done: 'success' },
  placeOrderForVariant: {
    path: '/v3/order/h2h/placeOrder',
    token: 'marketplaceAccessToken',
    done: 'success',
    pays: true,
  },
  codOrderComplete: { path: '/order/cod/complete', token: 'marketplaceAccessToken', done: 'success' },
});

/**
 * Every address of the four services, by service, method and key. Those that nothing calls stay: others may rely on
 * them.
 */
export const endpoints = {
  social: { GET: socialGet, POST: socialPost },
  chat: { GET: table({}), POST: chatPost },
  wallet: { GET: walletGet, POST: walletPost },
  market: { GET: marketGet, POST: marketPost },
};
