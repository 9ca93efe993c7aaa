export type PdfDocumentProps = {
  /** A web address, or the path of a file on the phone. */
  url: string;
  onLoad?: (pages: number) => void;
  onPage?: (page: number) => void;
  onError?: (error: unknown) => void;
  onLink?: (url: string) => void;
};
