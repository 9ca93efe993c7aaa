/** The bundler hands out the number of a file. */
declare module '*.wasm' {
  const file: number;
  export default file;
}
