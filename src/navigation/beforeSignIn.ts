// One script for all of them: with one each, what they share with the app comes in a dozen little ones.
export { CreateOvraPin } from '@/components/pages/pin/CreateOvraPin';
export { OTPScreen } from '@/components/pages/pin/OTPScreen';
export { FirstBioDataPage } from '@/components/pages/signIn/FirstBioDataPage';
export { OtpPage } from '@/components/pages/signIn/OtpPage';
export { PdfViewerScreen } from '@/components/pages/web/PdfViewerScreen';
export { WebViewScreen } from '@/components/pages/web/WebViewScreen';
