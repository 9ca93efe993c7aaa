/** Made by `scripts/resources/signingPage.mjs`: the script of the hidden page that signs. */
declare module '@/resource/pages/signing.json' {
  const page: { script: string };
  export default page;
}
