/** A sound that ships in the app. */
declare module '*.mp3' {
  const source: number;
  export default source;
}
