export type PdfDocumentProps = {
  /** An address on the web, or of a file on this phone. */
  url: string;
  onLoad?: (pages: number) => void;
  onPage?: (page: number) => void;
  onError?: (error: unknown) => void;
  onLink?: (url: string) => void;
};
