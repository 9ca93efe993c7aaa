export type EmbedProps = {
  /** Its address, made by the app from its own settings. */
  url: string;
  title: string;
};
