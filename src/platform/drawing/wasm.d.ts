/** Importing such a file gives its number in the bundle. */
declare module '*.wasm' {
  const file: number;
  export default file;
}
