/**
 * Messages for entering a one-time code, from the request through resending to the errors.
 * completeCode is for a code with digits still missing, incorrectOtp and incorrectOtpMsg for a
 * full code that is wrong. The limit of 3 in otpLimitMsg1 is plain text without a placeholder, so
 * it does not follow a changed limit. linkedWithOvra has the same wording in FormSignUp; change
 * both together.
 */
export const otpPage = {
  enterOtp: {
    en: 'Enter the OTP code that we sent to your number',
    id: 'Masukkan kode OTP yang kami kirim ke nomor Anda',
  },
  resend: { en: 'Resend Code', id: 'Kirim ulang kode' },
  completeCode: { en: 'Please enter the complete code', id: 'Silakan masukkan kode secara lengkap' },
  incorrectOtp: { en: 'Incorrect OTP code', id: 'Kode OTP salah' },
  incorrectOtpMsg: {
    en: 'The verification code you entered is incorrect, please try again',
    id: 'Kode verifikasi yang Anda masukkan salah, silakan coba lagi',
  },
  otpSend: {
    en: 'Verification code sent, please check the Mobile number',
    id: 'Kode verifikasi dikirim, silakan periksa nomor Ponse',
  },
  notification: { en: 'Notification', id: 'Pemberitahuan' },
  otpLimitMsg1: { en: 'You can send otp upto limit 3', id: 'Anda dapat mengirim otp hingga batas 3' },
  otpLimitMsg2: { en: 'Please try again later', id: 'Silakan coba lagi nanti' },
  linkedWithOvra: { en: 'Linking with OVRA wallet', id: 'Menghubungkan dengan dompet OVRA' },
} as const;
