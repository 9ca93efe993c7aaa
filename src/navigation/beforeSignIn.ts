// All in one file, and so in one script: separate ones would split the code that they share with the app into a dozen
// small scripts.
export { CreateOvraPin } from '@/components/pages/pin/CreateOvraPin';
export { OTPScreen } from '@/components/pages/pin/OTPScreen';
export { FirstBioDataPage } from '@/components/pages/signIn/FirstBioDataPage';
export { OtpPage } from '@/components/pages/signIn/OtpPage';
export { PdfViewerScreen } from '@/components/pages/web/PdfViewerScreen';
export { WebViewScreen } from '@/components/pages/web/WebViewScreen';
