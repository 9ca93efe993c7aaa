/** Whose bearer token a call carries; `globalKeys` is a setting of the build, the others belong to the signed-in user. */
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
  /** Another host than the service's own. */
  host?: 'google' | 'wallet' | 'store';
  token?: TokenName;
  /** JSON unless told otherwise; `none` sends no body at all. */
  body?: 'form' | 'none';
  /** `androidAppVersion` and `iOSAppVersion`, where they differ from the service's usual pair. */
  versions?: readonly [android: string, ios: string];
};

/** What a service expects in its two version headers when the endpoint names nothing else. */
export const usualVersions: Record<ServiceName, readonly [android: string, ios: string]> = {
  social: ['2.3.18', '1.1.6'],
  chat: ['2.3.18', '1.1.6'],
  wallet: ['', ''],
  market: ['', ''],
};

const table = <Key extends string>(rows: Record<Key, Endpoint>) => rows;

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
  reportComment: { path: '/social/comment/report', token: 'kavelaAccessToken' },
  reportPost: { path: '/social/post/report', token: 'kavelaAccessToken' },
  bookmark: { path: '/social/bookmarkPost' },
  uploadVideo: { path: '/social/video/upload' },
  follow: { path: '/social/follow', token: 'kavelaAccessToken' },
  unfollow: { path: '/social/unfollow', token: 'kavelaAccessToken' },
  userData: { path: '/social/usersData' },
  sharePost: { path: '/social/sharePost', token: 'kavelaAccessToken', body: 'form' },
  saveBio: { path: '/social/user', token: 'kavelaAccessToken' },
  uploadImage: { path: '/social/image/cloud/upload', token: 'kavelaAccessToken', body: 'form' },
  uploadMultipleImage: { path: '/social/multipleImage/cloud/upload', token: 'kavelaAccessToken', body: 'form' },
  like: { path: '/social/like' },
  unlike: { path: '/social/unlike' },
  comment: { path: '/social/comment', token: 'kavelaAccessToken' },
  feeds: { path: '/social/feeds', token: 'kavelaAccessToken' },
  openFeeds: { path: '/social/open/feeds', token: 'kavelaAccessToken' },
  optimizeFeed: { path: '/social/v2/feeds', token: 'kavelaAccessToken' },
  reaction: { path: '/social/comment/reaction', token: 'kavelaAccessToken' },
  postReaction: { path: '/social/reaction', token: 'kavelaAccessToken' },
  bookmarkPost: { path: '/social/bookmarkPost', token: 'kavelaAccessToken' },
  userNotification: { path: '/social/user', token: 'kavelaAccessToken' },
  setUserName: { path: '/social/setUserName', token: 'kavelaAccessToken' },
  deletePost: { path: '/social/deletePost', token: 'kavelaAccessToken' },
  privatePost: { path: '/social/user', token: 'kavelaAccessToken' },
  toggleComments: { path: '/social/toggleComments', token: 'kavelaAccessToken' },
  newsReaction: { path: '/newsFeed/reaction', token: 'kavelaAccessToken' },
  newsComment: { path: '/newsFeed/comment', token: 'kavelaAccessToken' },
  newsCommentLike: { path: '/newsFeed/comment/reaction', token: 'kavelaAccessToken' },
  newsCommentReport: { path: '/newsFeed/comment/report', token: 'kavelaAccessToken' },
  uploadBluetoothID: { path: '/sentrova/v1/uploadIds' },
  ownBluetoothID: { path: '/sentrova/v1/setId', token: 'kavelaAccessToken' },
  healthStatus: { path: '/sentrova/v1/healthStatus', token: 'kavelaAccessToken' },
  checkINQrCode: { path: '/sentrova/v1/qrCode/uploadData' },
  checkOUTQrCode: { path: '/sentrova/v1/qrCode/updateData' },
  getReportData: { path: '/sentrova/v1/getReportData', token: 'kavelaAccessToken' },
  getIds: { path: '/sentrova/v1/getIds' },
  feedback: { path: '/social/feedback' },
  updateApp: { path: '/social/updateApp' },
  sendVuzeZovaro: { path: '/social/sendVuzezovaro', token: 'kavelaAccessToken' },
  createRequest: { path: '/social/createRequest', token: 'kavelaAccessToken' },
  updateRequest: { path: '/social/updateRequest', token: 'kavelaAccessToken' },
  submitSentroReport: { path: '/sentrova/test/submitReportData' },
  getSentroReportSummary: { path: '/sentrova/test/getReportData' },
  submitOtherTest: { path: '/sentrova/v2/test/submitReportDataFromOtherSource', body: 'form' },
  studentSubsidy: { path: '/student/verifyId', token: 'kavelaAccessToken' },
  hidePost: { path: '/social/hidePost', token: 'kavelaAccessToken' },
  uploadIds: { path: '/sentrova/v1/update', token: 'kavelaAccessToken' },
  register: { path: '/social/register' },
  updateDetails: { path: '/social/user/update' },
  deletemember: { path: '/social/user/delete' },
});

const chatPost = table({
  createOtp: { path: '/api/v1/createOtp' },
  verifyOtp: { path: '/api/v1/verifyOtp' },
  setName: { path: '/api/v1/setName', token: 'userToken' },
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
  transferPay: { path: '/wallet/transferPay', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  paymentInit: { path: '/wallet/sendMoneyInit', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  paymentSend: { path: '/wallet/sendMoneyPay', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  checkActivities: { path: '/wallet/checkActivities', token: 'walletAccessToken', versions: ['2.3.18', '1.1.6'] },
  customerInquiry: { path: '/wallet/customerInquiry', token: 'walletAccessToken' },
  requestKyc: { path: '/wallet/requestKyc', token: 'walletAccessToken' },
  requestToken: { path: '/wallet/requestToken', token: 'walletAccessToken' },
  topUpInitialization: { path: '/wallet/topUpInitialization' },
  checkAgentLastBalance: { path: '/wallet/checkAgentLastBalance' },
  utilityInquiry: { path: '/wallet/utilityInquiry', token: 'walletAccessToken' },
  utilityPayment: { path: '/wallet/utilityPayment', token: 'walletAccessToken' },
  utilityAdvice: { path: '/wallet/utilityAdvice' },
  retryPayment: { path: '/wallet/retryPayment' },
  walletPayment: { path: '/wallet/payment', token: 'walletAccessToken' },
  inquiryQR: { path: '/wallet/code/inquiryQR', token: 'walletAccessToken' },
  paymentQR: { path: '/wallet/code/paymentQR', token: 'walletAccessToken' },
  requestMoney: { path: '/wallet/createRequest', token: 'walletAccessToken' },
  updateRequest: { path: '/wallet/updateRequest', token: 'walletAccessToken' },
  createPin: { path: '/wallet/createPin', token: 'walletAccessToken' },
  validatePin: { path: '/wallet/validatePin', token: 'walletAccessToken' },
  updatePin: { path: '/wallet/updatePin', token: 'walletAccessToken' },
  resetPin: { path: '/wallet/resetPin', token: 'walletAccessToken', body: 'none' },
  signUp: { path: '/wallet/signUp', token: 'walletAccessToken' },
  sendEmailOtp: { path: '/wallet/sendEmailOtp', token: 'walletAccessToken' },
  sendLinkUnlock: { path: '/wallet/sendLinkUnlock', token: 'walletAccessToken' },
  verifyToken: { path: '/wallet/verifyOtp', token: 'walletAccessToken' },
  sendFeedBack: { path: '/wallet/sendFeedback', token: 'walletAccessToken' },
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
  updateToMall: { path: '/shop/updateToMall', token: 'shopToken' },
  getiOSStoreDetails: { path: '/lookup?bundleId=', host: 'store' },
});

const marketPost = table({
  productList: { path: '/product/list', token: 'marketplaceAccessToken' },
  openProductList: { path: '/open/product/list' },
  topProductList: { path: '/product/topRatedProducts', token: 'marketplaceAccessToken' },
  openTopProductList: { path: '/open/product/topRatedProducts' },
  createCart: { path: '/cart/createCart', token: 'marketplaceAccessToken' },
  addToCart: { path: '/cart/addToCart', token: 'marketplaceAccessToken' },
  removeFromCart: { path: '/cart/removeFromCart', token: 'marketplaceAccessToken' },
  placeOrder: { path: '/order/h2h/placeOrder' },
  setAddress: { path: '/cart/setAddress', token: 'marketplaceAccessToken' },
  shopRegister: { path: '/shop/register', token: 'marketplaceAccessToken' },
  shopLogin: { path: '/shop/login' },
  addAddress: { path: '/user/addAddress', token: 'marketplaceAccessToken' },
  addAddressForMall: { path: '/user/v2/addAddress', token: 'marketplaceAccessToken' },
  removeAddress: { path: '/user/removeAddress', token: 'marketplaceAccessToken' },
  updateAddress: { path: '/user/updateAddress', token: 'marketplaceAccessToken' },
  productFavorites: { path: '/user/productFavorites', token: 'marketplaceAccessToken' },
  createProduct: { path: '/shop/product/create' },
  myListing: { path: '/shop/product/myListing', token: 'shopToken' },
  updateProduct: { path: '/shop/product/update' },
  orderList: { path: '/order/list', token: 'marketplaceAccessToken' },
  review: { path: '/product/review', token: 'marketplaceAccessToken' },
  shopOrders: { path: '/order/shopOrders', token: 'shopToken' },
  OrderStatus: { path: '/shop/order/updateStatus', token: 'shopToken' },
  cancelOrder: { path: '/order/updateStatus', token: 'marketplaceAccessToken' },
  recommendProducts: { path: '/product/recommendProducts', token: 'marketplaceAccessToken' },
  remitInquiry: { path: '/remit/inquiry', host: 'wallet', token: 'walletAccessToken' },
  remitPayment: { path: '/remit/payment', host: 'wallet', token: 'walletAccessToken' },
  basicSeller: { path: '/shop/register/basic', token: 'marketplaceAccessToken' },
  cashOnDelivery: { path: '/order/cod/placeOrder', token: 'marketplaceAccessToken' },
  verifyForCheckout: { path: '/product/verifyForCheckOut', token: 'marketplaceAccessToken' },
  upGradeAccount: { path: '/shop/updateToPremium', token: 'shopToken' },
  makeOffer: { path: '/order/makeOffer', token: 'marketplaceAccessToken' },
  updateOfferStatus: { path: '/order/updateOfferStatus', token: 'marketplaceAccessToken' },
  biddingHistory: { path: '/order/offer/history', token: 'marketplaceAccessToken' },
  cancelSubscription: { path: '/stripe/cancelSubscription' },
  addCard: { path: '/stripe/addPaymentMethod' },
  deletePaymentMethod: { path: '/stripe/deletePaymentMethod' },
  createInsuranceOvra: { path: '/insurance/h2h/createInsurance', token: 'marketplaceAccessToken' },
  submitEClaim: { path: '/insurance/claim', token: 'marketplaceAccessToken', body: 'form' },
  adminFees: { path: '/order/adminFees', token: 'marketplaceAccessToken' },
  adminFeesInsurance: { path: '/insurance/adminFees', token: 'marketplaceAccessToken' },
  prosellerRegister: { path: '/shop/register/proSeller', token: 'marketplaceAccessToken', body: 'form' },
  basicToMall: { path: '/shop/basicToMall', token: 'shopToken', body: 'form' },
  verifyBankAccount: { path: '/stripe/verifyBankAccount' },
  shippingPrice: { path: '/logistics/ncs/prices', token: 'marketplaceAccessToken' },
  orderTarcking: { path: '/logistics/ncs/trackOrder', token: 'marketplaceAccessToken' },
  refundPopUp: { path: '/stripe/refundAmount/popUp' },
  cancelOrderMall: { path: '/mall/cancelOrder', token: 'marketplaceAccessToken' },
  addToCartForVariant: { path: '/cart/v2/addToCart', token: 'marketplaceAccessToken' },
  createCartForVariant: { path: '/cart/v2/createCart', token: 'marketplaceAccessToken' },
  removeFromCartForVariant: { path: '/cart/v2/removeFromCart', token: 'marketplaceAccessToken' },
  placeOrderForMall: { path: '/v2/order/h2h/placeOrder', token: 'marketplaceAccessToken' },
  createProductVariant: { path: '/shop/product/v2/create', token: 'shopToken', body: 'form' },
  updateProductVariant: { path: '/shop/product/v2/update', token: 'shopToken', body: 'form' },
  placeOrderForVariant: { path: '/v3/order/h2h/placeOrder', token: 'marketplaceAccessToken' },
  codOrderComplete: { path: '/order/cod/complete', token: 'marketplaceAccessToken' },
});

/** Every address of the four services, by service, method and key. */
export const endpoints = {
  social: { GET: socialGet, POST: socialPost },
  chat: { GET: table({}), POST: chatPost },
  wallet: { GET: walletGet, POST: walletPost },
  market: { GET: marketGet, POST: marketPost },
};
