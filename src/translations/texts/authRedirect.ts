/**
 * Texts that ask a visitor to log in before going on, with yes and no as answers to askLogin.
 */
export const authRedirect = {
  loginFirst: { en: 'You must login first', id: 'Anda harus masuk terlebih dahulu' },
  loginNow: { en: 'Login here', id: 'Masuk disini' },
  loginRequire: { en: 'Require Login', id: 'Harus Masuk' },
  askLogin: { en: 'Do you want to login?', id: 'Anda ingin masuk?' },
  yes: { en: 'Yes', id: 'Iya' },
  no: { en: 'No', id: 'Tidak' },
} as const;
